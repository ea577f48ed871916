using Engine;
using Ui;

namespace Shots;

/// <summary>What menu screens are made of, put together as one of them.</summary>
[Scene("Kit")]
internal sealed class Kit : Scene
{
    private static readonly (string Face, string Sign)[] Kinds =
    [
        ("mission_button_daily", "online"), ("mission_button_weekly", "friend"), ("mission_button_ordinary", "deck"),
        ("mission_button_limit", "mission"), ("row_menu", "lesson"), ("row_menu", "viewer"), ("row_menu", "music"), ("row_menu", "voice"),
    ];

    private readonly Purse _purse = new(12850);
    private ScrollList<int>? _rows;

    [Demo]
    internal static Task MenuKit(App app)
    {
        app.Scenes.ChangeScene("Kit");
        return Task.CompletedTask;
    }

    public override Task Load()
    {
        Add(new Sprite("evening"));
        _rows = Add(new ScrollList<int>(Width, 980, 136, Entry) { Margin = new(24, 11), Items = [.. Enumerable.Range(0, 12)] }).At(0, 189);
        Add(new Curtain("題字", "副題は二行まで\n二十二の大きさ"));
        Add(_purse).At(488, 14);
        var tabs = Add(new ToggleSet(["毎日", "毎週", "常設", "限定", "全て"], _ => _rows.Rise(), selected: 4)).At(24, 120);
        tabs.Mark(0, 1);
        tabs.Mark(3, 12);
        var sill = Add(new Sill(() => _purse.Koban = 0)).At(0, 1168);
        sill.Second("右の行い", () => _purse.CountTo(_purse.Koban + 350), "button_red");
        return Task.CompletedTask;
    }

    public override void Shown() => _rows!.Rise();

    private Row Entry(int index)
    {
        var (face, sign) = Kinds[index % Kinds.Length];
        var row = new Row(face, () => _purse.CountTo(_purse.Koban + 100)) { IsNew = index is 0 or 2 };
        row.Show(new Sprite("entry_" + sign));
        if (index % 4 == 3)
        {
            row.Write("項目", "城を攻め取る", Face.Brush);
            row.Add(new CustomButton("できない", () => { }, "button_blue", 152, 72) { IsEnable = false }).At(500, 26);
        }
        else
        {
            row.Add(new Text("対戦で１回勝つ", 30, Palette.Ink)).At(Row.PaperLeft, 38, 0, 0.5f);
            row.Add(new Gauge(380, index / 7f)).At(Row.PaperLeft, 74);
            row.Add(new Text($"{index}/7", 24, Palette.Ink)).At(640, 84, 1, 0.5f);
        }
        row.State = index switch { 0 or 1 => RowState.Ready, 5 => RowState.Done, _ => RowState.Plain };
        return row;
    }
}
