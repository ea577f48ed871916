using Screens.Menu;
using Story;

namespace Screens.Versus;

/// <summary>The event: what the player has gained in it, whom he can fight, and his deck.</summary>
[Scene(SceneName.CAMPAIGN)]
public sealed class CampaignSP : Screen
{
    private const float ListTop = 246, ListHeight = 616;

    private readonly CampaignModel _model;
    private Action _rise = () => { };

    public CampaignSP() => _model = new(this);

    public override async Task Load()
    {
        await _model.Load();
        if (_model.Event is not { } campaign) return;
        Add(new Sprite("evening"));
        if (_model.IsStory) AddList(_model.Battles, 146, battle => new StoryBattleRow(battle, () => _model.Begin(battle, Scenes.TellScript)));
        else AddList(_model.Opponents, 204, opponent => new CastleRow(opponent, () => _model.Attack(opponent, this.Meet)));
        Add(new Curtain("決戦", campaign.name));
        Add(new EventBanner(campaign.banner, 400, 112)).At(24, 124);
        AddPoints(campaign.point_name);
        Add(new DeckChooser(_model.Decks)).At(0, 870);
        Add(new Sill(Back = _model.Leave)).At(0, 1168);
    }

    public override void Shown()
    {
        base.Shown();
        _rise();
    }

    private void AddList<T>(IReadOnlyList<T> items, float rowHeight, Func<T, Node> row)
    {
        var list = Add(new ScrollList<T>(Width, ListHeight, rowHeight, row) { Margin = new(24, 8), Items = items }).At(0, ListTop);
        _rise = list.Rise;
    }

    private void AddPoints(string name)
    {
        var panel = Add(new Sprite("purse", 256, 112)).At(440, 124);
        Line(name == "" ? "ポイント" : name, Commons.ToCommaNumber(_model.Points), 34, 34);
        Line("次の褒美まで", _model.Missing is { } missing ? Commons.ToCommaNumber(missing) : "-", 78, 28);

        void Line(string label, string value, float y, float size)
        {
            panel.Add(new Text(label, 22) { Fit = 130 }).At(18, y, 0, 0.5f);
            panel.Add(new Text(value, size, Palette.PaleGold) { Fit = 96 }).At(238, y, 1, 0.5f);
        }
    }
}
