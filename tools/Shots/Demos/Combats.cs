using Battle.View;
using Engine;
using Kiban;
using Model;

namespace Shots;

/// <summary>The great moments of a battle by themselves, one after another, without a battle.</summary>
internal abstract class Moment : Scene
{
    public override Task Load()
    {
        // As a battle does.
        Stage!.Pictures.Want("Battle");
        Add(new Sprite("table"));
        return Task.CompletedTask;
    }

    public override void Shown() => Start(Play);

    protected abstract Task Play();

    protected MgCard Card(string number) => Delivery.Cards(this).Find(card => card.card_number == number)!;
}

[Scene("Combat")]
internal sealed class CombatMoment : Moment
{
    [Demo]
    internal static Task Combat(App app) => Delivery.Show(app, "Combat");

    protected override async Task Play()
    {
        var (mine, his) = (Card("GR-18"), Card("GB-10"));
        var panel = Add(new CombatPanel(mine, his, isMineFirst: true));
        await panel.Come();
        panel.Set(new(new(mine, 2, 7, 6, 6), true, false), new(new(his, 4, 6, 7, 7), true, false));
        await panel.Explain(new() { AttackSupport = 2, DefenceTerrain = -1 }, new() { DefenceTerrain = 1 });
        await Delay(0.5);
        panel.Set(new(new(mine, 2, 9, 5, 5), true, false), new(new(his, 4, 6, 8, 7), true, true));
        await Delay(1);
        var messengers = Delivery.Cards(this).FindAll(card => card.type == Config.CardType.DENREI);
        panel.Corner(true).Send(messengers[0]);
        await Delay(0.3);
        panel.Corner(false).Send(messengers[14]);
        await Delay(0.3);
        panel.Corner(true).Send(messengers[20]);
        await Delay(0.3);
        panel.Corner(true).Send(messengers[15]);
        await Delay(0.3);
        panel.Corner(false).Send(messengers[23]);
        await Delay(0.3);
        panel.Corner(true).Send(messengers[33]);
        await Delay(1);
        await panel.SetFirst(false);
        await Delay(1);
        await panel.Go();
    }
}
