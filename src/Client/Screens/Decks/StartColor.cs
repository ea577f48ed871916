namespace Screens.Decks;

/// <summary>The five camps to begin with, each with its warlord, its troops and its way to fight.</summary>
public sealed class StartColor : Node
{
    private static readonly (string Banner, string Text)[] Clans =
    [
        ("nobori02", "「天下布武　織田信長」を中心とした陣営で、主力は足軽と鉄砲\n攻撃を無効化する、相手のカード効果を封じるなど、対戦相手の行動を阻害\nすることを得意としている"),
        ("nobori01", "「甲斐の虎　武田信玄」を中心とした陣営で、主力は騎兵と忍者\n自身の武力や行動を上げる、先制攻撃を与えるなど、自軍武将の能力強化を\n得意としている"),
        ("nobori04", "「独眼竜　伊達政宗」を中心とした陣営で、主力は騎兵と弓兵\nデメリットはあるが強力な効果を持つカードが多く、パワーで押しきること\nを得意としている"),
        ("nobori03", "「越後の龍　上杉謙信」を中心とした陣営で、主力は足軽と僧兵\n相手の能力やカードを奪う、士気（デッキ枚数）を変化させるなど、独特で\nトリッキーな戦術を得意としている"),
        ("nobori05", "「謀神　毛利元就」を中心とした陣営で、主力は弓兵と鉄砲\n自身の兵力回復や相手兵力の減少など、戦闘以外でも兵力を増減させること\nを得意としている"),
    ];

    private readonly Text _detail = new("", 24);
    private readonly (Sprite Image, Sprite Select)[] _buttons;
    private TaskCompletionSource<int>? _choice;

    public StartColor(float width = 680, Color? textColor = null)
    {
        Size = new(width, 420);
        var step = width / Clans.Length;
        _buttons = [.. Clans.Select((clan, i) =>
        {
            var place = Add(new Node()).Sized(step, 260).At(i * step, 0).OnTap(() => Choose(i + 1));
            var select = place.Add(new Sprite("cursor", step - 4, 256)).Centre(step / 2, 130);
            return (place.Add(new Sprite(clan.Banner, 106, 250)).Centre(step / 2, 130), select);
        })];
        Add(_detail).At(width / 2, 290, 0.5f, 0);
        (_detail.Fit, _detail.Color) = (width, textColor ?? Palette.Paper);
        CurrentSelect = 0;
    }

    /// <summary>The chosen camp, 1 to 5, or 0.</summary>
    public int CurrentSelect
    {
        get;
        set
        {
            field = value;
            _detail.Value = value == 0 ? "" : Clans[value - 1].Text;
            for (var i = 0; i < Clans.Length; i++)
            {
                var (image, select) = _buttons[i];
                var isChosen = i == value - 1;
                image.Scale = new(isChosen ? 0.95f : 0.85f);
                image.Color = isChosen ? Color.White : Color.Gray;
                select.Visible = isChosen;
            }
        }
    }

    /// <summary>Ends with the player's choice. Until the next call no other is taken.</summary>
    public async Task<int> Choose()
    {
        _choice = new();
        using var gone = Lifetime.Register(() => _choice?.TrySetCanceled(Lifetime));
        return await _choice.Task;
    }

    private void Choose(int clan)
    {
        if (_choice is not { Task.IsCompleted: false } choice) return;
        Stage!.Sound.PlaySE(Config.SE.ADD);
        Stage.Session.StaticVars.CreateDeck = true;
        CurrentSelect = clan;
        choice.SetResult(clan);
    }
}
