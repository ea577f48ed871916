using Model;

namespace Screens.Menu;

[Scene(SceneName.MISSION)]
public sealed class MissionSP : Screen
{
    private static readonly (string Name, int Category)[] Tabs =
    [
        ("毎日", (int)MissionCategory.DAILY), ("毎週", (int)MissionCategory.WEEKLY), ("常設", (int)MissionCategory.STANDING), ("限定", (int)MissionCategory.EVENT), ("全て", Missions.All),
    ];

    private readonly Missions _missions;
    private readonly ScrollList<Mission> _rows;
    private readonly Curtain _curtain = new("任務");
    private readonly Purse _purse = new();
    private ToggleSet? _tabs;

    public MissionSP()
    {
        _missions = new(this);
        _rows = new(720, 980, 136, mission => new MissionRow(mission, Claim)) { Margin = new(24, 11) };
    }

    public override async Task Load()
    {
        await _missions.Load();
        _ = Sound.PlayBGM("M07");
        Add(new Sprite("evening"));
        Add(_rows).At(0, 189);
        Add(_curtain);
        Add(_purse).At(488, 14);
        _purse.Koban = _missions.Koban;
        _tabs = Add(new ToggleSet([.. Tabs.Select(tab => tab.Name)], Choose, selected: Tab) { Cue = "" }).At(24, 120);
        for (var i = 0; i < Tabs.Length; i++) _tabs.Enable(i, _missions.Categories.Contains(Tabs[i].Category));
        Add(new Sill(Back = _missions.Leave)).At(0, 1168);
        ShowRows();
    }

    public override void Shown()
    {
        base.Shown();
        _rows.Rise();
    }

    private int Tab => Array.FindIndex(Tabs, tab => tab.Category == _missions.Category);

    private void Choose(int tab)
    {
        if (!_missions.Choose(Tabs[tab].Category))
        {
            _tabs!.Selected = Tab;
            return;
        }
        ShowRows();
        _rows.Rise();
    }

    private void ShowRows()
    {
        _curtain.Caption = _missions.Caption;
        _rows.Items = _missions.Shown;
        Count();
    }

    private void Count()
    {
        for (var i = 0; i < Tabs.Length - 1; i++) _tabs!.Mark(i, _missions.Ready(Tabs[i].Category));
    }

    private Task Claim(Mission mission) => _missions.Claim(mission, async () =>
    {
        if (_rows.Renew(mission) is Row row) await row.Stamp();
        Count();
        await _purse.CountTo(_missions.Koban);
    });
}
