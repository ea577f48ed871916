namespace Screens.Settings;

/// <summary>Titles at the left, and the chosen article on paper beside them.</summary>
public abstract class ReaderPad(string title) : WideScreen
{
    private const float RowWidth = 520, Step = 106;
    private const int Most = 8;

    private const float Large = 1.35f;

    private readonly PageView _page = new(1020 / Large, 836 / Large) { Pivot = default };
    private Reader _reader = null!;
    private WideButton[] _buttons = [];
    private RowWindow _rows = null!;

    public override async Task Load()
    {
        _reader = new(this) { Articles = await Fetch() };
        Lay(title, "wide_evening");
        _buttons = [.. _reader.Articles.Select(ButtonOf)];
        _rows = Add(new RowWindow(_buttons, RowWidth, Step, Most)).At(152, 130);
        if (_reader.Articles.Count > 0) Add(new Sprite("panel", 1100, 890)).At(760, 60).Add(_page.Scaled(Large)).At(40, 28);
        else Add(new Text("まだ何もありません", 40) { StrokeWidth = 2 }).At(166, 200);
        Show(isOther: true);
    }

    public override bool TakeKey(Key key)
    {
        if (_reader.IsReading && _page.Scroll(key)) return true;
        var before = _reader.Selected;
        _reader.Press(key);
        Show(isOther: before != _reader.Selected);
        return true;
    }

    protected abstract Task<IReadOnlyList<Article>> Fetch();

    private static WideButton ButtonOf(Article article)
    {
        var button = new WideButton(article.Title, RowWidth, 96, 34, Face.Text);
        var hasDate = article.Date != "";
        button.Label.At(36, hasDate ? 34 : 47, 0, 0.5f);
        if (hasDate) button.Add(new Text(article.Date, 24, Palette.Faded)).At(36, 68, 0, 0.5f);
        return button;
    }

    private void Show(bool isOther)
    {
        if (_buttons.Length == 0)
        {
            Guide.Keys(Hint.Back);
            return;
        }
        foreach (var (i, button) in _buttons.Index())
            button.Look = i == _reader.Selected ? ButtonLook.Focus : _reader.IsReading ? ButtonLook.Off : ButtonLook.Rest;
        _rows.Show(_reader.Selected);
        if (_reader.IsReading) Guide.Point(null);
        Guide.Keys(_reader.IsReading ? [new("読む", Key.Up, Key.Down), Hint.Back] : [Hint.ChooseDown, new("読む", Key.A), Hint.Back]);
        if (isOther) _page.Show(_reader.Articles[_reader.Selected].Blocks);
    }
}

[Scene(SceneName.INFORMATION, IsPad = true)]
public sealed class InformationPad() : ReaderPad("報せ")
{
    protected override async Task<IReadOnlyList<Article>> Fetch() => [.. (await Session.Services.MpInfo.All()).Select(Article.Of)];
}

[Scene(SceneName.MANUAL, IsPad = true)]
public sealed class ManualPad() : ReaderPad("手引")
{
    protected override async Task<IReadOnlyList<Article>> Fetch() => [.. Article.ChaptersOf(await Session.Services.Http.GetFile(WebViewURL.MANUAL))];
}
