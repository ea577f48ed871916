using Dapper;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>What the database file looks like. Columns are named like the fields of the records that they fill.</summary>
internal static class Tables
{
    /// <summary>
    /// What has made the tables, in order. A file knows how many of these steps it has been through, and takes the others when it is opened.
    /// So who changes a table adds a step, like "ALTER TABLE player ADD COLUMN … NOT NULL DEFAULT 0", and leaves the old ones as they are.
    /// </summary>
    private static readonly string[] Steps = [Create];

    /// <summary>All columns, by their tables. Players come first: nothing else can be there before them.</summary>
    public static readonly ILookup<string, Column> Columns = Describe();

    private const string Create = """
        CREATE TABLE player (
            id INTEGER PRIMARY KEY,                -- known to opponents and friends
            account_id INTEGER NOT NULL UNIQUE,    -- the key to the account: known to its owner's device alone
            view_id INTEGER NOT NULL UNIQUE,       -- what players tell each other
            session BLOB UNIQUE,                   -- hash of the login token
            created TEXT NOT NULL,
            last_login TEXT NOT NULL,
            last_sign TEXT NOT NULL,               -- when the game last said that the player is there
            online_status INTEGER NOT NULL,
            news_read TEXT NOT NULL,
            name TEXT NOT NULL,
            color_id TEXT NOT NULL,
            favorite TEXT NOT NULL,
            tutorial INTEGER NOT NULL,
            purchase_point INTEGER NOT NULL CHECK (purchase_point >= 0),
            free_point INTEGER NOT NULL CHECK (free_point >= 0),
            city INTEGER NOT NULL,
            village INTEGER NOT NULL,
            castle INTEGER NOT NULL,
            online_class_id TEXT NOT NULL,
            online_win INTEGER NOT NULL,
            online_lose INTEGER NOT NULL,
            online_win_total INTEGER NOT NULL,
            online_lose_total INTEGER NOT NULL,
            online_log TEXT NOT NULL,
            invasion_class_id TEXT NOT NULL,
            invasion_point INTEGER NOT NULL,
            opponents TEXT NOT NULL
        );
        CREATE INDEX player_by_invasion_class ON player (invasion_class_id, id);

        CREATE TABLE ug_card (
            ug_root_id INTEGER NOT NULL REFERENCES player (id),
            id INTEGER NOT NULL,
            mg_card_id TEXT NOT NULL,
            created TEXT NOT NULL,
            PRIMARY KEY (ug_root_id, id)
        ) WITHOUT ROWID;

        CREATE TABLE ug_deck (
            id INTEGER PRIMARY KEY,
            ug_root_id INTEGER NOT NULL REFERENCES player (id),
            number INTEGER NOT NULL,
            name TEXT NOT NULL,
            mg_card_ids TEXT NOT NULL,
            mg_card_id_general TEXT NOT NULL,
            mg_card_color_id TEXT NOT NULL,
            created TEXT NOT NULL,
            modified TEXT NOT NULL,
            UNIQUE (ug_root_id, number)
        );

        CREATE TABLE receipt (
            id TEXT PRIMARY KEY,
            player_id INTEGER NOT NULL REFERENCES player (id),
            koban INTEGER NOT NULL,
            created TEXT NOT NULL
        ) WITHOUT ROWID;

        CREATE TABLE mission_log (
            id INTEGER PRIMARY KEY,
            player_id INTEGER NOT NULL REFERENCES player (id),
            mission_id TEXT NOT NULL,
            date TEXT NOT NULL,
            end_date TEXT NOT NULL,                -- from then on nothing more is counted
            limit_date TEXT NOT NULL,              -- the last day to claim the reward
            progress INTEGER NOT NULL,
            received INTEGER NOT NULL
        );
        CREATE INDEX mission_log_by_player ON mission_log (player_id);

        CREATE TABLE mission_progress (
            player_id INTEGER NOT NULL REFERENCES player (id),
            category_id TEXT NOT NULL,
            date TEXT NOT NULL,
            end_date TEXT NOT NULL,
            online_win INTEGER NOT NULL,
            invasion_win INTEGER NOT NULL,
            PRIMARY KEY (player_id, category_id)
        ) WITHOUT ROWID;

        CREATE TABLE campaign (
            ug_root_id INTEGER NOT NULL REFERENCES player (id),
            mg_campaign_id TEXT NOT NULL,
            created TEXT NOT NULL,
            point INTEGER NOT NULL,
            PRIMARY KEY (ug_root_id, mg_campaign_id)
        ) WITHOUT ROWID;

        CREATE TABLE campaign_progress (
            ug_root_id INTEGER NOT NULL REFERENCES player (id),
            mg_campaign_id TEXT NOT NULL,
            mg_campaign_progress_id TEXT NOT NULL,
            win_count INTEGER NOT NULL,
            lose_count INTEGER NOT NULL,
            draw_count INTEGER NOT NULL,
            PRIMARY KEY (ug_root_id, mg_campaign_id, mg_campaign_progress_id)
        ) WITHOUT ROWID;

        -- One row for each side of a friendship; a request is a row of the asking side alone.
        CREATE TABLE friend (
            player_id INTEGER NOT NULL REFERENCES player (id),
            friend_id INTEGER NOT NULL REFERENCES player (id),
            accepted INTEGER NOT NULL,
            favorite INTEGER NOT NULL,
            PRIMARY KEY (player_id, friend_id)
        ) WITHOUT ROWID;
        CREATE INDEX friend_by_friend ON friend (friend_id, accepted);

        -- An outside login that an account can be fetched with.
        CREATE TABLE link (
            service TEXT NOT NULL,
            login TEXT NOT NULL,
            player_id INTEGER NOT NULL REFERENCES player (id),
            salt BLOB NOT NULL,
            password BLOB NOT NULL,
            PRIMARY KEY (service, login),
            UNIQUE (service, player_id)
        ) WITHOUT ROWID;

        -- A visit to the pages of such a login, on its way from the game to the browser and back.
        CREATE TABLE transfer (
            token TEXT PRIMARY KEY,
            created TEXT NOT NULL,
            player_id INTEGER REFERENCES player (id),  -- who wants to link the account; empty on a new device
            found_id INTEGER REFERENCES player (id)    -- whose account the login has opened
        ) WITHOUT ROWID;
        """;

    public static void Prepare(SqliteConnection db)
    {
        var done = db.ExecuteScalar<int>("PRAGMA user_version");
        if (done == Steps.Length) return;
        if (done > Steps.Length) throw new InvalidDataException($"{db.DataSource} was written by a newer server ({done}).");
        using var transaction = db.BeginTransaction();
        foreach (var step in Steps[done..]) db.Execute(step);
        db.Execute($"PRAGMA user_version = {Steps.Length}");
        transaction.Commit();
    }

    private static ILookup<string, Column> Describe()
    {
        using var db = new SqliteConnection("Data Source=:memory:");
        db.Open();
        Prepare(db);
        return db.Query<Column>("""
            SELECT tables.name AS "table", columns.name, columns.type, columns."notnull" AND columns.dflt_value IS NULL AND columns.name NOT IN (
                SELECT parts.name FROM pragma_index_list(tables.name) AS keys, pragma_index_info(keys.name) AS parts WHERE keys."unique") AS CanBeBlank
            FROM sqlite_schema AS tables, pragma_table_info(tables.name) AS columns
            WHERE tables.type = 'table' ORDER BY tables.rowid, columns.cid
            """).ToLookup(column => column.Table);
    }
}

/// <param name="CanBeBlank">1 for what each row has to have, and yet makes sense without: no key, and nothing with a default.</param>
internal sealed record Column(string Table, string Name, string Type, long CanBeBlank);
