using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using System.Text.Unicode;
using Model;

namespace Kiban;

/// <summary>Records from and to the text of the server. Anything unreadable is a <see cref="JsonException"/>.</summary>
public static class JsonHelper
{
    /// <summary>The server's records with Japanese text written as it is.</summary>
    public static readonly JsonSerializerOptions Options = new(ModelJson.Default.Options)
    {
        Encoder = JavaScriptEncoder.Create(UnicodeRanges.All),
    };

    public static T FromJson<T>(string text) => JsonSerializer.Deserialize(text, Info<T>()) ?? throw new JsonException("The reply is empty.");

    public static T FromJson<T>(ReadOnlySpan<byte> utf8) => JsonSerializer.Deserialize(utf8, Info<T>()) ?? throw new JsonException("The reply is empty.");

    public static T[] FromJsonArray<T>(string text) => FromJson<T[]>(text);

    public static string ToJson<T>(T value) => JsonSerializer.Serialize(value, Info<T>());

    public static string ToJsonArray<T>(IEnumerable<T> items) => ToJson(items.ToArray());

    /// <summary>Does ahead of time what the first reading of a record would have to.</summary>
    public static void Prepare<T>(T example) => FromJson<T>(ToJson(example));

    private static JsonTypeInfo<T> Info<T>() => (JsonTypeInfo<T>)Options.GetTypeInfo(typeof(T));
}
