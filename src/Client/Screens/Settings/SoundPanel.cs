namespace Screens.Settings;

/// <summary>The loudnesses over a battle: <c>await new SoundPanel().Show(this)</c>.</summary>
public sealed class SoundPanel : Popup<bool>
{
    private Volumes? _volumes;
    private bool _isClosing;

    protected override void Build()
    {
        _volumes = new(Scene!.Stage!.Session, Sound);
        var rows = Add(new Node()).At((Width - Row.StandardWidth) / 2, (Height - 760) / 2);
        foreach (var (i, volume) in Volumes.All.Index()) rows.Add(new VolumeRow(_volumes, volume)).At(0, i * 216);
        rows.Add(new CustomButton("閉じる", Close, width: 264, height: 96)).Centre(Row.StandardWidth / 2, 712);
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
