using System.Net;

namespace Play.Tests;

public enum Fault { Late, Error, Nothing }

/// <summary>The way to the server, on which one kind of request can go wrong.</summary>
internal sealed class BrokenLine() : DelegatingHandler(new SocketsHttpHandler())
{
    /// <summary>What was asked for, without whom it was about.</summary>
    public HashSet<string> Asked { get; } = [];

    public (string Request, Fault Fault)? Broken { get; set; }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var name = string.Join('/', request.RequestUri!.AbsolutePath.Split('/').Skip(2).Take(2));
        lock (Asked) Asked.Add(name);
        if (Broken is not { } broken || broken.Request != name) return await base.SendAsync(request, cancel);
        if (broken.Fault == Fault.Late) await Task.Delay(Timeout.Infinite, cancel);
        return new(broken.Fault == Fault.Error ? HttpStatusCode.InternalServerError : HttpStatusCode.OK) { Content = new ByteArrayContent([]) };
    }
}
