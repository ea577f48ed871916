using Screens.Decks;

namespace Screens.Title;

/// <summary>With what a player begins.</summary>
/// <param name="Color">That of his first deck's cards.</param>
public sealed record NewPlayer(string Name, string Color, string Device);

/// <summary>How a new player is received.</summary>
public interface IGreeting
{
    /// <summary>Where he goes from here.</summary>
    string Next { get; }

    /// <param name="fetchPictures">Starts what goes on beside the greeting.</param>
    Task<NewPlayer> Greet(Func<Task> fetchPictures);
}

/// <summary>What the greeting by terms and name shows.</summary>
public interface IFirstWords : IEntrance
{
    /// <summary>Ends when the player has agreed to the terms.</summary>
    Task Agree();

    /// <summary>Ends with what the player has written as his name. It may be asked again.</summary>
    Task<string> AskName();
}

/// <summary>Terms, then a name. All begin with blue cards.</summary>
public sealed class FirstWords(IFirstWords screen) : IGreeting
{
    public string Next => SceneName.MAIN_MENU;

    public async Task<NewPlayer> Greet(Func<Task> fetchPictures)
    {
        await screen.Agree();
        screen.Sound.PlaySE(Config.SE.OK);
        await fetchPictures();
        var name = await Name();
        screen.Wait($"{name}殿、よき名にございます。\n支度が整うまで、いましばらく。");
        return new(name, Config.COLOR_BLUE, "sp");
    }

    private async Task<string> Name()
    {
        while (true)
        {
            var name = GivenName.Of(await screen.AskName());
            screen.Sound.PlaySE(name == null ? Config.SE.BEEP : Config.SE.OK);
            if (name != null) return name;
        }
    }
}

/// <summary>One choice among five camps. The name can be changed later.</summary>
/// <param name="choose">Ends with the player's choice; it begins at the given one.</param>
public sealed class FirstCamp(IScreen screen, Func<Clan, Task<Clan>> choose) : IGreeting
{
    public string Next => SceneName.MOVIE;

    public async Task<NewPlayer> Greet(Func<Task> fetchPictures)
    {
        await fetchPictures();
        var clan = Clan.All[0];
        do clan = await choose(clan);
        while (!await screen.Ask("この陣営で開始してもよろしいですか？"));
        return new(SaveDataManager.NickName, clan.Color, Environment.MachineName);
    }
}
