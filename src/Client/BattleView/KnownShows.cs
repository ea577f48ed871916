using System.Text;

namespace Battle.View;

/// <summary>What battles have told this player before, kept from one evening to the next.</summary>
internal static class KnownShows
{
    private const string File = "known_shows";

    public static async Task Load(Session session)
    {
        var known = session.Handover.KnownShows;
        if (known.Count > 0) return;
        try
        {
            if (await session.Files.Load(File) is { } lines) known.UnionWith(Encoding.UTF8.GetString(lines).Split('\n'));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            session.Log.Error(File, error); // All is told once more.
        }
    }

    public static Task Save(Session session) => session.Files.Save(File, Encoding.UTF8.GetBytes(string.Join('\n', session.Handover.KnownShows.Order())));
}
