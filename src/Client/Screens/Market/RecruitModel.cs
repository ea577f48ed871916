using Model;

namespace Screens.Market;

/// <summary>In what recruiting by touch and with keys differ.</summary>
public sealed record RecruitRules
{
    /// <summary>The cards of all packs lie open at once, but for those that the player has enough of.</summary>
    public bool IsWholeStock { get; init; }

    public string Question { get; init; } = "選択したカードを登用します\nよろしいですか？";
    public string LeaveFull { get; init; } = "選択したカードを登用せずに\n武将登用を終了します\nよろしいですか？";
    public string Exit { get; init; } = SceneName.MAIN_MENU;

    public static readonly RecruitRules Touch = new();
    public static readonly RecruitRules Pad = new()
    {
        IsWholeStock = true,
        Question = "選択したカードを登用します。\nよろしいですか？",
        LeaveFull = "登用タブのカードを登用せず終了します\n終了してよろしいですか？\n",
        Exit = SceneName.NAISEI,
    };
}

/// <summary>The cards of a pack are to be had one by one, until the player has two of each.</summary>
public sealed class RecruitModel
{
    private readonly IScreen _screen;
    private readonly RecruitRules _rules;
    private Dictionary<string, int> _owned = [];

    public RecruitModel(IScreen screen, RecruitRules? rules = null)
    {
        (_screen, _rules) = (screen, rules ?? RecruitRules.Touch);
        Basket = new(screen, new()
        {
            ValidAdd = card => Copies(card) < Config.DECK_EQ_CARD_LIMIT,
            Count = entry => Copies(entry.Card),
            Price = rarity => rarity.card_buy_ms_purchase_item?.point ?? 0,
            Discount = () => Services.UgAbilityRank.city?.value ?? 0,
            TooDear = "所持小判が不足しています",
            Trade = cards => Services.UgCard.Buy(cards),
            Offer = Offer,
            Empty = "登用タブにカードがありません\n登用タブにカードを移動してから登用実行を選んでください\n",
            Question = _rules.Question,
            Leave = "武将登用を終了しますか？",
            LeaveFull = _rules.LeaveFull,
            Exit = _rules.Exit,
        });
        Lists.Pick.PageShowCount = 5;
    }

    public Basket Basket { get; }

    /// <summary>The pack whose cards are offered.</summary>
    public MgPack? Pack { get; private set; }

    /// <summary>The pack that the player has come to in the shelf; after a purchase it is the one that is offered.</summary>
    public MgPack? CurrentPack { get; set; }

    public IReadOnlyList<MgPack> Packs { get; private set; } = [];

    /// <summary>The player stands before the shelf with the packs.</summary>
    public bool IsChoosing { get; private set; }

    private CardLists Lists => Basket.Lists;
    private Service.Services Services => _screen.Session.Services;

    public async Task Load()
    {
        if (_screen.Session.Handover.PrevSceneName == SceneName.MAIN_MENU) _ = _screen.Sound.PlayBGM("M05");
        await Services.MgCard.GetRarityList();
        if (Services.UgAbilityRank.city is null) await Services.UgAbilityRank.Get();
        Packs = await Services.MgPack.All();
        CurrentPack = Packs.FirstOrDefault();
        Offer();
    }

    public void OnTapPack() => Choose(true, Config.SE.OK);

    public void OnTapPackCancel() => Choose(false, Config.SE.CANCEL);

    /// <summary>Offers the cards of a pack. What is picked already stays in the basket.</summary>
    public void OnSelectPack(MgPack pack)
    {
        (IsChoosing, CurrentPack) = (false, pack);
        Offer();
    }

    private void Choose(bool isChoosing, string sound)
    {
        _screen.Sound.PlaySE(sound);
        IsChoosing = isChoosing;
        Lists.ApplySort();
    }

    private void Offer()
    {
        Pack = CurrentPack;
        _owned = Services.UgCard.GetAllCard().CountBy(card => card.card_number).ToDictionary();
        var packs = _rules.IsWholeStock ? Packs : Packs.Where(pack => pack == Pack);
        var cards = packs.SelectMany(pack => pack.mg_pack_card).Select(row => Services.MgCard.GetMgCardId(row.mg_card_id)).OfType<MgCard>().Distinct();
        Lists.SetPoolList(cards.Where(card => !_rules.IsWholeStock || Copies(card) < Config.DECK_EQ_CARD_LIMIT));
    }

    /// <summary>Copies that the player has.</summary>
    public int Owned(MgCard card) => _owned.GetValueOrDefault(card.card_number);

    /// <summary>Those that the player has and those in the basket.</summary>
    private int Copies(MgCard card) => Owned(card) + (Lists.Pick.FindEntry(card.card_number)?.Number ?? 0);
}
