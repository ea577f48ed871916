using Screens.Market;
using Service;

namespace Screens.Title;

/// <summary>What the title offers beside the game itself.</summary>
public sealed class TitleMenu(IScreen screen)
{
    public const string NoAccount = "この端末には\nまだアカウントがありません";

    /// <summary>Has the store report again what was paid for and never arrived.</summary>
    public async Task Restore()
    {
        if (screen.Session.Services.SaveData.UserID == "") await screen.Refuse(NoAccount);
        else if (await screen.RestorePurchases() is { } results)
        {
            await screen.Tell(
                results.Contains(PurchaseResult.Failed) ? "購入の復元に失敗しました"
                : results.Count > 0 ? "購入の復元に成功しました"
                : "復元可能な購入がありませんでした");
        }
    }

    /// <summary>Deletes the delivered files; they come anew on the way into the game. The player's own stay.</summary>
    public async Task ClearCache()
    {
        screen.Sound.PlaySE(Config.SE.OK);
        if (!await screen.Ask("キャッシュ削除を行い、\n再度データのダウンロードを行います。\nプレイ中のセーブデータは\n削除されません。\n\nキャッシュクリアを行いますか？")) return;
        string result;
        try
        {
            using (screen.Lock()) await screen.Session.Archives.Uninstall();
            result = "キャッシュのクリアが完了しました。";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            screen.Session.Log.Error("Cache", error);
            result = "削除できないファイルがありました。";
        }
        await screen.Tell(result);
    }
}
