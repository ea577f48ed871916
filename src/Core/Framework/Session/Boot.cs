using Service;

namespace Kiban;

/// <summary>Brings up all that the title screen needs. The title runs it again after an error.</summary>
public sealed class Boot(Session session)
{
    private Handover Handover => session.Handover;

    /// <summary>Never fails: how it went is in the session's IsBootError, CreateUser and IsAccountUnknown.</summary>
    public async Task Run()
    {
        (Handover.IsBoot, Handover.IsBootError, Handover.HasNoServer, Handover.IsAccountUnknown) = (true, false, false, false);
        try
        {
            await Steps();
            session.Log.Write("Boot End");
        }
        catch (Exception error)
        {
            session.Log.Error("Boot", error);
            (Handover.IsBootError, Handover.HasNoServer) = (true, error is IOException);
        }
        finally
        {
            Handover.IsBoot = false;
        }
    }

    private async Task Steps()
    {
        var services = session.Services;
        // The card records take a moment to get ready for reading: it passes while the first requests are under way.
        var card = new Model.MgCard { mg_card_warload1 = new(), mg_card_orderly1 = new(), mg_card_tactics1 = new() };
        _ = Task.Run(() => JsonHelper.Prepare<List<Model.MgCard>>([card]));
        await services.SaveData.LoadSetting(); // the title is heard even without a server
        if (!session.Network.Connect()) throw new WebFailure("There is no network.");
        await session.Loop.Outside(() => session.Platform.WakeServer(session.Settings));
        if (await services.Mqtt.GetHost() == "") throw new WebFailure("The server names no broker.");

        await services.MgCard.All();
        await services.MgStage.All();
        await services.MgClass.All();
        await services.MgCard.GetRarityList();
        await services.MgAdjust.Get();

        Handover.CreateUser = await services.SaveData.UserLoad() is null;
        if (!Handover.CreateUser) await Enter();
        await services.SaveData.LoadTutorial();
        if (!Handover.CreateUser && !Handover.IsAccountUnknown) await services.SaveData.MatchLessons();
        await services.Store.Init();
        Handover.IsBootError = false; // what is still to be credited or told waits for the next start
        _ = session.Mqtt; // connects by itself; a local server stays for as long as it does
    }

    private async Task Enter()
    {
        try
        {
            await session.Services.SaveData.Login();
        }
        catch (WebFailure failure) when (SaveData.IsUnknown(failure))
        {
            Handover.IsAccountUnknown = true;
            return;
        }
        await session.Services.Matching.ReportLast();
        await session.Services.SaveData.UpdateUser();
        await session.Services.UgCard.All();
    }
}
