namespace Kiban;

/// <summary>Carries messages between players: what is left at a path waits there for its reader.</summary>
public interface IPost
{
    /// <summary>Hands on every message of the path until the result is disposed.</summary>
    IDisposable Subscribe(string category, string topic, Action<byte[]> handler);

    /// <param name="retain">Off, it is lost when nobody listens at that moment.</param>
    /// <param name="cancel">What hasn't left by then is not sent any more.</param>
    Task Publish(string category, string topic, byte[] payload, bool retain = true, CancellationToken cancel = default);
}
