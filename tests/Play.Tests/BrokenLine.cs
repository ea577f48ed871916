using System.Net;

namespace Play.Tests;

public enum Fault { Slow, Late, Error, Nothing }

/// <summary>The way to the server, on which one kind of request can go wrong.</summary>
internal sealed class BrokenLine() : DelegatingHandler(new SocketsHttpHandler())
{
    private readonly HashSet<string> _asked = [];
    private (string Request, Fault Fault)? _broken;

    /// <summary>What happens while a slow answer is on its way.</summary>
    public Func<Task> Patience { private get; set; } = () => Task.CompletedTask;

    /// <summary>What was asked for since the last break, without whom it was about.</summary>
    public string[] Asked
    {
        get
        {
            lock (_asked) return [.. _asked];
        }
    }

    /// <summary>From now on one kind of request goes wrong, or none.</summary>
    public void Break((string Request, Fault Fault)? broken)
    {
        lock (_asked) _asked.Clear();
        _broken = broken;
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var name = string.Join('/', request.RequestUri!.AbsolutePath.Split('/').Skip(2).Take(2));
        lock (_asked) _asked.Add(name);
        // The server then names pages on a machine that the players don't know: they open no browser for them.
        if (name == "inherit/token") request.Headers.Host = "elsewhere";
        if (_broken is not { } broken || broken.Request != name) return await base.SendAsync(request, cancel);
        if (broken.Fault == Fault.Slow)
        {
            await Patience();
            return await base.SendAsync(request, cancel);
        }
        // As the client itself ends what takes too long.
        if (broken.Fault == Fault.Late) throw new TaskCanceledException();
        return new(broken.Fault == Fault.Error ? HttpStatusCode.InternalServerError : HttpStatusCode.OK) { Content = new ByteArrayContent([]) };
    }
}
