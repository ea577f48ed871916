/*
 * Gathers the sheets of the other classes into one list, in the order written here.
 */
namespace Art.Sheets;

/// <summary>The sheets that ship with the game itself.</summary>
static class BuiltIn
{
    /// <summary>
    /// Each read runs every Make again and builds a new list, so a caller that needs it repeatedly
    /// should keep the result.
    /// </summary>
    public static IReadOnlyList<Sheet> Sheets =>
    [
        UiSheet.Make(), .. Backgrounds.Make(), .. CardSheets.Make(),
        .. MenuParts.Make(), EntrySigns.Make(), PackSheet.Make(), MainMenuSheet.Make(), .. MenuSheets.Make(), .. Territory.Make(), .. DeckSheets.Make(),
        .. AccountSheets.Make(), PageSheet.Make(), .. VersusSheets.Make(), FriendSheet.Make(),
        StorySheet.Make(), .. WideSheets.Make(),
        .. BattleSheets.Make(), .. EffectSheets.Make(), .. CombatSheets.Make(), .. BlowSheets.Make(), .. MomentSheets.Make(),
    ];
}
