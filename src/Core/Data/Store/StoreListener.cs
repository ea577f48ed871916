using Kiban;
using Model;

namespace Service;

/// <summary>
/// Buys koban. What the store was paid for counts once the server has credited it; until then the purchase
/// stays pending at the store, and the next <see cref="Init"/> tries again.
/// </summary>
public sealed class StoreListener(Session session)
{
    public enum Status { INIT, INIT_ERROR, ACTIVE, PURCHASE }

    private readonly LocalStore _store = new(session);

    public Status status { get; private set; }

    public IReadOnlyList<string> products { get; } = [.. StoreReceipt.Products.Select(koban => StoreReceipt.Product(session.Settings, koban))];

    /// <summary>Connects to the store and has all pending purchases credited. Brings how each ended.</summary>
    public async Task<IReadOnlyList<PurchaseResult>> Init()
    {
        status = Status.INIT;
        string[] pending = [];
        try
        {
            // Without an account that the server knows there is nobody to credit yet.
            if (session is { Services.SaveData.User: not null, Handover.IsAccountUnknown: false }) pending = await _store.Pending();
        }
        catch (Exception error) when (IsStoreFault(error))
        {
            session.Log.Error("store", error);
            status = Status.INIT_ERROR;
            return [];
        }
        var results = new List<PurchaseResult>();
        foreach (var receipt in pending) results.Add(await Credit(receipt));
        status = Status.ACTIVE;
        return results;
    }

    /// <summary>Buys one of the <see cref="products"/>.</summary>
    /// <param name="wait">Begins when the player has answered at the till: from then on it is the server's turn.</param>
    public async Task<PurchaseResult> Purchase(string productId, Func<IDisposable>? wait = null)
    {
        if (status != Status.ACTIVE) return PurchaseResult.Canceled;
        status = Status.PURCHASE;
        try
        {
            if (await _store.Sell(productId) is not { } receipt) return PurchaseResult.Canceled;
            using (wait?.Invoke()) return await Credit(receipt);
        }
        catch (Exception error) when (IsStoreFault(error))
        {
            session.Log.Error("store", error);
            return PurchaseResult.Failed;
        }
        finally
        {
            status = Status.ACTIVE;
        }
    }

    private static bool IsStoreFault(Exception error) => error is IOException or UnauthorizedAccessException;

    private async Task<PurchaseResult> Credit(string receipt)
    {
        try
        {
            var account = session.Services.SaveData.Account.id;
            var answer = await session.Services.Http.Post<ChargeResult>($"charge/android", ("up_root_id", account), ("receipt", receipt));
            if (answer.result > 0) return PurchaseResult.Failed;
            await session.Services.SaveData.UpdateUser();
            await Confirm(receipt);
            return PurchaseResult.Success;
        }
        catch (WebFailure error)
        {
            session.Log.Error("store", error);
            return PurchaseResult.Failed;
        }
    }

    /// <summary>What was credited stays so. A receipt that could not be crossed out is sent again, and not credited twice.</summary>
    private async Task Confirm(string receipt)
    {
        try
        {
            await _store.Confirm(receipt);
        }
        catch (Exception error) when (IsStoreFault(error))
        {
            session.Log.Error("store", error);
        }
    }
}

/// <summary>How a purchase ended: credited, not credited and still pending, or given up at the till.</summary>
public enum PurchaseResult { Success, Failed, Canceled }
