using System.Net;
using Service;

namespace Server.Tests;

internal static class Expect
{
    public static async Task Refused(HttpStatusCode status, Func<Task> call) =>
        Assert.Equal(status, (await Assert.ThrowsAsync<WebFailure>(call)).Status);

    /// <summary>The server says no because of a rule of the game.</summary>
    public static Task Refused(Func<Task> call) => Refused(HttpStatusCode.Conflict, call);

    public static async Task Refused(int code, Func<Task> call) =>
        Assert.StartsWith($"{code},", (await Assert.ThrowsAsync<WebFailure>(call)).Reason);
}
