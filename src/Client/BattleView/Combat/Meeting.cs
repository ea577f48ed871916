namespace Battle.View;

/// <summary>Two units meet on the board; then their generals face each other.</summary>
internal sealed class ShowCombatStart : CombatShow<CombatStart>
{
    protected override async Task Play(CombatStart shown)
    {
        var (mine, his) = Sides(shown);
        var (first, second) = (shown.First.Character, shown.Second.Character);
        var isKnown = Table.Haste.IsKnown(nameof(CombatStart));
        var textures = Table.Stage!.Textures;
        // They are there when they are needed.
        _ = (mine.Card.GetCutinTexture(textures, left: true), his.Card.GetCutinTexture(textures, left: false));
        using (var pace = Table.Haste.Listen())
        {
            _ = Table.Music.Stop();
            Mark(first, second, true);
            // The other one is silent, and the herald waits for the panel: so the cry is heard to its end.
            Table.Voices.Attack(first);
            await pace.Wait(isKnown ? 0.25 : 0.45);
            Mark(second, first, false);
            if (Battle.Combat.CombatType == CombatType.SURPRISE) _ = Surprise(second);
            await pace.Wait(isKnown ? 0.4 : 0.7);
        }
        Table.Music.Combat(mine, his);
        Table.Middle.Alpha = 1;
        var panel = Table.Middle.Add(new CombatPanel(mine.Card, his.Card, IsMine(shown.First))).OnTap(() => Table.Person.Tap(his.Character.Pos))
            .OnHold(() => Table.Read([mine.Character, his.Character], (Table.Stage.Input.Pointer(Table.Scene!).X < Table.Width / 2 ? mine : his).Character));
        Set(shown);
        Table.Show();
        await panel.Come();
        Table.Voices.Herald("taiketsu");
        Table.Curtain.Fall();
    }

    /// <summary>Marks the unit and, paler, who stands by it. Who isn't seen isn't given away, not by his helpers either.</summary>
    private void Mark(BattleCharacter unit, BattleCharacter foe, bool isFirst)
    {
        if (!unit.IsVisible) return;
        var helpers = Battle.BattleMap.GetAttackSupporter(unit.Pos, foe.Pos).Union(Battle.BattleMap.GetDefenceSupporter(unit.Pos));
        foreach (var one in helpers.Append(unit).Where(one => one.IsVisible)) _ = Rings.Play(Board, Board.Centre(one.GetPosition()), isFirst, one == unit ? 1 : 0.6f);
    }

    private async Task Surprise(BattleCharacter unit)
    {
        var cell = Board.Centre(unit.GetPosition());
        var sign = Board.Effects.Add(new Sprite("surprise", 192, 192)).Centre(cell.X, cell.Y - 40).Faded(0);
        _ = sign.FadeTo(1, 0.11);
        await sign.ScaleTo(0.5f, 0.33);
        await sign.Vanish(0.33);
    }
}

/// <summary>What the two gain and lose by where they stand is counted in before the eyes of the player.</summary>
internal sealed class ShowCombatCorrects : CombatShow<CombatCorrects>
{
    protected override async Task Play(CombatCorrects shown)
    {
        if (Panel is not { } panel) return;
        using var pace = Table.Haste.Listen();
        var (mine, his) = Sides(shown);
        var isKnown = Table.Haste.IsKnown(nameof(CombatCorrects));
        await panel.Explain(mine.CombatCorrect, his.CombatCorrect);
        await pace.Wait(isKnown ? 0.25 : 0.5);
        await panel.Count(pace.Wait, isKnown ? 0.2 : 0.3);
        Set(shown);
        await pace.Wait(isKnown ? 0.5 : 0.9);
    }
}

internal sealed class ShowCombatNumbers : CombatShow<CombatNumbers>
{
    protected override Task Play(CombatNumbers shown)
    {
        Set(shown);
        return Pause(0.4);
    }
}

/// <summary>A card makes a general stronger or weaker.</summary>
internal sealed class ShowCombatStatus : CombatShow<CombatStatus>
{
    protected override async Task Play(CombatStatus shown)
    {
        Sound.PlaySE(shown.Up ? "se_218" : "se_116");
        var sign = Overlay.Add(new Sprite(shown.Up ? "power_up" : "power_down", 225, 330)).Centre(IsMine(shown.Side) ? 170 : 550, 360).Faded(0);
        _ = sign.FadeTo(1, 0.1);
        _ = sign.MoveTo(sign.Position.X, sign.Position.Y + (shown.Up ? -60 : 60), 0.6);
        Set(shown);
        await Pause(0.5);
        _ = sign.Vanish(0.15);
    }
}

internal sealed class ShowChangeFirst : CombatShow<ChangeFirst>
{
    protected override async Task Play(ChangeFirst shown)
    {
        await (Panel?.SetFirst(IsMine(shown.First)) ?? Task.CompletedTask);
        Set(shown);
    }
}

internal sealed class ShowCombatEnd : CombatShow<CombatEnd>
{
    protected override async Task Play(CombatEnd shown)
    {
        await Table.Music.Stop();
        Table.Curtain.Rise();
        if (Strikes is { } strikes)
        {
            Panel?.Remove();
            await strikes.Go();
        }
        else await (Panel?.Go() ?? Task.CompletedTask);
        if (!Battle.Outcome.IsFinished) Table.Music.Tactics();
    }
}
