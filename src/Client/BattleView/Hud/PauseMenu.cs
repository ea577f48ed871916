namespace Battle.View;

internal enum PauseChoice { RESUME, SOUND, MANUAL, END }

/// <summary>Back to the battle, sound, rules, or the end of it all.</summary>
internal sealed class PauseMenu : Popup<PauseChoice>
{
    protected override IReadOnlyList<Hint> Hints => [Hint.ChooseDown, Hint.Ok, Hint.Back];

    protected override Node? First => FirstButton;

    protected override void Build()
    {
        var panel = Add(new Sprite("panel", 480, 620)).Centre(Width / 2, Height / 2);
        panel.Add(new Text("小休止", 60, Palette.Ink) { Face = Face.Brush }).Centre(240, 84);
        (string, PauseChoice)[] choices = [("再開", PauseChoice.RESUME), ("音量", PauseChoice.SOUND), ("手引", PauseChoice.MANUAL), ("降参", PauseChoice.END)];
        Redden([.. choices.Select((entry, i) => panel.Add(new CustomButton(entry.Item1, () => Choose(entry.Item2), width: 340, height: 92)).Centre(240, 188 + 110 * i))]);
    }

    protected override bool Press(Key key)
    {
        if (key.IsCancel) Choose(PauseChoice.RESUME);
        return key.IsCancel;
    }

    private void Choose(PauseChoice choice) => Answer(choice, choice == PauseChoice.RESUME ? Config.SE.CANCEL : Config.SE.OK);
}

/// <summary>
/// The battle goes on behind the menu. So there is one only while the local person is asked something, and with the question it closes.
/// </summary>
internal sealed class Pausing(Table table)
{
    private const string Surrender = "対戦を終了しメニューに戻ります。\n対戦は敗北となりますがよろしいですか？";

    public bool IsPossible => table.Person.Question != null && !table.Battle.Outcome.IsFinished;

    public async Task Open()
    {
        if (!IsPossible) return;
        table.Stage!.Sound.PlaySE(Config.SE.OK);
        while (true)
        {
            switch (await Show(new PauseMenu()))
            {
                case PauseChoice.SOUND: await Show(new SoundPanel()); break;
                case PauseChoice.MANUAL: await Show(new ManualView()); break;
                case PauseChoice.END when await Show(new Confirm(Surrender)):
                    table.Person.Countdown.Stop();
                    table.Battle.Outcome.Concede();
                    return;
                case PauseChoice.RESUME: return;
            }
        }
    }

    private async Task<T> Show<T>(Popup<T> popup)
    {
        if (table.Person.Question is not { } question) throw new OperationCanceledException();
        using var closed = question.Closed.Register(popup.Withdraw);
        return await popup.Show(table.Scene!);
    }
}
