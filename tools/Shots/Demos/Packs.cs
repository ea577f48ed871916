using System.Numerics;
using Engine;
using Screens.Market;
using Ui;

namespace Shots;

/// <summary>Packs that hold what is asked for: a touch on a line opens one.</summary>
[Scene("Packs")]
internal class Packs(Vector2 size) : Scene(size)
{
    // How rare each card is, from 1.
    private static readonly string[] Contents = ["11111", "12131", "13142", "44321", "111"];

    public Packs() : this(Upright) { }

    [Demo]
    internal static Task Opening(App app) => Delivery.Show(app, "Packs");

    public override Task Load()
    {
        Add(new Sprite(IsWide ? "wide_evening" : "evening"));
        foreach (var (i, content) in Contents.Index()) Add(new CustomButton(content, () => Open(content))).Centre(Width / 2, 200 + i * 120);
        return Task.CompletedTask;
    }

    private Task Open(string content)
    {
        var master = Delivery.Master(this);
        var cards = content.Select((rarity, i) => master.Cards.Where(card => card.mg_card_rarity.sort == rarity - '0').ElementAt(i * 7 % 20));
        return new PackOpening(master.Packs[6], [.. cards.Select((card, i) => new PackCard(card, IsNew: i % 2 == 0))]).Show(this);
    }
}

[Scene("Packs", IsPad = true)]
internal sealed class WidePacks() : Packs(Wide);
