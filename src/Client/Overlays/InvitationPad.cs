using Screens.Friends;

namespace Overlays;

/// <summary>The invitation on a wide screen: a slip in the corner, with the key that leads to the friends.</summary>
[Scene(SceneName.NOTIFICATION, IsPad = true)]
public sealed class InvitationPad() : InvitationBox(MailStyle.Wide)
{
    private const float Edge = 10;
    private const double ComeTime = 1, StayTime = 3, GoTime = 0.5;

    private readonly Sprite _slip = new("popup");
    private readonly KeyLine _key = new() { TextColor = Palette.Ink };

    public override Task Load()
    {
        _slip.Add(new Sprite("entry_friend", 60, 60)).Centre(38, 34);
        _slip.Add(new Text("友から対戦の誘い", 28, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink }).At(92, 34, 0, 0.5f);
        _slip.Add(_key).Scaled(0.7f).At(322, 34, 0, 0.5f);
        Add(_slip).Hidden();
        return Task.CompletedTask;
    }

    /// <summary>Among the friends the question itself appears, unless the player has just said no.</summary>
    protected override bool CanShow => !Scenes.ContainsScene(SceneName.FRIEND);

    protected override async Task Show()
    {
        Fit();
        // A title would look out from behind it.
        var title = Stage!.Scenes.OfType<WideScreen>().FirstOrDefault()?.Title;
        _slip.At(-_slip.Width, Edge).Visible = true;
        _key.Show(CanAnswer ? [new("答える", Key.MINUS)] : []);
        _ = title?.FadeTo(0, ComeTime);
        await _slip.MoveTo(Edge, Edge, ComeTime);
        await (CanAnswer ? StayOpen() : Stay(StayTime));
        _ = title?.FadeTo(1, GoTime);
        await _slip.MoveTo(-_slip.Width, Edge, GoTime);
        _slip.Visible = false;
    }
}
