using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Server.Matching;

/// <summary>A player looks for an opponent.</summary>
internal sealed record Search(int deckNumber, int rankType);

/// <summary>What a player is told of the opponent.</summary>
internal sealed record Found(string id, int deckNumber, string matchingId, string map, bool host, string name, string general, int rank);

/// <summary>What counts of a game's <see cref="Model.OnlineResult"/>. All of it must be there: who says nothing has not won.</summary>
internal sealed record Report(string token, bool draw, bool lose);

[JsonSourceGenerationOptions(RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(Search))]
[JsonSerializable(typeof(Found))]
[JsonSerializable(typeof(Report))]
[JsonSerializable(typeof(Match))]
[JsonSerializable(typeof(Seeker))]
[JsonSerializable(typeof(Appointment))]
internal sealed partial class MatchJson : JsonSerializerContext
{
    /// <summary>Nothing when the text makes no sense.</summary>
    public static T? Read<T>(byte[] text, JsonTypeInfo<T> form) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize(text, form);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
