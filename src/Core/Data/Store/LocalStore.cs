using System.Text.Json;
using Kiban;

namespace Service;

/// <summary>How a purchase ends at the till.</summary>
public enum StoreAnswer
{
    Pay,
    Cancel,
    /// <summary>The money is on its way; the purchase is reported when the game next connects to the store.</summary>
    PayLater,
    /// <summary>Paid with a receipt that no server accepts.</summary>
    PayFalsely,
}

/// <summary>
/// Stands in for an app store: sells the three products for no money at all.
/// A purchase stays in a file of the player until the game confirms it.
/// </summary>
internal sealed class LocalStore(Session session)
{
    private const string FileName = "store_data";

    /// <summary>The receipts of all purchases that were not confirmed yet.</summary>
    public async Task<string[]> Pending()
    {
        try
        {
            return await session.Files.Load(FileName) is { Length: > 0 } bytes ? JsonHelper.FromJson<string[]>(bytes) : [];
        }
        catch (JsonException damage)
        {
            session.Log.Error(FileName, damage);
            await session.Files.KeepAside(FileName, "bad");
            return [];
        }
    }

    /// <summary>The receipt; null when there is none, or none yet.</summary>
    public async Task<string?> Sell(string product)
    {
        var answer = await session.Platform.AtTheTill(product);
        if (answer == StoreAnswer.Cancel) return null;
        var receipt = StoreReceipt.Write(session.Settings, product, Guid.NewGuid().ToString("N"));
        if (answer == StoreAnswer.PayFalsely) receipt = receipt.Replace(product, $"{product}0", StringComparison.Ordinal);
        await Keep([.. await Pending(), receipt]);
        return answer == StoreAnswer.PayLater ? null : receipt;
    }

    public async Task Confirm(string receipt) => await Keep((await Pending()).Where(pending => pending != receipt));

    private Task Keep(IEnumerable<string> receipts) => session.Files.Save(FileName, System.Text.Encoding.UTF8.GetBytes(JsonHelper.ToJsonArray(receipts)));
}
