using System.Net;
using Kiban;
using Model;

namespace Service;

/// <summary>The player: account, login, and the files that outlive a game.</summary>
public sealed class SaveData(Session session)
{
    private const string UserCopy = Config.USER_FILE + ".copy";
    private const string Old = "old";

    /// <summary>The message of a failure that is no fault: nothing was linked to the login.</summary>
    public const string MissingId = "missing id";

    private Http Http => session.Services.Http;

    /// <summary>The account as the server last told it. Every refresh brings a new object.</summary>
    public UpRoot? User { get; private set; }

    /// <summary>The account where there must be one: past the title every screen has it.</summary>
    public UpRoot Account => User ?? throw new InvalidOperationException("There is no account yet.");

    /// <summary>The login, never kept in a file: every start logs in again.</summary>
    public string AuthToken
    {
        get;
        private set
        {
            field = value;
            session.LoggedIn();
        }
    } = "";

    public TutorialPhase TutorialParam { get; private set; } = new();

    public Setting SettingParam { get; private set; } = new();

    public int Point => User is { } user ? user.purchase_point + user.free_point : 0;

    /// <summary>The ID shown to the player; empty until the server has told it.</summary>
    public string UserID => User?.up_root_ex?.user_id ?? "";

    /// <summary>The first lesson has not been finished.</summary>
    public bool IsTutorial => TutorialParam.phase < 2;

    public async Task<UpRoot> Create(string name, string mgCardColorId, string deviceId) =>
        await Enter(await Http.Post<UpRoot>($"up_root/init/", ("name", name), ("mg_card_color_id", mgCardColorId), ("device_id", deviceId), ("iss", "")));

    public async Task Login()
    {
        if (User is null) return;
        try
        {
            AuthToken = await LogIn(User);
        }
        catch (WebFailure failure) when (IsUnknown(failure))
        {
            if (!await EnterKnown(User)) throw;
        }
    }

    /// <summary>
    /// Looks for an account of this player that the server does know. Who plays now at home, now at a friend's server, has one at each;
    /// and one changed digit in a file is enough to lose an account.
    /// </summary>
    private async Task<bool> EnterKnown(UpRoot unknown)
    {
        foreach (var known in (UpRoot?[])[await Read<UpRoot>(UserCopy), .. (await OldAccounts()).Select(old => old.Account)])
        {
            if (known is null || known.id == unknown.id || !await Knows(known)) continue;
            await KeepOld(unknown);
            await Enter(known);
            TutorialParam = new(); // the server knows which lessons this one has won
            await SaveTutorial();
            return true;
        }
        return false;
    }

    /// <summary>Another account takes its place here, but another server may know it.</summary>
    private async Task KeepOld(UpRoot account)
    {
        if (!(await OldAccounts()).Exists(old => old.Account.id == account.id)) await session.Files.KeepAside(Config.USER_FILE, Old);
    }

    /// <summary>The latest first.</summary>
    private async Task<List<(string File, UpRoot Account)>> OldAccounts()
    {
        var old = new List<(string, UpRoot)>();
        foreach (var file in (await session.Files.KeptAside(Config.USER_FILE, Old)).Reverse())
            if (await Read<UpRoot>(file) is { } account) old.Add((file, account));
        return old;
    }

    private async Task<bool> Knows(UpRoot account)
    {
        try
        {
            AuthToken = await LogIn(account);
            return true;
        }
        catch (WebFailure failure) when (IsUnknown(failure))
        {
            return false;
        }
    }

    /// <summary>Whether a login failed because the server knows no such account.</summary>
    public static bool IsUnknown(WebFailure login) => login.Status is HttpStatusCode.NotFound or HttpStatusCode.BadRequest;

    public Task<UpRoot> UpdateUser() => UpdateUser(Account.id);

    public async Task<UpRoot> UpdateUser(string id) => await Keep(await Http.Post<UpRoot>($"up_root/get_mobile/", ("id", id)));

    public async Task PutUser(string name)
    {
        var user = Account;
        await Http.Post($"up_root/update/", ("id", user.id), ("name", name));
        user.name = name;
    }

    public Task PutFavorite(string cardNumber) => Http.Post($"up_root/favorite/", ("id", Account.ug_root_id), ("favorite", cardNumber));

    public Task UpdateTutorial(int status) => Http.Post($"up_root/update_tutorial/", ("id", Account.id), ("status", status));

    /// <summary>Where and with what to link this account to another service.</summary>
    public Task<InheritToken> InheritToken() => Http.Post<InheritToken>($"inherit/token/", ("id", UserID));

    /// <summary>Takes over the account that was linked on another device.</summary>
    public async Task InheritSP(string token)
    {
        var user = await Http.PostOrNothing<UpRoot>($"inherit/inherit/", ("token", token)) ?? throw new WebFailure(MissingId);
        var isOther = user.id != User?.id;
        if (isOther) await MakeRoom(user);
        await Enter(user);
        // Lessons that were won with another account don't count for this one.
        if (isOther) TutorialParam = new();
        await SetPhase(user.up_root_ex?.tutorial ?? 0);
        await session.Services.UgCard.All();
    }

    /// <summary>The account that is fetched takes the place of the player's others at this server; what he has at another one stays his.</summary>
    private async Task MakeRoom(UpRoot fetched)
    {
        var mine = User ?? await UserLoad(); // the start may have failed
        var isKnown = AuthToken != "" && !session.Handover.IsAccountUnknown;
        string[] here = mine is not null && isKnown ? [fetched.ug_root_id, mine.ug_root_id] : [fetched.ug_root_id];
        foreach (var (file, account) in await OldAccounts())
            if (here.Contains(account.ug_root_id)) await TrySave(file, fetched);
        if (mine is not null && !here.Contains(mine.ug_root_id)) await KeepOld(mine);
    }

    public async Task ReleaseInherit(InheritType type)
    {
        await Http.Post($"inherit/release/{(type == InheritType.TWITTER ? "twitter" : "facebook")}/", ("id", Account.id));
        await UpdateUser();
    }

    /// <summary>Reads the account's file; null when there is no usable one. A damaged file is kept aside.</summary>
    public async Task<UpRoot?> UserLoad()
    {
        // Who has made room for a new account, and then begun none, still has the old one.
        var kept = await Read<UpRoot>(Config.USER_FILE) ?? await Read<UpRoot>(UserCopy) ?? (await OldAccounts()).FirstOrDefault().Account;
        User = kept ?? User;
        return kept;
    }

    /// <summary>Makes room for a new account when the server does not know this one any more. Its file stays, under another name.</summary>
    public async Task Abandon()
    {
        await session.Files.KeepAside(Config.USER_FILE, Old);
        await session.Files.KeepAside(UserCopy, Old);
        await session.Files.KeepAside(Config.TUTORIAL_FILE, Old);
        (User, AuthToken, TutorialParam) = (null, "", new());
        session.Handover.IsAccountUnknown = false;
        session.Handover.CreateUser = true;
    }

    public async Task LoadSetting() => SettingParam = await ReadOr(Config.SETTING_FILE, SettingParam);

    public Task SaveSetting() => TrySave(Config.SETTING_FILE, SettingParam);

    public async Task LoadTutorial() => TutorialParam = await ReadOr(Config.TUTORIAL_FILE, TutorialParam);

    /// <summary>Opens lessons; what is open stays open.</summary>
    public Task SetPhase(int value)
    {
        if (value > TutorialParam.phase)
        {
            TutorialParam.phase = value;
            if (User is not null) _ = TellLessons();
        }
        return SaveTutorial();
    }

    /// <summary>Opens the lesson after the one that was won. The fifth counts only with the last one, which follows it at once.</summary>
    public Task WinLesson(int lesson) => lesson == 5 ? Task.CompletedTask : SetPhase(Math.Min(lesson + 1, 6));

    /// <summary>Lessons that are open here or at the server are open at both: each may have missed what the other knows.</summary>
    public async Task MatchLessons()
    {
        var known = Account.up_root_ex?.tutorial ?? 0;
        if (known < TutorialParam.phase) await TellLessons();
        else if (known > TutorialParam.phase) await SetPhase(known);
    }

    public Task UpdateFirstOpen()
    {
        TutorialParam.firstOpen = true;
        return SaveTutorial();
    }

    /// <summary>Tells the server how many lessons are open.</summary>
    public async Task TellLessons()
    {
        try
        {
            await UpdateTutorial(TutorialParam.phase);
        }
        catch (WebFailure)
        {
            // The lessons stay open here; the server hears of them with the next one, or at the next start.
        }
    }

    private Task SaveTutorial() => TrySave(Config.TUTORIAL_FILE, TutorialParam);

    private Task<string> LogIn(UpRoot user) => Http.Post($"up_root/login_mobile/", ("id", user.id));

    /// <summary>Begins with another account. One that this device can't keep would be lost with the end of the game.</summary>
    private async Task<UpRoot> Enter(UpRoot user)
    {
        var bytes = IndexedRecord.Serialize(Checked(user));
        try
        {
            await session.Files.Save(Config.USER_FILE, bytes);
            await session.Files.Save(UserCopy, bytes);
        }
        catch (Exception error) when (IsFileFault(error))
        {
            throw new WebFailure("The account can't be kept on this device.", cause: error);
        }
        (User, AuthToken) = (user, user.up_root_ex?.token ?? AuthToken);
        (session.Handover.CreateUser, session.Handover.IsAccountUnknown) = (false, false);
        session.Services.UgCard.Clear();
        return user;
    }

    private async Task<UpRoot> Keep(UpRoot user)
    {
        User = Checked(user);
        await TrySave(Config.USER_FILE, user);
        return user;
    }

    private static UpRoot Checked(UpRoot user) => user.id != "" ? user : throw new WebFailure("The reply holds no account.");

    /// <summary>For what the server knows as well, or the game can do without: a full disk stops nobody.</summary>
    internal async Task TrySave<T>(string file, T record) where T : class
    {
        try
        {
            await session.Files.Save(file, IndexedRecord.Serialize(record));
        }
        catch (Exception error) when (IsFileFault(error))
        {
            session.Log.Error(file, error);
        }
    }

    private static bool IsFileFault(Exception error) => error is IOException or UnauthorizedAccessException;

    /// <summary>Null when there is no such file, or a damaged one, which is kept aside.</summary>
    private async Task<T?> Read<T>(string file) where T : class
    {
        try
        {
            return await session.Files.Load(file) is { Length: > 0 } bytes ? IndexedRecord.Deserialize<T>(bytes) : null;
        }
        catch (InvalidDataException damage)
        {
            session.Log.Error(file, damage);
            await session.Files.KeepAside(file, "bad");
            return null;
        }
    }

    /// <summary>For files the game can do without: whatever is wrong with one, it goes on with what it has.</summary>
    internal async Task<T> ReadOr<T>(string file, T otherwise) where T : class
    {
        try
        {
            return await Read<T>(file) ?? otherwise;
        }
        catch (Exception error) when (IsFileFault(error))
        {
            session.Log.Error(file, error);
            return otherwise;
        }
    }
}

/// <summary>The service that an account is linked to.</summary>
public enum InheritType { TWITTER, FACEBOOK }

/// <summary>How loud music, effects and voices are, from 0 to 1.</summary>
public sealed class Setting
{
    [Index(0)] public float bgm { get; set; } = 0.3f;
    [Index(1)] public float se { get; set; } = 0.5f;
    [Index(2)] public float voice { get; set; } = 0.5f;
}

/// <summary>How far the player is with the lessons.</summary>
public sealed class TutorialPhase
{
    [Index(0)] public int phase { get; set; } = 1; // lessons open, 1 to 6
    [Index(1)] public bool firstOpen { get; set; } // the guidance for the first visit has been shown
}
