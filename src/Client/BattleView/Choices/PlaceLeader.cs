namespace Battle.View;

/// <summary>First the formation, then the leader's cell. A lesson knows no formations.</summary>
internal sealed class PlaceLeader(Person person, BattlePlayer side, BoardGrid cells, int castleRank) : Question<InitTaisyoData>(person, side)
{
    private static readonly string[] ChooseFormation = ["使用する陣形を選んでください"], ChooseCell = ["大将を配置してください"];

    private JinkeiType _formation = side.JinkeiType;

    public bool IsLesson => Battle.Settings.Lesson > 0;

    /// <summary>The chosen formation; none while it is asked for.</summary>
    public JinkeiType? Formation { get; private set; } = side.Battle.Settings.Lesson > 0 ? side.JinkeiType : null;

    /// <summary>The formation can still be chosen anew.</summary>
    public bool CanGoBack => Formation != null && !IsLesson;

    public override IReadOnlyList<string> Guide => Formation == null ? ChooseFormation : ChooseCell;
    public override BoardGrid Cells => Formation == null ? BoardGrid.Empty : cells;
    public override bool CanExecute => false;

    public bool IsOpen(JinkeiType formation) => (int)formation <= castleRank;

    /// <summary>False for a formation that the player's castle doesn't offer yet.</summary>
    public bool Choose(JinkeiType formation)
    {
        if (!IsOpen(formation))
        {
            Person.Refuse(Config.jinkei[(int)formation] + "はまだ取得していません");
            Person.Update();
            return false;
        }
        Person.Sound.PlaySE(Config.SE.OK);
        Person.ClearRefusal();
        return true;
    }

    /// <summary>Goes on to the leader's cell, once the choice has been shown.</summary>
    public void Settle(JinkeiType formation)
    {
        Formation = _formation = formation;
        Person.Update();
    }

    public void Back()
    {
        if (!CanGoBack) return;
        Person.Sound.PlaySE(Config.SE.CANCEL);
        Formation = null;
        Person.Update();
    }

    public override void Tap(CellPosition cell)
    {
        if (Cells[cell]) Give(new(cell, _formation));
    }

    public override void Execute() { }

    public override void TimeUp() => Give(new(Battle.LocalRandom.Pick(cells), _formation));
}
