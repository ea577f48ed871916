using Battle;
using Model;
using static Kiban.Config;

namespace Screens.Menu;

/// <summary>The next step of city, village or castle as it is offered to the player.</summary>
/// <param name="Level">What the player has now; <paramref name="TopLevel"/> is the last there is.</param>
/// <param name="Gain">What the step brings, in a word; <paramref name="Effect"/> is the whole line.</param>
/// <param name="Detail">What a formation does, since its name alone says little; empty for all else.</param>
public sealed record LandOffer(AbilityType Type, string Name, int Level, int TopLevel, string Question, string Gain, string Effect, string Detail, int Price, bool CanPay);

/// <summary>How the land is seen to grow.</summary>
public interface ILandView
{
    Task<bool> Ask(LandOffer offer);

    /// <summary>Shows the new levels and koban, and the land that has changed.</summary>
    /// <param name="picture">The number of the layer's picture; it may be the one that is there already.</param>
    Task Grow(AbilityType type, int picture, bool isNew);
}

/// <summary>The player's land: what has grown, what the next step brings, and what it costs.</summary>
public sealed class Land(IScreen screen, ILandView view, string exit = SceneName.MAIN_MENU)
{
    private bool _isBusy;

    public int Koban => screen.Session.Services.SaveData.Point;

    private Service.Calls.UgAbilityRank Ranks => screen.Session.Services.UgAbilityRank;

    /// <summary>1 for what has never grown.</summary>
    public int Level(AbilityType type) => Ranks.CurrentRank(type)!.rank + 1;

    public int Picture(AbilityType type) => Ranks.CurrentRank(type)!.bg_number;

    /// <summary>Nothing at the highest level.</summary>
    public LandOffer? Next(AbilityType type)
    {
        if (Ranks.NextRank(type) is not { } next) return null;
        var (name, price) = (abilityName[type], next.ms_purchase_item.point);
        var what = type switch
        {
            AbilityType.CITY => "武将登用の\n費用が安くなります",
            AbilityType.VILLAGE => "編集可能なデッキ数を\n増やすことができます",
            _ => "使用できる陣形を\n増やすことができます",
        };
        var (gain, effect) = Effect(type, next);
        var detail = type == AbilityType.CASTLE ? BattleAdjust.Of(screen.Session.Services.MgAdjust.Current).Tell((JinkeiType)next.rank) : "";
        return new(type, name, Level(type), screen.Session.Services.MgAbilityRank.MaxRank(type) + 1, $"{name}を行うと{what}\n{name}を行いますか？", gain, effect, detail, price, Koban >= price);
    }

    public async Task Develop(AbilityType type)
    {
        if (_isBusy) return;
        _isBusy = true;
        try
        {
            if (Next(type) is { } offer) await Offer(type, offer);
            else await TellTop(abilityName[type]);
        }
        finally
        {
            _isBusy = false;
        }
    }

    public void Leave()
    {
        if (_isBusy) return;
        _isBusy = true;
        screen.Sound.PlaySE(SE.CANCEL);
        screen.ChangeScene(exit);
    }

    private (string Gain, string Effect) Effect(AbilityType type, MgAbilityRank next) => type switch
    {
        AbilityType.CITY => ($"割引 {Ranks.city!.value} → {next.value}%", $"割引率 {Ranks.city.value} % → {next.value} %"),
        AbilityType.VILLAGE => ($"デッキ {Ranks.village!.value} → {next.value}", $"デッキ編成数 {Ranks.village.value} → {next.value}"),
        _ => (jinkei[next.rank], $"「{jinkei[next.rank]}」が使用可能"),
    };

    private Task TellTop(string name) => screen.Refuse($"{name}は最高レベルまで行われています\nこれ以上{name}を行うことはできません");

    private async Task Offer(AbilityType type, LandOffer offer)
    {
        screen.Sound.PlaySE(SE.OK);
        if (!await view.Ask(offer)) return;
        var before = Picture(type);
        if (!await screen.Online(() => Ranks.RankUp(type))) return;
        screen.Sound.PlaySE("se_009");
        await view.Grow(type, Picture(type), isNew: Picture(type) != before);
        var result = type switch
        {
            AbilityType.CITY => "武将登用の費用が安くなりました",
            AbilityType.VILLAGE => offer.Effect,
            _ => offer.Effect + "になりました",
        };
        await screen.Tell($"{offer.Name}レベルが{offer.Level + 1}になりました\n{result}");
    }
}
