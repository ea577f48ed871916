using Kiban;
using Service.Calls;

namespace Service;

/// <summary>All that the game's server can be asked, with what has been answered and is kept for the rest of the game.</summary>
public sealed class Services(Session session) : IDisposable
{
    public Http Http { get; } = new(session);
    public Mqtt Mqtt { get; } = new(session);

    public StoreListener Store { get; } = new(session);

    // The player
    public SaveData SaveData { get; } = new(session);
    public UgCard UgCard { get; } = new(session);
    public UgDeck UgDeck { get; } = new(session);
    public UgAbilityRank UgAbilityRank { get; } = new(session);
    public UgMission UgMission { get; } = new(session);
    public UgPack UgPack { get; } = new(session);
    public UgCampaign UgCampaign { get; } = new(session);

    // The game as its makers describe it
    public MgCard MgCard { get; } = new(session);
    public MgStage MgStage { get; } = new(session);
    public MgClass MgClass { get; } = new(session);
    public MgAbilityRank MgAbilityRank { get; } = new(session);
    public MgAdjust MgAdjust { get; } = new(session);
    public MgWeatherRatio MgWeatherRatio { get; } = new(session);
    public MgScenario MgScenario { get; } = new(session);
    public MgPack MgPack { get; } = new(session);
    public MgCampaign MgCampaign { get; } = new(session);

    // Others
    public UpFriend UpFriend { get; } = new(session);
    public Matching Matching { get; } = new(session);
    public MpInfo MpInfo { get; } = new(session);

    public void Dispose() => Http.Dispose();
}
