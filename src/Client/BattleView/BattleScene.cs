namespace Battle.View;

/// <summary>The battle: made from what the screens before it have left, played to its end, then reported.</summary>
[Scene(SceneName.BATTLE)]
public class BattleScene : Screen, IScreen, IHintGiver
{
    /// <summary>So long the battle waits for its cards' pictures; what comes later appears when it is there.</summary>
    private const double PictureTime = 4;

    private static readonly Hint[] GoOn = [new("次へ", Key.A)];

    /// <summary>What keys do, and which questions they answer.</summary>
    private static readonly (Hint Hint, Func<Question, bool> Counts)[] Keys =
    [
        (Hint.Choose, _ => true), (Hint.Ok, _ => true), (Hint.Back, asked => asked is not PlaceLeader { CanGoBack: false }),
        (new("カードを読む", Key.R), asked => asked.TakesCards), (new("武将を読む", Key.L), asked => asked is not PlaceLeader), (new("カードを捨てる", Key.X), asked => asked.CanDiscard),
        (new("陣形", Key.Y), asked => asked.CanUseFormation),
        (new("実行", Key.PLUS), asked => asked is not (PlaceLeader or AttackTarget)), (new("攻撃しない", Key.PLUS), asked => asked is AttackTarget),
        (new("小休止", Key.MINUS), _ => true),
    ];

    private readonly Director _director = new();
    private BattleReport? _report;
    private Task _played = Task.CompletedTask;
    private (Question Asked, bool CanGoBack)? _hinted;
    private IReadOnlyList<Hint> _hints = [];

    private protected Table Table { get; private set; } = null!;

    /// <summary>They stay while nothing is asked: the next question mostly has the same ones.</summary>
    IReadOnlyList<Hint> IHintGiver.Hints
    {
        get
        {
            if (Table.Haste.IsAwaited) return GoOn;
            if (Table.Person.Question is not { } asked) return _hints;
            var now = (asked, asked is PlaceLeader { CanGoBack: true });
            if (now != _hinted) (_hinted, _hints) = (now, [.. Keys.Where(key => key.Counts(asked)).Select(key => key.Hint)]);
            return _hints;
        }
    }

    public override async Task Load()
    {
        Stage!.Pictures.Want("Battle");
        var person = new Person(this, await CastleRank(), Lifetime);
        var settings = await Meet(person);
        await KnownShows.Load(Session);
        Table = Add(new Table(new(settings with { View = View(_director) }), person, Session.Handover.Battle.Stage));
        _director.Open(Table);
        await Task.WhenAny(Preload(settings), Delay(PictureTime));
    }

    public override void Shown()
    {
        base.Shown();
        Table.Refresh();
        Table.Music.Placement();
        _played = Stage!.Run(Play);
    }

    /// <summary>Nobody comes back to a battle that he has left. One that is decided comes to its end first, and is told.</summary>
    public override async Task<bool> MayLeave()
    {
        if (Table is null) return true;
        if (!IsDecided && !await new Confirm("戦いの途中です\n終了すると、この戦いには戻れません\nよろしいですか？").Show(this)) return false;
        if (IsDecided)
        {
            _director.Stop();
            Table.Person.Leave();
            ((IScreen)this).Sent = _played;
        }
        return await base.MayLeave();
    }

    public override bool TakeKey(Key key)
    {
        if (!Table.Haste.Press()) Table.Keys.Take(key);
        return true;
    }

    /// <summary>Who leaves in the middle is gone for the other side, too: nothing waits for him any more.</summary>
    protected override void Left()
    {
        if (Table == null) return;
        Table.Battle.Outcome.Disconnect();
        _ = Stage!.Run(() => KnownShows.Save(Session));
    }

    /// <summary>Closes with what the person is asked.</summary>
    async Task<bool> IScreen.Ask(string text, int price)
    {
        var question = new Confirm(text);
        using var closed = Table.Person.Question?.Closed.Register(question.Withdraw);
        return await question.Show(this);
    }

    /// <summary>The highest formation that the player may use.</summary>
    protected virtual async Task<int> CastleRank()
    {
        var ranks = Session.Services.UgAbilityRank;
        if (ranks.ugAbilityRank == null) await ranks.Get();
        return ranks.castle?.rank ?? 0;
    }

    protected virtual Task<BattleSettings> Prepare(ICommander person) => new BattlePreparation(Session, _report = new(Session)).Prepare(person);

    protected virtual IBattleView View(IBattleView director) => director;

    /// <summary>A person who doesn't come is no reason to leave for the title.</summary>
    private async Task<BattleSettings> Meet(ICommander person)
    {
        try
        {
            return await Prepare(person);
        }
        catch (Service.WebFailure failure) when (Session.Handover.Battle.IsOnline || failure.IsRefusal)
        {
            throw new SceneFailure("対戦相手との通信に失敗しました", Session.Handover.Battle.Origin, failure);
        }
    }

    /// <summary>The rules may still have to find out how: where one leader falls, the other may fall, too.</summary>
    private bool IsDecided => Table.Battle.Outcome.IsFinished || Table.Battle.Sides.Any(side => side.Taisyo is { IsDead: true });

    /// <summary>Gives the name of the screen that follows.</summary>
    protected virtual Task<string> Report(Outcome outcome) => _report!.Send(outcome);

    /// <summary>Every card that may be drawn and every general that may enter has his pictures ready.</summary>
    private async Task Preload(BattleSettings settings)
    {
        var textures = Stage!.Textures;
        BattleSide[] sides = [settings.First, settings.Second];
        var cards = sides.SelectMany(side => side.Cards.Append(side.Taisyo)).DistinctBy(card => card.card_number).ToList();
        foreach (var card in cards)
            if (new CardInfoItems(card).FrameSprite is { } frame) Stage.Pictures[frame].Want();
        await Task.WhenAll(sides.Select(side => side.Taisyo.GetViewerTexture(textures))
            .Concat(cards.Select(card => card.GetSprite(textures)))
            .Concat(cards.Where(card => card.type == Config.CardType.BUSYO).SelectMany(card => new[] { card.GetFanTexture(textures), card.GetIconSprite(textures) }))
            .Select(coming => Stage.Run(() => coming)));
    }

    private async Task Play()
    {
        try
        {
            var outcome = await new BattleFlow(Table.Battle).Play();
            Scenes.ChangeScene(await this.Await(Report(outcome)));
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Session.Log.Error("Battle", error);
            Session.Handover.IsBootError = true; // the next boot tells what the server hasn't taken
            await Scenes.ShowError(error is not Service.WebFailure ? "対戦を続けられませんでした。\nタイトル画面に戻ります。\n"
                : Session.Handover.Battle.IsOnline ? ErrorText.NETWORK_CONNECT
                : ErrorText.NETWORK_CONNECT + "戦いの結果は、あとで届きます。\n");
        }
    }
}
