using Model;
using Service;

namespace Screens.Market;

/// <summary>A card that came out of a pack.</summary>
/// <param name="IsNew">The player had none of it.</param>
public sealed record PackCard(MgCard Card, bool IsNew);

/// <summary>What the shop lets the player see.</summary>
public interface IShopView
{
    /// <summary>Counts the koban to what the player has now.</summary>
    Task CountKoban();

    /// <summary>Tells what the player waits for until the result is disposed of.</summary>
    IDisposable? Wait(string notice) => null;

    /// <summary>Ends when the player has seen his cards.</summary>
    Task OpenPack(MgPack pack, IReadOnlyList<PackCard> cards);
}

/// <summary>In what the two faces of the shop differ.</summary>
/// <param name="NeedsStore">Nothing is sold before the store that sells koban has opened.</param>
/// <param name="HasOwnMusic">Its music begins anew wherever the player comes from.</param>
public sealed record ShopRules(string Question, bool NeedsStore, bool HasOwnMusic)
{
    public static readonly ShopRules Touch = new("{0}\nを購入します\nよろしいですか？", NeedsStore: true, HasOwnMusic: false);
    public static readonly ShopRules Keys = new("『{0}』を購入します。", NeedsStore: false, HasOwnMusic: true);
}

/// <summary>Sells packs for koban, and koban through the store. One thing at a time: nothing is charged twice.</summary>
public sealed class Shop(IScreen screen, IShopView view, ShopRules rules)
{
    private const double StoreTime = 10, LookTime = 0.1;
    private const string Counting = "se_009";

    private bool _isOpen, _isBusy, _isLeaving;

    public IReadOnlyList<MgPack> Packs { get; private set; } = [];

    public int Koban => Services.SaveData.Point;
    public int BoughtKoban => Services.SaveData.Account.purchase_point;
    public int FreeKoban => Services.SaveData.Account.free_point;

    /// <summary>The koban for sale, in the order of the store's products.</summary>
    public static IReadOnlyList<int> Products => StoreReceipt.Products;

    /// <summary>Off while something is under way that no other tap may disturb.</summary>
    public bool IsActive => _isOpen && !_isBusy && !_isLeaving;

    private Services Services => screen.Session.Services;

    public async Task Load()
    {
        if (rules.HasOwnMusic || screen.Session.Handover.PrevSceneName == SceneName.MAIN_MENU) _ = screen.Sound.PlayBGM("M05");
        Packs = await Services.MgPack.All();
    }

    /// <summary>Opens as soon as the store does. Without it there is nothing to buy here.</summary>
    public async Task Open()
    {
        if (!rules.NeedsStore)
        {
            _isOpen = true;
            return;
        }
        var loop = screen.Session.Loop;
        for (var end = loop.Now.TotalSeconds + StoreTime; Services.Store.status is not (StoreListener.Status.ACTIVE or StoreListener.Status.INIT_ERROR) && loop.Now.TotalSeconds < end && !_isLeaving;)
            await loop.Delay(LookTime);
        if (_isLeaving) return;
        if (Services.Store.status == StoreListener.Status.ACTIVE)
        {
            _isOpen = true;
            return;
        }
        await screen.Tell("アイテム情報の取得に失敗しました");
        _isLeaving = true;
        screen.ChangeScene(SceneName.MAIN_MENU);
    }

    public bool CanPay(MgPack pack) => Koban >= pack.ms_purchase_item.point;

    public Task BuyPack(MgPack pack) => Alone(async () =>
    {
        if (!CanPay(pack))
        {
            screen.Sound.PlaySE(Config.SE.BEEP);
            return;
        }
        screen.Sound.PlaySE(Config.SE.OK);
        if (!await screen.Ask(rules.Question.Replace("{0}", pack.name), pack.ms_purchase_item.point)) return;
        var owned = Services.UgCard.cardList.Select(card => card.mg_card_id).ToHashSet();
        List<MgCard> cards = [];
        using (view.Wait("購入処理中です。"))
            if (!await screen.Online(async () => cards = await Services.UgPack.Purchase(pack))) return;
        screen.Sound.PlaySE(Counting);
        await view.CountKoban();
        await view.OpenPack(pack, [.. cards.Select(card => new PackCard(card, owned.Add(card.id)))]);
    });

    public Task BuyKoban(int product) => Alone(async () =>
    {
        screen.Sound.PlaySE(Config.SE.OK);
        var before = Koban;
        PurchaseResult result;
        using (view.Wait("更新中です。")) result = await Services.Store.Purchase(Services.Store.products[product], screen.Lock);
        await Show(result, before);
    });

    /// <summary>Has purchases credited that were paid for but never arrived.</summary>
    public Task Restore() => Alone(async () =>
    {
        var before = Koban;
        if (await screen.RestorePurchases() is not { } results) return;
        if (results.Count == 0) await screen.Tell("復元可能な購入がありませんでした");
        else await Show(results.Contains(PurchaseResult.Failed) ? PurchaseResult.Failed : PurchaseResult.Success, before);
    });

    public void Sell()
    {
        if (IsActive) Leave(SceneName.SELL, Config.SE.OK, showLoading: true);
    }

    /// <summary>Works even while the store still opens.</summary>
    public void Leave()
    {
        if (!_isBusy && !_isLeaving) Leave(SceneName.MAIN_MENU, Config.SE.CANCEL, showLoading: false);
    }

    public void Leave(string scene, string sound, bool showLoading)
    {
        if (_isLeaving) return;
        _isLeaving = true;
        screen.Sound.PlaySE(sound);
        screen.ChangeScene(scene, showLoading);
    }

    private async Task Show(PurchaseResult result, int before)
    {
        if (Koban != before)
        {
            screen.Sound.PlaySE(Counting);
            await view.CountKoban();
        }
        if (result == PurchaseResult.Failed) await screen.Tell("購入に失敗しました");
    }

    private async Task Alone(Func<Task> work)
    {
        if (!IsActive) return;
        _isBusy = true;
        try
        {
            await work();
        }
        finally
        {
            _isBusy = false;
        }
    }
}
