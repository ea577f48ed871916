using Kiban;
using Model;

namespace Shots;

/// <summary>A player of this machine's real server, which has to run. He gets an account and all pictures if he has none yet.</summary>
internal static class Player
{
    [Demo]
    internal static Task Play(App app) => Enter(app, SceneName.MAIN_MENU);

    /// <summary>One who has never won a lesson.</summary>
    [Demo]
    internal static async Task PlayAnew(App app)
    {
        await app.Session.Services.SaveData.Abandon();
        await Enter(app, SceneName.MAIN_MENU, lessons: 1);
    }

    /// <summary>One who has only just come.</summary>
    [Demo]
    internal static async Task Newcomer(App app)
    {
        await app.Session.Services.SaveData.Abandon();
        await new Boot(app.Session).Run();
        app.Scenes.ChangeScene(SceneName.CREATE_USER);
    }

    /// <summary>A battle for the first opponent's land, booked by the server.</summary>
    [Demo]
    internal static Task Invade(App app) => Enter(app, SceneName.BATTLE, prepare: MeetFirstOpponent);

    /// <summary>A battle against whoever else runs this demo now.</summary>
    [Demo]
    internal static Task Meet(App app) => Enter(app, SceneName.BATTLE, prepare: async session => await FindOpponent(session, (await session.Services.MgStage.All())[3]));

    internal static async Task FindOpponent(Session session, MgStage? stage = null)
    {
        var me = BattlePlayerInfo.Of(session.Services.SaveData.Account);
        await session.Mqtt.Publish(MqttTopic.Matching, MqttTopic.MatchingAdd, JsonHelper.ToJson(new MatchingPublish { id = me.Id, deckNumber = 1, rankType = 1 }), retain: false);
        var found = JsonHelper.FromJson<MatchingResult>(await session.Mqtt.Receive(MqttTopic.Matching, me.Id));
        session.Handover.Battle = new(me, new(found.id, "好敵手"), stage) { Token = found.matchingId, IsHost = found.host };
    }

    /// <summary>Leaves for the battle what the choice of the first opponent leaves.</summary>
    internal static async Task MeetFirstOpponent(Session session)
    {
        var services = session.Services;
        var account = services.SaveData.Account;
        var opponent = (await services.Matching.Invasion(account.id))[0];
        session.Handover.Battle = new(
            BattlePlayerInfo.Of(account),
            new(opponent.ug_root.id, opponent.up_root.name, opponent.ug_root.ug_deck?.number ?? 1),
            await services.MgStage.GetRandom());
    }

    internal static async Task Enter(App app, string scene, int lessons = 2, Func<Session, Task>? prepare = null)
    {
        var session = app.Session;
        await new Boot(session).Run();
        if (session.Handover.IsBootError) throw new InvalidOperationException("The server doesn't answer.");
        if (session.Handover.CreateUser)
        {
            await session.Services.SaveData.Create("風間小太郎", Config.COLOR_RED, "");
            await session.Services.UgCard.All();
            await session.Services.SaveData.SetPhase(lessons);
        }
        if (await session.Archives.GetDownloadSize() > 0) Console.WriteLine("Fetching all pictures ...");
        await session.Archives.InstallResources();
        await session.Services.UgAbilityRank.Get();
        if (prepare != null) await prepare(session);
        app.Scenes.ChangeScene(scene);
    }
}
