using Screens.Decks;

namespace Screens.Title;

/// <summary>The opening: a land at war, the five who want it, and whose turn it is now. Then the game begins.</summary>
[Scene(SceneName.MOVIE, IsPad = true)]
public sealed class Movie() : Scene(Wide), IKeyTaker
{
    private const double ShotTime = 5, BlendTime = 1, LeastTime = 2;
    private const float Band = 130;

    private static readonly (string Picture, string Words)[] Shots =
    [
        ("adv_mountain", "時は戦国、群雄割拠の世"),
        ("adv_castle_burning", "昨日の味方が、今日の敵となる"),
        ("", "五つの旗が、天下を望んだ"),
        ("adv_camp", "三十枚の札が、軍勢となり"),
        ("adv_battlefield", "五陣を制する者が、天下を制す"),
    ];

    private readonly Node _shots = new();
    private readonly Text _words = new("", 60, Palette.PaleGold) { Face = Face.Brush };
    private bool _isOver;
    private TimeSpan _start;

    public override Task Load()
    {
        _ = Sound.PlayBGM("M16");
        Add(new Box(Width, Height, Palette.Ink));
        Add(_shots);
        Add(new Box(Width, Band, Palette.Ink));
        Add(new Box(Width, Band, Palette.Ink)).At(0, Height - Band);
        Add(_words).Centre(Width / 2, Height - Band / 2);
        _start = Stage!.Now;
        return Show(Shots[0].Picture);
    }

    public override void Shown()
    {
        Start(Scenes.CloseLoading);
        Start(async () =>
        {
            foreach (var (i, (picture, words)) in Shots.Index())
            {
                if (i > 0) await Show(picture);
                _words.Value = words;
                await _words.Faded(0).FadeTo(1, BlendTime);
                await Delay(ShotTime - 2 * BlendTime);
                await _words.FadeTo(0, BlendTime);
            }
            Leave();
        });
        Start(async () =>
        {
            await Delay(LeastTime);
            Guide.Of(this).Keys(new Hint("先へ", Key.A));
        });
    }

    public bool TakeKey(Key key)
    {
        if (key.IsOk && (Stage!.Now - _start).TotalSeconds >= LeastTime) Leave();
        return true;
    }

    private new void Leave()
    {
        if (_isOver) return;
        _isOver = true;
        _ = Sound.StopBGM();
        var isNewPlayer = Session.Handover.CreateDeckMovie;
        Session.Handover.CreateDeckMovie = false;
        Scenes.ChangeScene(isNewPlayer ? SceneName.MAIN_MENU : SceneName.TITLE, delayTime: isNewPlayer ? 1 : 0);
    }

    /// <summary>The next picture comes over the last one and draws slowly nearer.</summary>
    private async Task Show(string picture)
    {
        var shot = new Node { Alpha = 0 }.Sized(Width, Height);
        if (picture == "") await AddLeaders(shot);
        else await shot.Add(new Sprite(Width, Height) { Cover = true }).Show(Stage!.Textures.LoadTexture2D("resources", $"Adventure/{picture}.dds"));
        _shots.Add(shot).Centre(Width / 2, Height / 2);
        _ = shot.ScaleTo(1.08f, ShotTime + BlendTime, Eases.Linear);
        _ = shot.FadeTo(1, BlendTime);
    }

    private Task AddLeaders(Node shot)
    {
        var width = Width / Clan.All.Count;
        return Task.WhenAll(Clan.All.Select(clan => clan.FindWarlord(Session.Services)).OfType<Model.MgCard>().Select((leader, i) =>
            shot.Add(new Sprite(width - 8, Height) { Cover = true }).At(i * width + 4, 0).Show(leader.GetViewerTexture(Stage!.Textures))));
    }
}
