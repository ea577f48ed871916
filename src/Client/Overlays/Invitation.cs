using Screens.Friends;

namespace Overlays;

/// <summary>A letter from a friend who wants to fight. It comes over any screen where it doesn't disturb, and goes again by itself.</summary>
[Scene(SceneName.NOTIFICATION)]
public sealed class Invitation() : InvitationBox(MailStyle.Upright)
{
    private const double SlideTime = 0.5, StayTime = 3.5, HideTime = 0.2;

    private readonly Sprite _letter = new("invitation");
    private readonly Text _note = new("", 24, Palette.Note);

    public override Task Load()
    {
        _letter.Add(new Sprite("entry_friend", 92, 92)).Centre(56, 52);
        _letter.Add(new Text("友から対戦の誘い", 34, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink }).At(140, 38, 0, 0.5f);
        _letter.Add(_note).At(140, 76, 0, 0.5f);
        _letter.Add(new Sprite("button_red", 160, 72)).At(518, 18).Add(new Text("答える", 28) { StrokeWidth = 1.5f }).Centre(80, 34);
        Add(_letter).At(-726, 4).Hidden().OnTap(Accept);
        return Task.CompletedTask;
    }

    protected override bool CanShow => CanAnswer;

    protected override async Task Show()
    {
        Fit();
        _note.Value = Stage!.Input.HasKeys ? "「－」で返事ができます" : "返事はお早めに";
        _letter.Visible = true;
        await _letter.MoveTo(0, 4, SlideTime);
        await Stay(StayTime - SlideTime);
        await _letter.MoveTo(-_letter.Width, 4, IsAccepted ? HideTime : SlideTime);
        _letter.Visible = false;
    }
}
