/*
 * Puts one scripted player before a FriendRoom, so that several of them can meet in a test on a
 * shared loop and post. The constructor prepares his own server, Enter logs him in and opens the
 * room, and Leave closes it and brings up hidden failures. In between the room calls the
 * IFriendScreen methods, which note what they are told and answer through Say, Answer and Pick.
 */
using Core.Tests;
using Model;
using Screens.Friends;
using Screens.Versus;

namespace Client.Tests.Screens;

/// <summary>A player before the screen of friends, in a world of several.</summary>
internal sealed class FriendPlayer : FakeScreen, IFriendScreen
{
    private readonly string _id;
    private readonly List<Task> _started = [];

    /// <summary>
    /// Calendar and loop get the same clock, so the age of a request grows with the waits of the
    /// test.
    /// </summary>
    public FriendPlayer(MainLoop loop, IPost post, string id, string name, MailStyle style) : base(calendar: new LoopTime(loop), loop: loop)
    {
        _id = id;
        Room = new(this, post, style);
        // The account is the common one with id and name replaced, which makes this player a
        // different person to his server.
        Server["app/up_root/init/"] = FakeServer.Account.Replace("\"root\"", $"\"{id}\"", StringComparison.Ordinal).Replace("信長", name, StringComparison.Ordinal);
        Server["app/mg_class/all"] = """[{"id":"c","name":"初陣","battle_type":1,"class_number":1}]""";
        Server["app/mg_stage/all"] = """[{"id":"3","online":true},{"id":"4"}]""";
        Server["app/mg_ability_rank/all"] = "[]";
        // Two decks, numbered 2 and 5, so that a number tells which one was taken and can't be
        // mistaken for a position.
        Server[$"app/ug_deck/get/{id}"] = JsonHelper.ToJson(new[] { 2, 5 }.Select(number => new UgDeck { number = number, mg_card_ids = "[]", mg_card_id_general = $"GU-0{number}" }).ToList());
        Server["app/up_friend/favorite/"] = "";
        SetFriends([]);
    }

    public FriendRoom Room { get; }

    /// <summary>What the player says about a friend; by default he says yes at once.</summary>
    public Func<FriendQuestion, Task<FriendAnswer>> Say { get; set; } = question => question.Type == AnswerType.NONE ? new TaskCompletionSource<FriendAnswer>().Task : Task.FromResult(FriendAnswer.YES);

    /// <summary>What he does about the decks; by default he takes the first one.</summary>
    public Action<DeckSelect> Pick { get; set; } = decks => decks.Begun += decks.Decide;

    /// <summary>
    /// The name is read from the account, so Enter must have run. The style isn't part of it:
    /// players with the same id look alike here.
    /// </summary>
    public FriendData AsFriend => new() { ug_root_id = _id, name = Session.Services.SaveData.Account.name, online_status = Config.OnlineStatus.ONLINE };

    /// <summary>What he has been told at last, or where he has gone.</summary>
    public string End => Went.LastOrDefault() ?? Told.LastOrDefault() ?? "";

    /// <summary>
    /// Changes only what the server will reply. The room notices when it next fetches the list.
    /// </summary>
    public void SetFriends(List<FriendData> friends) => Server[$"app/up_friend/list/{_id}"] = JsonHelper.ToJson(friends);

    public async Task Enter()
    {
        // The names are left empty because the account comes from the server's reply prepared
        // above.
        await Session.Services.SaveData.Create("", "", "");
        await Session.Services.MgCard.All();
        await Room.Load();
        Room.Open();
    }

    public async Task<FriendAnswer> Ask(FriendQuestion question, CancellationToken over = default)
    {
        Asked.Add(question.Friend.name + question.Text);
        var withdrawn = new TaskCompletionSource<FriendAnswer>();
        // When the room withdraws the question, it ends as CLOSE instead of an exception, even if
        // Say never answers.
        using var end = over.Register(() => withdrawn.TrySetResult(FriendAnswer.CLOSE));
        // The first await gives the task that finished first, the second its answer or its
        // failure.
        return await await Task.WhenAny(Say(question), withdrawn.Task);
    }

    /// <summary>
    /// A plain text goes to the Ask of FakeScreen and so to Answer, not to Say. Unlike above,
    /// withdrawing it throws a cancellation.
    /// </summary>
    public Task<bool> AskAside(string question, CancellationToken over) => Ask(question).WaitAsync(over);

    public Task TellAside(string message, CancellationToken over) => Tell(message);

    /// <summary>
    /// Pick is called as soon as the decks are shown; what is to happen once the choice has begun
    /// must be hung on Begun.
    /// </summary>
    public void Show(DeckSelect decks, CancellationToken over) => Pick(decks);

    public Task Meet(Contender enemy, Contender player)
    {
        Told.Add($"{enemy.Name} {player.Name}");
        return Task.CompletedTask;
    }

    /// <summary>
    /// The work runs up to its first wait right here. Its task is kept, since nobody else would see
    /// it fail.
    /// </summary>
    public void Start(Func<Task> work) => _started.Add(work());

    /// <summary>What failed beside the test fails the test.</summary>
    public async Task Leave()
    {
        // The battle is closed first. Awaiting a failed task then throws its exception into the
        // test, while tasks still running are left alone.
        Room.Battle.Dispose();
        foreach (var task in _started.Where(task => task.IsFaulted)) await task;
    }

    private sealed class LoopTime(MainLoop loop) : TimeProvider
    {
        /// <summary>
        /// A fixed date plus the loop's time, so results don't depend on the day the tests are run.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2026, 5, 10, 3, 0, 0, TimeSpan.Zero) + loop.Now;
    }
}
