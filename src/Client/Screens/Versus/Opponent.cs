using Model;

namespace Screens.Versus;

/// <summary>Someone's land and the deck that defends it; the computer plays that.</summary>
/// <param name="Class">The number of the owner's class among invaders; 0 if it isn't known.</param>
public sealed record Opponent(InvasionResult Row, MgCard? General, int Class)
{
    public string Name => Row.up_root.name;
    public int Kokudaka => Row.ug_root.ug_battle_invasion.class_point;
    public int DeckNumber => Row.ug_root.ug_deck?.number ?? 0;

    /// <summary>The lowest class, whoever owns the land. Events bring opponents without a class.</summary>
    public bool IsForBeginners => Class == 1;

    public Contender Contender => new(Name, General, Class > 0 ? Icon.GetInvasionRankBig(Class) : "", $"{Commons.ToCommaNumber(Kokudaka)} 石");

    public static async Task<Opponent> Of(Service.Services services, InvasionResult row)
    {
        var rank = await services.MgClass.Get(row.ug_root.ug_battle_invasion.mg_class_id);
        return new(row, services.MgCard.GetMgCard(row.ug_root.ug_deck?.mg_card_id_general ?? ""), rank?.class_number ?? 0);
    }
}
