/*
 * Lists the types for which System.Text.Json generates its metadata at build time; JsonHelper
 * copies these options and asks them for the type it needs. A type must be listed here or be
 * reachable from a listed one, in exactly the form that is asked for: List<MgCard> does not bring
 * MgCard[] along. Null properties are left out when writing, and a null for a property that isn't
 * nullable fails when reading, except for texts, which TextConverter handles.
 */
using System.Text.Json.Serialization;

namespace Model;

/// <summary>Reads and writes the server's records without looking them up at run time. What the server never sent keeps its default.</summary>
[JsonSourceGenerationOptions(
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    RespectNullableAnnotations = true,
    RespectRequiredConstructorParameters = true,
    Converters = [typeof(TextConverter)])]
[JsonSerializable(typeof(List<MgCard>))]
[JsonSerializable(typeof(List<MgStage>))]
[JsonSerializable(typeof(List<MgClass>))]
[JsonSerializable(typeof(List<MgCardRarity>))]
[JsonSerializable(typeof(List<MgAbilityRank>))]
[JsonSerializable(typeof(List<MgPack>))]
[JsonSerializable(typeof(List<MgWeatherRatio>))]
[JsonSerializable(typeof(List<MgMission>))]
[JsonSerializable(typeof(List<MpInfo>))]
[JsonSerializable(typeof(MgAdjust))]
[JsonSerializable(typeof(MgScenario))]
[JsonSerializable(typeof(List<ScenarioScene>))]
[JsonSerializable(typeof(ScenarioDefine))]
[JsonSerializable(typeof(MgCampaign))]
[JsonSerializable(typeof(UpRoot))]
[JsonSerializable(typeof(UgAbilityRank))]
[JsonSerializable(typeof(UgBattleInvasion))]
[JsonSerializable(typeof(UgBattleOnline))]
[JsonSerializable(typeof(UgCampaign))]
[JsonSerializable(typeof(List<UgCampaignProgress>))]
[JsonSerializable(typeof(List<UgCard>))]
[JsonSerializable(typeof(List<UgDeck>))]
[JsonSerializable(typeof(List<UgMissionLog>))]
[JsonSerializable(typeof(List<UgMissionProgress>))]
[JsonSerializable(typeof(List<FriendData>))]
[JsonSerializable(typeof(List<InvasionResult>))]
[JsonSerializable(typeof(InheritToken))]
[JsonSerializable(typeof(MqttHost))]
[JsonSerializable(typeof(ErrorMessage))]
[JsonSerializable(typeof(MatchingPublish))]
[JsonSerializable(typeof(MatchingResult))]
[JsonSerializable(typeof(OnlineResult))]
[JsonSerializable(typeof(OnlineBattleResponse))]
[JsonSerializable(typeof(ChargeResult))]
[JsonSerializable(typeof(Kiban.AssetInfo))]
[JsonSerializable(typeof(List<Kiban.InstalledInfo>))]
[JsonSerializable(typeof(string[]))]
[JsonSerializable(typeof(int[]))]
public sealed partial class ModelJson : JsonSerializerContext;

/// <summary>A text that the server left out is an empty one.</summary>
internal sealed class TextConverter : JsonConverter<string>
{
    /// <summary>
    /// Without this the serializer would deal with null itself and never call Read for it.
    /// </summary>
    public override bool HandleNull => true;

    /// <summary>
    /// Runs only when the property is present: an explicit null becomes "", even for a nullable
    /// text, while an absent property keeps its initial value.
    /// </summary>
    public override string Read(ref System.Text.Json.Utf8JsonReader reader, Type type, System.Text.Json.JsonSerializerOptions options) =>
        reader.GetString() ?? "";

    /// <summary>
    /// Null properties are dropped before they get here; a null inside a list is written as null.
    /// </summary>
    public override void Write(System.Text.Json.Utf8JsonWriter writer, string value, System.Text.Json.JsonSerializerOptions options) =>
        writer.WriteStringValue(value);
}
