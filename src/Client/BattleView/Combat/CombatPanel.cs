using Model;

namespace Battle.View;

/// <summary>How one of the two stands now.</summary>
/// <param name="IsInDanger">He will fall if nothing changes.</param>
internal readonly record struct Standing(CombatValues Values, bool CanStrike, bool IsInDanger);

/// <summary>
/// A combat: two generals face to face, and below them the blows in the order in which they will fall.
/// </summary>
internal sealed class CombatPanel : Node
{
    private const float FirstRow = 562, SecondRow = 702, Drop = 200;

    private readonly Node _fields = new();
    private readonly Corner _mine, _his;
    private readonly BlowRow _myBlow = new(isMine: true), _hisBlow = new(isMine: false);
    private readonly Sprite _first = new("first_attack");
    private readonly MessageBar _guide = new(widest: 510);
    private bool _isMineFirst;

    public CombatPanel(MgCard mine, MgCard his, bool isMineFirst)
    {
        _isMineFirst = isMineFirst;
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        Add(new Box(Width, Height, new Color(Palette.Ink, 184)));
        Add(_fields);
        _fields.Add(new Sprite("combat_field_red")).At(320, 0);
        _fields.Add(new Sprite("combat_field_blue"));
        _his = Add(new Corner(his, isMine: false));
        _mine = Add(new Corner(mine, isMine: true));
        Add(_guide).At(Width / 2, WordsAt);
        foreach (var row in new[] { _hisBlow, _myBlow }) Add(row).Faded(0);
        Add(_first).Faded(0);
        PlaceMark();
        _ = PlaceRows(0);
    }

    /// <summary>The height at which words hide neither numbers nor letters.</summary>
    public float WordsAt => _mine.HasSent || _his.HasSent ? 48 : 888;

    /// <summary>Tells what the player is asked, and what his choice leaves him to pay with.</summary>
    public void Ask(Question? question, string prompt)
    {
        _guide.Position = new(Width / 2, WordsAt);
        _guide.Show(prompt);
        if (question is UseMessengers) _mine.ShowAction(question.Battle.Combat.GetCardInfo(question.Side).FreeAction, Shown.Mine.Values.Card);
    }

    public Corner Corner(bool isMine) => isMine ? _mine : _his;

    /// <summary>What is shown now.</summary>
    public (Standing Mine, Standing His) Shown { get; private set; }

    public Task Come()
    {
        Alpha = 0;
        _ = this.FadeTo(1, 0.15);
        return Task.WhenAll(_mine.Come(), _his.Come());
    }

    /// <summary>The rows drop in with the bare numbers and what will be counted in.</summary>
    public Task Explain(CombatCorrect mine, CombatCorrect his)
    {
        _myBlow.Explain(mine, his);
        _hisBlow.Explain(his, mine);
        _ = _first.FadeTo(1, 0.17);
        foreach (var corner in new[] { _mine, _his }) corner.ShowPoints();
        foreach (var row in new[] { _myBlow, _hisBlow })
        {
            _ = row.FadeTo(1, 0.17);
            row.Position -= new Vector2(0, Drop);
        }
        return PlaceRows(0.17);
    }

    /// <summary>What has been written down is counted in, line by line.</summary>
    public async Task Count(Func<double, Task> wait, double seconds)
    {
        for (var line = 0; line < 2; line++)
        {
            foreach (var row in new[] { _myBlow, _hisBlow }) row.Count(line);
            await wait(seconds);
        }
    }

    public void Set(Standing mine, Standing his)
    {
        Shown = (mine, his);
        _myBlow.Set(mine, his);
        _hisBlow.Set(his, mine);
        _mine.ShowAction(mine.Values.Action, mine.Values.Card);
        _his.ShowAction(his.Values.Action, his.Values.Card);
    }

    /// <summary>The other side strikes first now: the two rows change places.</summary>
    public async Task SetFirst(bool isMine)
    {
        if (_isMineFirst == isMine) return;
        _isMineFirst = isMine;
        await Task.WhenAll(_first.FadeTo(0, 0.17), PlaceRows(0.17));
        PlaceMark();
        await _first.FadeTo(1, 0.17);
    }

    public async Task Go()
    {
        _ = _first.FadeTo(0, 0.2);
        await Task.WhenAll(_mine.Go(), _his.Go(), this.FadeTo(0, 0.33));
        Remove();
    }

    private void PlaceMark() => _first.Centre(_isMineFirst ? 122 : 598, 524);

    private Task PlaceRows(double seconds) => Task.WhenAll(
        _myBlow.MoveTo(0, _isMineFirst ? FirstRow : SecondRow, seconds), _hisBlow.MoveTo(0, _isMineFirst ? SecondRow : FirstRow, seconds));
}
