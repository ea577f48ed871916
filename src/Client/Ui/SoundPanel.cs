namespace Ui;

/// <summary>The loudnesses, over any screen.</summary>
public sealed class SoundPanel : Popup<bool>
{
    private Volumes? _volumes;
    private bool _isClosing;

    protected override Node? First => FirstButton;

    protected override void Build()
    {
        _volumes = new(Stage!.Session, Sound);
        Add(new SoundSetting(_volumes)).Centre(Width / 2, Height / 2 - 64);
        Add(new CustomButton("閉じる", Close, width: 264, height: 96)).Centre(Width / 2, Height / 2 + 332);
    }

    protected override bool Press(Key key)
    {
        if (key.IsCancel) _ = Stage!.Run(Close);
        return key.IsCancel;
    }

    private async Task Close()
    {
        if (!IsOpen || _isClosing) return;
        _isClosing = true;
        Sound.PlaySE(Config.SE.CANCEL);
        await _volumes!.Save();
        End(true);
    }
}
