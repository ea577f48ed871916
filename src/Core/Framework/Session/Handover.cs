using Model;

namespace Kiban;

/// <summary>What one screen leaves for the next. Each value stays as its last writer left it until the game ends.</summary>
public sealed class Handover
{
    // The start of the game
    public bool IsBoot { get; set; } = true; // the boot has not finished
    public bool IsBootError { get; set; } // it has to run again: it failed, the server or the login is gone, or it has a battle's end to tell
    public bool HasNoServer { get; set; } // this machine's server doesn't start
    public bool CreateUser { get; set; } // there is no account in this player's files
    public bool IsAccountUnknown { get; set; } // there is one, but the server has never heard of it
    public bool IsMaintenance { get; set; }
    public bool IsOutdated { get; set; } // the server wants a newer game
    public bool IsLogin { get; set; } // the main menu has been reached

    // The way between screens
    public string PrevSceneName { get; set; } = "";

    public HashSet<string> KnownMissions { get; } = []; // which the player has seen in their list

    // Decks and cards
    public bool CreateDeck { get; set; } // an empty place was chosen, a new deck is to be made
    public bool CreateDeckMovie { get; set; }
    public int EditDeckNumber { get; set; } = 1;
    public Service.SortCondition SortCondition { get; set; } = Service.SortCondition.NAME;
    public int SortOrder { get; set; } // 1: descending

    // The battle and its end
    public NextBattle Battle { get; set; } = new(new(), new());
    public bool IsBattle { get; set; }
    public HashSet<string> KnownShows { get; } = []; // what battles have told the player before
    public Config.BattleResult BattleResult { get; set; }
    public UgBattleInvasion? NextInvasion { get; set; }
    public UgBattleOnline? NextBattleOnline { get; set; }
    public bool IsMatchBooked { get; set; } = true; // the server knew the match and has counted it
}
