using Service;

namespace Screens.Market;

/// <summary>Koban that were paid for and never arrived.</summary>
public static class Restoring
{
    extension(IScreen screen)
    {
        /// <summary>Has the store report them again, if the player wants that; otherwise there is no answer.</summary>
        public async Task<IReadOnlyList<PurchaseResult>?> RestorePurchases()
        {
            screen.Sound.PlaySE(Config.SE.OK);
            if (!await screen.Ask("小判の購入途中で\nエラーが発生した場合など、\n購入処理が中断されている場合は\n中断した処理を完了できます。\n\n再度購入処理を行いますか？")) return null;
            var store = screen.Session.Services.Store;
            using var noInput = screen.Lock();
            var results = await store.Init();
            return store.status == StoreListener.Status.INIT_ERROR ? [PurchaseResult.Failed] : results;
        }
    }
}
