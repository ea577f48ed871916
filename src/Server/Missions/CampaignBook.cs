using Dapper;
using Microsoft.Data.Sqlite;
using Model;
using Server.Accounts;
using Server.Master;
using static Kiban.Config;

namespace Server.Missions;

/// <summary>Event points, and how often each stage of an event was won and lost.</summary>
internal static class CampaignBook
{
    /// <summary>The player's points in the event that is on; 0 without one.</summary>
    public static int Point(SqliteConnection db, MasterData master, Player player) =>
        master.Campaign is { } campaign ? Find(db, player, campaign.id)?.point ?? 0 : 0;

    public static UgCampaign? Find(SqliteConnection db, Player player, string campaign) => db.QueryFirstOrDefault<UgCampaign>("""
        SELECT mg_campaign_id AS id, created, created AS modified, ug_root_id, mg_campaign_id, point
        FROM campaign WHERE ug_root_id = @player AND mg_campaign_id = @campaign
        """, new { player = player.Id, campaign });

    /// <summary>Every stage has its row, with counts of 0 at first: the game opens a stage when the one before it has a win.</summary>
    public static List<UgCampaignProgress> Stages(SqliteConnection db, MasterData master, Player player, string campaign)
    {
        var played = db.Query<UgCampaignProgress>(
            "SELECT * FROM campaign_progress WHERE ug_root_id = @player AND mg_campaign_id = @campaign", new { player = player.Id, campaign })
            .ToDictionary(stage => stage.mg_campaign_progress_id);
        return
        [
            .. master.CampaignStages.Select(stage => stage.mg_campaign_progress_id).Distinct()
                .Select(id => played.GetValueOrDefault(id) ?? new UgCampaignProgress { mg_campaign_progress_id = id })
                .Select(stage =>
                {
                    (stage.id, stage.ug_root_id, stage.mg_campaign_id) = (stage.mg_campaign_progress_id, player.Id.Text(), campaign);
                    return stage;
                }),
        ];
    }

    /// <summary>Whether the player may fight this opponent on this stage: a story goes on only after a victory.</summary>
    public static bool IsOpen(SqliteConnection db, MasterData master, Player player, string stage, long enemy)
    {
        var index = master.CampaignStages.FindIndex(row => row.mg_campaign_progress_id == stage && row.ug_root.id == enemy.Text());
        return index >= 0
            && (index == 0 || master.Campaign?.match_type != (int)CampaignType.STORY
                || Stages(db, master, player, master.Campaign.id)[index - 1].win_count > 0);
    }

    public static void Join(SqliteConnection db, Player player, string campaign, DateTime now) =>
        db.Execute("INSERT OR IGNORE INTO campaign VALUES (@player, @campaign, @now, 0)", new { player = player.Id, campaign, now });

    public static void Count(SqliteConnection db, Player player, MgCampaign campaign, string stage, BattleResult result, DateTime now)
    {
        var point = result switch
        {
            BattleResult.WIN => campaign.win_point,
            BattleResult.DRAW => campaign.draw_point,
            _ => campaign.lose_point,
        };
        Join(db, player, campaign.id, now);
        db.Execute("UPDATE campaign SET point = max(0, point + @point) WHERE ug_root_id = @player AND mg_campaign_id = @id", new { point, player = player.Id, campaign.id });
        db.Execute("""
            INSERT INTO campaign_progress VALUES (@player, @id, @stage, @win, @lose, @draw)
            ON CONFLICT DO UPDATE SET win_count = win_count + @win, lose_count = lose_count + @lose, draw_count = draw_count + @draw
            """, new
        {
            player = player.Id,
            campaign.id,
            stage,
            win = result == BattleResult.WIN,
            lose = result == BattleResult.LOSE,
            draw = result == BattleResult.DRAW,
        });
    }
}
