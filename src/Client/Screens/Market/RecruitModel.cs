using Cards;
using Model;

namespace Screens.Market;

/// <summary>The cards of a pack are to be had one by one, until the player has two of each.</summary>
public sealed class RecruitModel
{
    private readonly IScreen _screen;
    private Dictionary<string, int> _owned = [];

    public RecruitModel(IScreen screen)
    {
        _screen = screen;
        Basket = new(screen, new()
        {
            CanAdd = card => Copies(card) < Config.DECK_EQ_CARD_LIMIT,
            Count = entry => Copies(entry.Card),
            Price = rarity => rarity.card_buy_ms_purchase_item?.point ?? 0,
            Discount = () => Services.UgAbilityRank.city?.value ?? 0,
            Refusal = () => IsTooDear ? "所持小判が不足しています" : null,
            Trade = cards => Services.UgCard.Buy(cards),
            Offer = () => Open(CurrentPack!),
            Empty = "登用タブにカードがありません\n登用タブにカードを移動してから登用実行を選んでください\n",
            Question = "選択したカードを登用します\nよろしいですか？",
            Leave = "武将登用を終了しますか？",
            LeaveFull = "選択したカードを登用せずに\n武将登用を終了します\nよろしいですか？",
            Exit = SceneName.MAIN_MENU,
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

    public bool IsTooDear => Basket.PointTotal > Basket.Koban;

    private CardLists Lists => Basket.Lists;
    private Service.Services Services => _screen.Session.Services;

    public async Task Load()
    {
        _ = _screen.Sound.PlayBGM("M05");
        await Services.MgCard.GetRarityList();
        if (Services.UgAbilityRank.city is null) await Services.UgAbilityRank.Get();
        Packs = await Services.MgPack.All();
        if (Packs.Count > 0) Open(Packs[0]);
    }

    public void OnTapPack() => Choose(true, Config.SE.OK);

    public void OnTapPackCancel() => Choose(false, Config.SE.CANCEL);

    /// <summary>Offers the cards of a pack. What is picked already stays in the basket.</summary>
    public void OnSelectPack(MgPack pack)
    {
        IsChoosing = false;
        Open(pack);
    }

    private void Choose(bool isChoosing, string sound)
    {
        _screen.Sound.PlaySE(sound);
        IsChoosing = isChoosing;
        Lists.ApplySort();
    }

    private void Open(MgPack pack)
    {
        Pack = CurrentPack = pack;
        _owned = Services.UgCard.GetAllCard().CountBy(card => card.card_number).ToDictionary();
        Lists.SetPoolList(pack.mg_pack_card.Select(row => Services.MgCard.GetMgCardId(row.mg_card_id)).OfType<MgCard>().Distinct());
    }

    /// <summary>Those that the player has and those in the basket.</summary>
    private int Copies(MgCard card) => _owned.GetValueOrDefault(card.card_number) + (Lists.Pick.CheckDeckCard(card.card_number)?.Number ?? 0);
}
