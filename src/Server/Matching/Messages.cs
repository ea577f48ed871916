using System.Text.Json.Serialization;
using Model;

namespace Server.Matching;

/// <summary>A player looks for an opponent.</summary>
internal sealed record Search(int deckNumber, int rankType);

/// <summary>What a player is told of the opponent.</summary>
internal sealed record Found(string id, int deckNumber, string matchingId, string map, bool host, string name, string general, int rank);

/// <summary>How a match went, as one side saw it.</summary>
internal sealed record Report(string token, bool draw, bool lose);

/// <summary>How the server counts the match for one side.</summary>
internal sealed record Verdict(bool win, bool lose, bool draw, UgBattleOnline ugBattleOnline);

[JsonSourceGenerationOptions(RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true)]
[JsonSerializable(typeof(Search))]
[JsonSerializable(typeof(Found))]
[JsonSerializable(typeof(Report))]
[JsonSerializable(typeof(Verdict))]
internal sealed partial class MatchJson : JsonSerializerContext;
