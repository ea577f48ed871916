using System.Globalization;
using System.Text.Json;
using Kiban;
using Microsoft.Data.Sqlite;
using Server.Accounts;
using Server.Master;

namespace Server.Calls;

/// <summary>One call of a player's game: who asks, what for, and all that answers it. Whatever it changes counts only when the answer is complete.</summary>
public sealed class Ask(SqliteConnection db, MasterData master, Settings settings, DateTimeOffset now, string token, Func<string, string?> fields)
{
    private Player? _player;

    public SqliteConnection Db => db;

    public MasterData Master => master;

    public Settings Settings => settings;

    /// <summary>The time by which days, events and missions go.</summary>
    public DateTime Now => now.DateTime;

    public DateTime UtcNow => now.UtcDateTime;

    public string Token => token;

    /// <summary>The caller, found by the login token.</summary>
    public Player Player => _player ??= Players.OfSession(db, token) ?? throw Refusal.BadToken();

    /// <summary>Writes what the answer has changed about the caller.</summary>
    public void Keep()
    {
        if (_player is not null) Players.Save(db, _player);
    }

    public bool Has(string name) => !string.IsNullOrEmpty(fields(name));

    public string Text(string name, int longest = 100)
    {
        var text = fields(name) ?? "";
        return text.Length <= longest ? text : throw Refusal.BadField(name);
    }

    public string Name() => GivenName.Of(Text("name")) ?? throw Refusal.BadField("name");

    public long Id(string name) =>
        long.TryParse(fields(name), NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : throw Refusal.BadField(name);

    public int Number(string name, int from, int to) =>
        int.TryParse(fields(name), NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number >= from && number <= to
            ? number
            : throw Refusal.BadField(name);

    public T Choice<T>(string name) where T : struct, Enum
    {
        var choice = (T)(object)Number(name, 0, int.MaxValue);
        return Enum.IsDefined(choice) ? choice : throw Refusal.BadField(name);
    }

    /// <summary>A field that holds the text of a JSON array.</summary>
    public IReadOnlyList<string> List(string name)
    {
        try
        {
            var list = JsonHelper.FromJsonArray<string>(fields(name) ?? "");
            return list.Length <= Config.REQUEST_LIMIT ? list : throw Refusal.BadField(name);
        }
        catch (JsonException)
        {
            throw Refusal.BadField(name);
        }
    }
}
