using System.Globalization;
using Model;

namespace Story;

/// <summary>What the rows of a story do. The row loop itself knows only how a scene ends.</summary>
internal sealed class StoryCommands
{
    private const double FadeTime = 0.5, EffectTime = 0.7;

    private readonly StoryPlayer _player;
    private readonly Dictionary<string, (Action<ScenarioScript> Do, bool EndsFrame)> _table;

    public StoryCommands(StoryPlayer player)
    {
        _player = player;
        _table = new()
        {
            ["CALL"] = (Call, false),
            ["BG"] = (row => Background(row.Param1), false),
            ["PLACE"] = (row => Stage.Caption(row.Param1), false),
            ["CHR"] = (Character, false),
            ["CHR_CLR"] = (_ => Stage.HideAll(Seconds(FadeTime)), false),
            ["CHR_PARAM"] = (row => Stage.Find(row.Param1)?.Place(Number(row.Param2), Number(row.Param3), Number(row.Param4) / 100), false),
            ["CHR_FLIP"] = (row => Slot(row.Param1), false),
            ["EFFECT"] = (row => Effect(row.Param1.Trim()), true),
            ["PLAY_BGM"] = (row => Music(row.Param1), false),
            ["STOP_BGM"] = (_ => Music(""), false),
            ["PLAY_SE"] = (row => Effect(row.Param1, cue => Sound.PlaySE(cue)), false),
            ["STOP_SE"] = (row => Effect(row.Param1, Sound.StopSe), false),
            ["MSG_COLOR"] = (row => _player.Window.Colors[int.Parse(row.Param1, CultureInfo.InvariantCulture)] = MessageWindow.ColorOf(row.Param2), false),
            ["MSG_ON"] = (_ => _player.Window.Visible = true, false),
            ["MSG_OFF"] = (_ => _player.Window.Visible = false, false),
            ["MSG"] = (row => _player.Say(row.Name, row.Message, row.Param2), true),
            ["SELECT"] = (row => _player.Offer(row.Param2, row.Param3), false),
            ["TITLE"] = (row => _player.Await(Stage.Title(row.Param1)), false),
            ["FADE_IN"] = (row => _player.Await(Stage.Veil(row.Param1 == "BG", 0)), false),
            ["FADE_OUT"] = (row => _player.Await(Stage.Veil(row.Param1 == "BG", 1)), false),
            ["GO"] = (row => _player.Go(row.Param1), true),
            ["WAIT"] = (row => _player.Wait(row.Param1 == "" ? 0 : Number(row.Param1) / 1000, row.Param3 == "TRUE"), true),
        };
    }

    private StoryStage Stage => _player.Stage;
    private ISound Sound => _player.Sound;

    /// <summary>True when the rows after this one wait for the next frame. A row that fails is left out.</summary>
    public bool Run(ScenarioScript row, Log log)
    {
        if (!_table.TryGetValue(row.Function, out var command))
        {
            log.Write($"定義されていないスクリプト関数です\n{row.Function}");
            return false;
        }
        try
        {
            log.Write($"[Run script]\n{row.Function}");
            command.Do(row);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            log.Write($"[エラー]\n{row.Function}");
            log.Write(error.Message);
        }
        return command.EndsFrame;
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Whoever skips the story sees no fading.</summary>
    private double Seconds(double seconds) => _player.IsSkip ? 0 : seconds;

    private void Call(ScenarioScript row) => _player.Calls.Call(row.Param1, row.Param2, [.. new[] { row.Param3, row.Param4, row.Param5, row.Param6, row.Param7 }.TakeWhile(argument => argument != "")]);

    private void Background(string name) =>
        _player.Await(Stage.ShowBackground(name == "" ? null : Find(_player.Book.Places, name, $"未定義の背景です\n{name}")));

    private void Character(ScenarioScript row)
    {
        var slot = Slot(row.Param3);
        var seconds = Seconds(row.Param5 == "" ? FadeTime : Number(row.Param5) / 1000);
        if (row.Param1 == "") slot.Hide(seconds);
        else _player.Await(slot.Show(row.Param1, row.Param2, seconds));
        _player.Wait(seconds);
    }

    private void Effect(string number)
    {
        _player.Wait(Seconds(EffectTime));
        if (!Stage.Effect(number, Seconds(EffectTime))) throw new ArgumentException($"{number} : 未定義のエフェクトです。");
    }

    private void Music(string name)
    {
        if (name == "") _ = Sound.StopBGM();
        else _ = Sound.PlayBGM(Find(_player.Book.Music, name, $"{name} : 未定義のBGMです。"));
    }

    private void Effect(string name, Action<string> play)
    {
        if (name != "") play(Find(_player.Book.Sounds, name, $"{name} : 未定義のSEです。"));
    }

    private CharacterSlot Slot(string name) => Stage.Find(name) ?? throw new ArgumentException("未定義のキャラクター位置");

    private static string Find(IReadOnlyDictionary<string, DefineEntry> names, string name, string fault) =>
        names.TryGetValue(name, out var entry) ? entry.Filename : throw new ArgumentException(fault);
}
