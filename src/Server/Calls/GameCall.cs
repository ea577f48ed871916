namespace Server.Calls;

/// <summary>Which id the caller must prove to be the caller's own, by the login token sent along.</summary>
public enum Caller
{
    Anyone,
    LoggedIn,
    WithAccountId,
    WithRootId,
    WithViewId,
}

/// <summary>One call that the game makes.</summary>
/// <param name="IdField">The field with the id to prove.</param>
/// <param name="Answer">A record or list becomes JSON, a text stays as it is, null is an empty reply.</param>
/// <param name="View">What is replied instead, read anew each time: it would be too long to be kept.</param>
public sealed record GameCall(string Method, string Path, Caller Caller, string IdField, Func<Ask, object?> Answer, Func<Ask, object?>? View = null)
{
    public object? AnswerTo(Ask ask)
    {
        CheckCaller(ask);
        return Answer(ask);
    }

    private void CheckCaller(Ask ask)
    {
        if (Caller == Caller.Anyone) return;
        var player = ask.Player;
        var own = Caller switch
        {
            Caller.WithAccountId => player.AccountId,
            Caller.WithRootId => player.Id,
            Caller.WithViewId => player.ViewId,
            _ => (long?)null,
        };
        if (own is { } id && id != ask.Id(IdField)) throw Refusal.BadToken();
    }
}
