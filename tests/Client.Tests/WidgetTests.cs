using Screens.Decks;

namespace Client.Tests;

public sealed class WidgetTests : IDisposable
{
    private readonly Game _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_list_scrolls_under_the_finger_and_its_rows_take_taps() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var tapped = new List<int>();
        var list = scene.Add(new ScrollList<int>(400, 500, 100, i => new CustomButton($"{i}", () => tapped.Add(i), width: 400, height: 100)));
        list.Items = [.. Enumerable.Range(0, 872)];
        Assert.InRange(list.Content.Children.Count, 5, 8);
        await _game.Tap(200, 250);
        await _game.Drag(new(200, 450), new(200, 50));
        Assert.InRange(list.Offset, 350, 400);
        await _game.Loop.Delay(3);
        var resting = list.Offset;
        Assert.True(resting > 500, "a thrown list runs on");
        await _game.Tap(200, 250);
        Assert.Equal([2, (int)((resting + 250) / 100)], tapped);
        await _game.Drag(new(200, 450), new(200, 50));
        await _game.Tap(200, 250);
        Assert.Equal(2, tapped.Count);
        await _game.Drag(new(200, 50), new(200, 5000));
        await _game.Loop.Delay(3);
        Assert.Equal(0, list.Offset);
    });

    [Fact]
    public void Keys_lead_through_a_list_row_by_row_and_stay_where_one_is_made_anew() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var list = scene.Add(new ScrollList<int>(672, 500, 136, i => new CustomButton($"{i}", () => { }, width: 672, height: 128)) { Items = [.. Enumerable.Range(0, 20)] }).At(24, 187);
        scene.Add(new CustomButton("毎日", () => { }, width: 128, height: 64)).At(24, 120);
        scene.Add(new CustomButton("常設", () => { }, width: 128, height: 64)).At(296, 120);
        scene.Add(new CustomButton("戻る", () => { }, width: 184, height: 72)).At(24, 1196);
        Assert.Equal("毎日", await Press(Key.Down, 1));
        Assert.Equal("8", await Press(Key.Down, 9));
        Assert.Equal("1", await Press(Key.Up, 7));
        list.Renew(1);
        await _game.Loop.NextFrame();
        Assert.Equal("2", await Press(Key.Down, 1));
        Assert.Equal("常設", await Press(Key.Up, 3));
        // Whoever holds the key down is faster than the list.
        Assert.Equal("19", await Press(Key.Down, 20, 0.03));
        Assert.Equal("戻る", await Press(Key.Down, 1));
        // From outside they find no row that is out of sight.
        list.Offset = 700;
        Assert.Equal("戻る", await Press(Key.Down, 1));
        Assert.Equal("8", await Press(Key.Up, 1));

        async Task<string?> Press(Key key, int times, double pause = 0.2)
        {
            for (; times > 0; times--)
            {
                _game.Input.Press(key);
                await _game.Loop.Delay(pause);
            }
            return (_game.Input.Selected as CustomButton)?.Label!.Value;
        }
    });

    [Fact]
    public void A_key_that_is_pressed_twice_answers_no_question_about_decks() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var (chosen, cancelled) = (false, false);
        scene.Add(new CustomButton("弓足軽", () => chosen = true)).At(300, 1060);
        var sill = scene.Add(new Sill(() => { })).At(0, 1168);
        var prompt = new Prompt(Touches.Async(() => cancelled = true));
        var general = sill.Add(new CustomButton("大将", () => prompt.Show(true, "大将は？"))).At(336, 28);
        sill.Add(prompt);
        _game.Input.Press(Key.Down);
        _game.Input.Selected = general;
        for (var i = 0; i < 2; i++)
        {
            _game.Input.Press(Key.Enter);
            await _game.Loop.Delay(0.3);
        }
        Assert.Equal((false, true), (chosen, cancelled));
    });

    [Fact]
    public void What_blinks_rests_at_its_brightest_while_nobody_touches_anything() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var (up, down) = (scene.Add(new Node()), scene.Add(new Node()));
        up.Blink(0, 1, 1.5);
        down.Blink(1, 0, 3);
        await _game.Loop.Delay(14);
        for (var i = 0; i < 10; i++, await _game.Loop.Delay(0.3)) Assert.Equal((1, 1), (up.Alpha, down.Alpha));
        await _game.Tap(700, 1200);
        await _game.Loop.Delay(0.7);
        Assert.True(up.Alpha < 1 && down.Alpha < 1, "it goes on for him who is there");
    });

    [Fact]
    public void A_field_is_written_in_while_it_has_the_focus() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var field = scene.Add(new TextField(400) { MaxLength = 4 });
        await _game.Tap(100, 30);
        _game.Input.Compose("おだ", 2);
        _game.Input.Press(Key.Backspace);
        Assert.Equal("", field.Value);
        _game.Input.Type("織田");
        _game.Input.Type("信長公");
        Assert.Equal("織田信長", field.Value);
        _game.Input.Press(Key.Left);
        _game.Input.Press(Key.Backspace);
        _game.Input.Type("𠮷");
        _game.Input.Press(Key.Backspace);
        _game.Input.Press(Key.Home);
        _game.Input.Press(Key.Delete);
        Assert.Equal("田長", field.Value);
        _game.Input.Press(Key.SelectAll);
        _game.Input.Type("秀吉");
        Assert.Equal("秀吉", field.Value);
        _game.Input.Press(Key.Escape);
        Assert.Equal("", field.Value);
        await _game.Tap(100, 30);
        _game.Input.Type("田長");
        var asked = scene.Ask("よろしいですか？");
        await _game.Loop.Delay(0.25);
        _game.Input.Type("誰");
        _game.Input.Press(Key.B);
        Assert.False(await asked);
        await _game.Loop.Delay(0.25);
        await _game.Tap(100, 30);
        await _game.Tap(700, 1000);
        _game.Input.Type("誰");
        Assert.Equal("田長", field.Value);
        // Who taps on has said what he meant, whether or not the input method has settled it.
        await _game.Tap(100, 30);
        _game.Input.Press(Key.End);
        _game.Input.Compose("おだ", 2);
        await _game.Tap(700, 1000);
        _game.Input.Type("おだ");
        Assert.Equal("田長おだ", field.Value);
    });

    [Fact]
    public void A_busy_button_does_not_start_again() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var bought = 0;
        var button = scene.Add(new CustomButton("買う", async () =>
        {
            bought++;
            await _game.Loop.Delay(1);
        })).Scaled(0.7f);
        await _game.Tap(50, 50);
        await _game.Tap(50, 50);
        Assert.Equal(1, bought);
        await _game.Loop.Delay(1);
        Assert.Equal(new(0.7f), button.Scale);
        await _game.Tap(50, 50);
        Assert.Equal(2, bought);
    });

    [Fact]
    public void The_picture_asked_for_last_is_shown_however_late_the_others_come() => _game.Play(async () =>
    {
        var scene = await _game.Open();
        var sprite = scene.Add(new Sprite(100, 100));
        var (slow, quick) = (new TaskCompletionSource<Image>(), new Image(new(0, 0, 1, 1)));
        var first = sprite.Show(slow.Task);
        await sprite.Show(Task.FromResult(quick));
        slow.SetResult(new Image(new(0, 0, 2, 2)));
        await first;
        Assert.Same(quick, sprite.Image);
        await sprite.Show(Task.FromException<Image>(new IOException("gone")));
        Assert.Same(_game.Stage.Pictures.Missing, sprite.Image);
    });

    [Fact]
    public void A_name_keeps_the_letters_that_its_font_lacks()
    {
        using var fonts = new Fonts();
        Assert.All("名éИ", letter => Assert.True(fonts.Get(Face.Brush, 40).GetGlyphs($"{letter}", default)[0].Bounds.Height > 0));
    }

    [Theory]
    [InlineData(6, "手札を引く、二枚", "手札を|引く、二枚")]
    [InlineData(6, "手札二枚を「引く」", "手札二枚を|「引く」")]
    [InlineData(6, "計略を打ち消す者", "計略を|打ち消す者")]
    [InlineData(6, "武将は攻撃力が上がるのだ", "武将は攻撃力|が上がるのだ")]
    [InlineData(6, "あいうえおかき", "あいうえ|おかき")]
    [InlineData(6, "ab cdefg", "ab|cdefg")]
    [InlineData(1, "ab😀だ", "a|b|😀|だ")]
    [InlineData(6, "", "")]
    public void Lines_break_as_japanese_is_set(int width, string text, string lines) =>
        Assert.Equal(lines, string.Join('|', LineBreaker.Break(text, width, part => part.Length)));

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("http://127.0.0.1:18831/webview/", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("calc.exe", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("/webview/", false)]
    public void Only_addresses_of_the_web_are_opened(string address, bool isWeb) => Assert.Equal(isWeb, Browser.IsWeb(address, out _));

    [Fact]
    public void A_page_is_read_as_blocks_of_text() => Assert.Equal(
        [new("h1", "遊び方 & 心得"), new("p", "一行目\n二行目", "a"), new("img", "", "", "/a.png"), new PageBlock("li", "こちら", "", "https://example.org/?a=1&b=2")],
        PageReader.Read("""
            <head><title>x</title><style>p{}</style></head><body><h1>遊び方 &amp; 心得</h1>
            <p class="a">一行目<br>
              二行目</p><script><p>悪い</p></script><img alt="" src="/a.png"><ul><li><a href="https://example.org/?a=1&amp;b=2">こちら</a></li></ul>
            """));

    [Fact]
    public void A_volume_is_kept_as_soon_as_the_player_lets_go() => _game.Play(async () =>
    {
        var session = _game.Stage.Session;
        var scene = await _game.Open();
        scene.Add(new SoundSetting(new(session, _game.Sound)));
        await _game.Tap(240 + 150, 104 + 32);
        Assert.NotNull(await session.Files.Load(Config.SETTING_FILE));
        Assert.Equal(0.5f, session.Services.SaveData.SettingParam.bgm, 0.01f);
    });
}
