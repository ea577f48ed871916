using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Kiban;

namespace Service;

/// <summary>A request that did not bring what was asked for: no connection, no answer in time, a refusal, or an unreadable reply.</summary>
public sealed class WebFailure(string message, HttpStatusCode? status = null, string body = "", Exception? cause = null) : Exception(message, cause)
{
    /// <summary>What the server answered; null when no usable answer came.</summary>
    public HttpStatusCode? Status => status;

    /// <summary>The server is there and knows the player, but says no to this one thing; nothing has happened then.</summary>
    public bool IsRefusal => status is HttpStatusCode.BadRequest or HttpStatusCode.NotFound or HttpStatusCode.Conflict;

    /// <summary>The connection was lost or never came about: the same may go well in a moment.</summary>
    public bool IsBrokenLine => InnerException is HttpRequestException { StatusCode: null } or HttpIOException or IOException { InnerException: SocketException };

    /// <summary>The server's reason, "code,name"; empty when it gave none.</summary>
    public string Reason
    {
        get
        {
            try
            {
                return body == "" ? "" : JsonHelper.FromJson<Model.ErrorMessage>(body).message;
            }
            catch (JsonException)
            {
                return "";
            }
        }
    }
}
