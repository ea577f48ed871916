using System.Numerics;
using Cards;
using Engine;
using Overlays;
using Ui;

namespace Shots;

/// <summary>Everything that lies over a screen, upright and (with --pad) wide.</summary>
[Scene("Over")]
internal class Over(Vector2 size) : Scene(size)
{
    private static readonly string[] Names = ["問う", "カード", "手引", "読み込み", "誤り"];

    public Over() : this(Upright) { }

    [Demo]
    internal static Task Overlays(App app) => Delivery.Show(app, "Over");

    public override Task Load()
    {
        Add(new Box(Width, Height, Palette.Paper) { Bottom = Palette.Gold });
        Func<Task>[] shows =
        [
            () => this.Ask("天下の武辺\nを購入します\nよろしいですか？", price: 350),
            () => new CardDetail(new(General)) { Neighbour = (card, _) => new(card.Card) }.Show(this),
            () => new ManualView().Show(this),
            ShowLoading,
            () => Scenes.ShowError(ErrorText.NETWORK_CONNECT, next: ""),
        ];
        for (var i = 0; i < shows.Length; i++) Add(new CustomButton(Names[i], shows[i])).Centre(Width / 2, 200 + i * 120);
        return Task.CompletedTask;
    }

    private Model.MgCard General => Delivery.Cards(this).Find(card => card.card_number == "GR-18")!;

    private async Task ShowLoading()
    {
        await Scenes.ShowLoading();
        await Stage!.Scenes.OfType<Loading>().Single().ShowProfile(General);
        await Delay(1);
        await Scenes.CloseLoading();
    }
}

[Scene("Over", IsPad = true)]
internal sealed class WideOver() : Over(Wide);
