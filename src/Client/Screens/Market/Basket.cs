using Model;

namespace Screens.Market;

/// <summary>In what buying and selling cards differ.</summary>
public sealed record BasketRules
{
    /// <summary>Whether a card can be traded. Why others can't is written in the basket.</summary>
    public required Func<MgCard, bool> ValidAdd { get; init; }

    /// <summary>The number written on a card that isn't in the basket.</summary>
    public required Func<DeckCardSub, int> Count { get; init; }

    /// <summary>What one copy costs or brings.</summary>
    public required Func<MgCardRarity, int> Price { get; init; }

    /// <summary>Per cent off the whole price.</summary>
    public Func<int> Discount { get; init; } = () => 0;

    /// <summary>Told when the player can't pay; nothing where he is paid.</summary>
    public string? TooDear { get; init; }

    public required Func<IEnumerable<string>, Task> Trade { get; init; }

    /// <summary>Offers what is to be had after a trade.</summary>
    public required Action Offer { get; init; }

    public required string Empty { get; init; }
    public required string Question { get; init; }
    public required string Leave { get; init; }
    public required string LeaveFull { get; init; }
    public required string Exit { get; init; }

    /// <summary>The question comes before the look into the basket.</summary>
    public bool IsAskedFirst { get; init; }
}

/// <summary>Cards that the player is about to trade for koban, with their price.</summary>
public sealed class Basket
{
    private readonly IScreen _screen;
    private readonly BasketRules _rules;

    public Basket(IScreen screen, BasketRules rules)
    {
        (_screen, _rules) = (screen, rules);
        Lists = new(screen)
        {
            ValidAddPick = card => rules.ValidAdd(card) ? null : "",
            Mark = (entry, isPicked) => isPicked ? new(entry.Number) : new(rules.Count(entry), IsCovered: !rules.ValidAdd(entry.Card)),
        };
    }

    public CardLists Lists { get; }

    /// <summary>After a trade all is laid out anew.</summary>
    public event Action? Renewed;

    public IEnumerable<MgCard> Cards => Lists.Pick.Cards;

    /// <summary>Before the discount.</summary>
    public int FullPrice => Cards.Sum(PriceOf);
    public int Discount => _rules.Discount();
    public int PointTotal => FullPrice - (int)((long)FullPrice * Discount / 100);

    public bool IsTooDear => _rules.TooDear is not null && PointTotal > Koban;

    /// <summary>What the player has.</summary>
    public int Koban => _screen.Session.Services.SaveData.Point;

    public int PriceOf(MgCard card) =>
        _screen.Session.Services.MgCard.rarityList.FirstOrDefault(rarity => rarity.id == card.mg_card_rarity_id) is { } rarity ? _rules.Price(rarity) : 0;

    public async Task OnTapExecute()
    {
        var refusal = IsTooDear ? _rules.TooDear : Cards.Any() ? null : _rules.Empty;
        if (refusal is null || _rules.IsAskedFirst)
        {
            _screen.Sound.PlaySE(Config.SE.OK);
            if (!await _screen.Ask(_rules.Question)) return;
        }
        else _screen.Sound.PlaySE(Config.SE.BEEP);
        if (refusal is not null) await _screen.Tell(refusal);
        else if (await Trade(Cards)) Renew();
    }

    /// <summary>Trades any cards; false when the server has not done it.</summary>
    public async Task<bool> Trade(IEnumerable<MgCard> cards)
    {
        var numbers = cards.Select(card => card.card_number).ToArray();
        if (!await _screen.Online(() => _rules.Trade(numbers))) return false;
        _screen.Sound.PlaySE("se_009");
        return true;
    }

    /// <summary>An empty basket, and before it what is to be had now.</summary>
    public void Renew()
    {
        Lists.SetPickList([]);
        _rules.Offer();
        Renewed?.Invoke();
    }

    public async Task OnTapExit()
    {
        _screen.Sound.PlaySE(Config.SE.OK);
        if (Cards.Any() ? await MayLeave() : await _screen.Ask(_rules.Leave)) _screen.ChangeScene(_rules.Exit);
    }

    /// <summary>What is in the basket is put back only with the player's yes.</summary>
    public async Task<bool> MayLeave() => !Cards.Any() || await _screen.Ask(_rules.LeaveFull);
}
