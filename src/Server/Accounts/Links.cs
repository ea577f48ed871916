using System.Security.Cryptography;
using Dapper;
using Microsoft.Data.Sqlite;
using Server.Storage;

namespace Server.Accounts;

/// <summary>The outside logins that accounts are linked to. Where the real services are out of reach, the server's own login page stands for them.</summary>
internal sealed class Links(Database database, TimeProvider time)
{
    public static readonly TimeSpan TimeToLogIn = TimeSpan.FromMinutes(10);
    public static readonly string[] Services = ["twitter", "facebook"];

    private const int Rounds = 100_000;

    // Working out a password keeps a core busy, so one does for all who try.
    private readonly SemaphoreSlim _turn = new(1);

    public static List<string> Of(SqliteConnection db, Player player) =>
        db.Query<string>("SELECT service FROM link WHERE player_id = @Id", player).AsList();

    /// <summary>Whether a visit with this token is still awaited.</summary>
    public bool Knows(string token) => database.Transact(db => Visit(db, token) is not null);

    /// <summary>Links the account that the token was given to; fails when the login is another account's.</summary>
    public async Task<bool> Link(string token, string service, string login, string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        var hash = await InTurn(() => Hash(password, salt));
        return database.Transact(db =>
        {
            if (Visit(db, token)?.PlayerId is not { } player) return false;
            var owner = db.ExecuteScalar<long?>("SELECT player_id FROM link WHERE service = @service AND login = @login", new { service, login });
            if (owner is not null && owner != player) return false;
            db.Execute("INSERT OR REPLACE INTO link VALUES (@service, @login, @player, @salt, @hash)", new { service, login, player, salt, hash });
            return true;
        });
    }

    /// <summary>Opens the account of this login to the device that the token was given to. Each wrong try costs two of the visit's ten minutes.</summary>
    public Task<bool> Fetch(string token, string service, string login, string password) => InTurn(() =>
    {
        if (!Knows(token)) return false;
        var link = database.Transact(db => db.QueryFirstOrDefault<LinkRow>("SELECT * FROM link WHERE service = @service AND login = @login", new { service, login }));
        var isRight = link is not null && CryptographicOperations.FixedTimeEquals(link.Password, Hash(password, link.Salt));
        database.Transact(db => isRight
            ? db.Execute("UPDATE transfer SET found_id = @PlayerId WHERE token = @token", new { link!.PlayerId, token })
            : db.Execute("UPDATE transfer SET created = datetime(created, '-2 minutes') WHERE token = @token", new { token }));
        return isRight;
    });

    private async Task<T> InTurn<T>(Func<T> work)
    {
        await _turn.WaitAsync();
        try
        {
            return work();
        }
        finally
        {
            _turn.Release();
        }
    }

    private VisitRow? Visit(SqliteConnection db, string token) => db.QueryFirstOrDefault<VisitRow>(
        "SELECT token, player_id FROM transfer WHERE token = @token AND created >= @old", new { token, old = time.GetLocalNow().DateTime - TimeToLogIn });

    private static byte[] Hash(string password, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, 32);

    private sealed record VisitRow(string Token, long? PlayerId);

    private sealed class LinkRow
    {
        public long PlayerId { get; init; }
        public byte[] Salt { get; init; } = [];
        public byte[] Password { get; init; } = [];
    }
}
