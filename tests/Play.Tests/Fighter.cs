using Battle;
using Battle.View;

namespace Play.Tests;

/// <summary>Plays a battle by pointer. What he is asked tells him which cells are lit; where to go and whom to strike the computer advises him.</summary>
internal sealed class Fighter(Player player)
{
    private readonly Computer _adviser = new();
    private readonly HashSet<(Question, HandCard)> _tried = [];

    private Table? Table => player.Stage.Scenes.OfType<BattleScene>().SingleOrDefault()?.Children.OfType<Table>().SingleOrDefault();

    /// <summary>Plays until a screen other than the battle is there, or as many turns as are wished.</summary>
    public async Task Fight(int turns = int.MaxValue)
    {
        await player.Until(() => Table != null, "a battle", takesLong: true);
        while (player.Screen == SceneName.BATTLE && Table is { } table && table.Battle.CurrentTurn <= turns)
        {
            if (player.Reaches("はい")) await player.TapIfThere("はい");
            else if (table.Person.Question is { } question) await Answer(question);
            // Whatever is shown meanwhile wants a tap at most.
            else await player.Tap(In(table, new(360, 640)));
        }
    }

    private Task Answer(Question question) => question switch
    {
        PlaceLeader { Formation: null } => Tap(Table!.Formations.ChoiceArea(JinkeiType.MOVE).Centre),
        PlaceLeader leader => Choose(leader, Place(leader)),
        UseHand hand when hand.Side.Hand.Cards.Find(card => !card.IsReserve && hand.Side.CanUseCard(card.Card).CanUse && _tried.Add((hand, card))) is { } card => Play(hand, card),
        MoveUnit move => Choose(move, _adviser.Move(move.Unit, move.Cells)),
        AttackTarget attack => Choose(attack, _adviser.Attack(attack.Unit, attack.Cells)),
        ThrowAway { Side.Hand.Cards: var cards } when cards.Count(card => !card.IsDiscardReserve) > BattleAdjust.HandLimit => Tap(Place(cards.Find(card => !card.IsDiscardReserve)!)),
        _ => Tap(Table!.Hud.ExecuteArea.Centre),
    };

    /// <summary>Carries a card to where it may go.</summary>
    private async Task Play(UseHand hand, HandCard card)
    {
        var input = player.Stage.Input;
        input.Down(In(Table!, Place(card)));
        await player.Stage.Loop.NextFrame();
        var cells = hand.Cells;
        // Whoever comes guards the leader.
        var to = cells.IsEmpty ? default : Middle(Lit(hand).MinBy(hand.Side.Taisyo!.Pos.Distance));
        for (var step = 1; step <= 4 && to != default; step++)
        {
            input.Move(In(Table!, Vector2.Lerp(Place(card), to, step / 4f)));
            await player.Stage.Loop.NextFrame();
        }
        input.Up(In(Table!, to));
        await player.Stage.Loop.NextFrame();
    }

    private async Task<CellPosition> Place(PlaceLeader leader) => (await _adviser.PlaceTaisyo(leader.Side, leader.Cells)).Pos;

    private async Task Choose(Question question, Task<CellPosition> advice)
    {
        var cell = await advice;
        if (!question.Cells[cell]) await Tap(Table!.Hud.ExecuteArea.Centre);
        else await Tap(cell);
    }

    private static List<CellPosition> Lit(Question question)
    {
        var cells = new List<CellPosition>();
        foreach (var cell in question.Cells) cells.Add(cell);
        return cells;
    }

    private Task Tap(CellPosition cell) => Tap(Middle(cell));

    private Task Tap(Vector2 place) => player.Tap(In(Table!, place));

    private Vector2 Place(HandCard card) => Table!.Hud.Hand.Place(card) is var area ? area.Position + new Vector2(20, area.Height / 2) : default;

    private Vector2 Middle(CellPosition cell) => Table!.Board.Position + Table.Board.Centre(cell);

    private static Vector2 In(Table table, Vector2 place) => Vector2.Transform(place, table.ToWindow);
}
