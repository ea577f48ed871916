namespace Screens.Settings;

[Scene(SceneName.SETTING)]
public sealed class SettingSP : Screen
{
    private readonly SettingModel _model;
    private Row[] _rows = [];

    public SettingSP() => _model = new(this);

    public override Task Load()
    {
        _ = Sound.PlayBGM("M07");
        Add(new Sprite("evening"));
        Add(new Curtain("設定", "音と名前"));
        _rows = [.. Add(new SoundSetting(_model.Volumes)).At(24, 144).Rows, Add(NameRow()).At(24, 808)];
        Add(new Sill(Back = () => Start(_model.Leave))).At(0, 1168);
        return Task.CompletedTask;
    }

    public override void Shown()
    {
        base.Shown();
        _rows.Rise();
    }

    private Row NameRow()
    {
        var row = new Row(height: 168);
        row.Show(new Sprite("entry_credit"));
        row.Add(new Text("殿の名前", 30, Palette.Ink)).At(Row.PaperLeft, 38, 0, 0.5f);
        var field = row.Add(new TextField(508, 80) { MaxLength = GivenName.Longest, Value = _model.Name }).At(Row.PaperLeft - 2, 66);
        row.Add(new Text($"{GivenName.Longest}文字まで", 22, Palette.Note)).At(Row.PaperLeft + 506, 40, 1, 0.5f);
        field.Written += () => Start(() => Rename(field));
        return row;
    }

    private async Task Rename(TextField field)
    {
        var written = field.Value;
        var isTaken = await _model.Rename(written);
        // He has left meanwhile, or writes again.
        if (Stage is null || field.Value != written) return;
        field.Value = _model.Name;
        if (!isTaken) await field.Shake();
    }
}
