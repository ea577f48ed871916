namespace Screens.Market;

public enum NaiseiPhase { MAIN, SYONIN, SHOP, CHARGE }

/// <summary>An entry of the domestic affairs. Two blanks in its note leave room for a koban.</summary>
/// <param name="Scene">The screen it opens; none for what is done here.</param>
public sealed record NaiseiEntry(string Name, string Note, string Scene = "", bool ShowLoading = false, NaiseiPhase Next = NaiseiPhase.MAIN);

/// <summary>How the domestic affairs move.</summary>
public interface INaiseiView : IShopView
{
    /// <summary>Shows what has the keys, and tells of it.</summary>
    void Point();

    /// <summary>The entries give way to others.</summary>
    Task ChangeMenu();

    Task ShowShelf();
    Task HideShelf();

    /// <summary>Tells how many koban were bought and how many were given, until the player has seen it.</summary>
    Task ShowInfomation();
}

/// <summary>The domestic affairs as keys lead through them: a menu, the merchant's menu below it, and his shelf.</summary>
public sealed class NaiseiMenu(IScreen screen, INaiseiView view)
{
    private static readonly NaiseiEntry[] Main =
    [
        new("デッキ編集", "デッキの編集を行うことができます", SceneName.DECK_LIST, ShowLoading: true),
        new("商人", "カードパックの購入、不要カードの売却、\n　　の購入を行うことができます", Next: NaiseiPhase.SYONIN),
        new("武将登用", "任意の武将カードを購入することができます", SceneName.BUY, ShowLoading: true),
        new("開発", "デッキ枠の拡張、陣形の追加などを行います", SceneName.KAIHATSU),
    ];

    private static readonly NaiseiEntry[] Syonin =
    [
        new("カードパック購入", "　　を消費して、カードパックを購入することができます\n（カードパックにはランダムで５枚のカードが封入されています）", Next: NaiseiPhase.SHOP),
        new("カード売却", "不要なカードを売却して、　　を入手することができます", SceneName.SELL, ShowLoading: true),
        new("小判購入", "　　を購入することができます", Next: NaiseiPhase.CHARGE),
    ];

    private bool _isBusy;

    public Shop Shop { get; } = new(screen, view, ShopRules.Keys);

    public NaiseiPhase Phase { get; private set; }

    /// <summary>The menu that is open, though the shelf beside it may have the keys.</summary>
    public IReadOnlyList<NaiseiEntry> Entries => Phase == NaiseiPhase.MAIN ? Main : Syonin;

    public int Selected { get; private set; }

    public bool IsAtShelf => Phase is NaiseiPhase.SHOP or NaiseiPhase.CHARGE;

    /// <summary>What the cursor is on, on the shelf.</summary>
    public int SelectedGood { get; private set; }

    private int Goods => Phase == NaiseiPhase.SHOP ? Shop.Packs.Count : Shop.Products.Count;

    public async Task Press(Key key)
    {
        if (_isBusy) return;
        _isBusy = true;
        try
        {
            if (key is Key.Up or Key.Down) Move(key == Key.Up ? -1 : 1);
            else if (key.IsCancel) await GoBack();
            else if (key.IsOk) await (IsAtShelf ? Buy() : Choose(Entries[Selected]));
            else if (key == Key.X)
            {
                screen.Sound.PlaySE(Config.SE.OK);
                await view.ShowInfomation();
            }
        }
        finally
        {
            _isBusy = false;
        }
    }

    /// <summary>The menu goes round; the shelf has two ends.</summary>
    private void Move(int by)
    {
        if (!IsAtShelf) Selected = (Selected + by + Entries.Count) % Entries.Count;
        else if (SelectedGood + by < 0 || SelectedGood + by >= Goods) return;
        else SelectedGood += by;
        screen.Sound.PlaySE(Config.SE.CURSOR);
        view.Point();
    }

    private async Task Choose(NaiseiEntry entry)
    {
        if (entry.Scene != "")
        {
            Shop.Leave(entry.Scene, Config.SE.OK, entry.ShowLoading);
            return;
        }
        screen.Sound.PlaySE(Config.SE.OK);
        Phase = entry.Next;
        if (IsAtShelf)
        {
            SelectedGood = 0;
            await view.ShowShelf();
        }
        else await ChangeMenu();
        view.Point();
    }

    private async Task GoBack()
    {
        if (Phase == NaiseiPhase.MAIN)
        {
            Shop.Leave();
            return;
        }
        screen.Sound.PlaySE(Config.SE.CANCEL);
        var wasAtShelf = IsAtShelf;
        Phase = wasAtShelf ? NaiseiPhase.SYONIN : NaiseiPhase.MAIN;
        await (wasAtShelf ? view.HideShelf() : ChangeMenu());
        view.Point();
    }

    private Task ChangeMenu()
    {
        Selected = 0;
        return view.ChangeMenu();
    }

    private Task Buy() =>
        Goods == 0 ? Task.CompletedTask : Phase == NaiseiPhase.SHOP ? Shop.BuyPack(Shop.Packs[SelectedGood]) : Shop.BuyKoban(SelectedGood);
}
