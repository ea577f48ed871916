namespace Server.Calls;

/// <summary>Reads what is sent before anybody looks at it: a form that makes no sense is the sender's fault, and no news for the log. One that breaks off is answered by the web server, which is still reading it.</summary>
internal static class Forms
{
    public static async Task Read(HttpContext http, RequestDelegate next)
    {
        try
        {
            if (http.Request.HasFormContentType) await http.Request.ReadFormAsync();
            else if (HttpMethods.IsPost(http.Request.Method)) throw new InvalidDataException("It is no form.");
        }
        catch (Exception error) when (error is IOException and not BadHttpRequestException { StatusCode: StatusCodes.Status400BadRequest } or InvalidDataException or NotSupportedException)
        {
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        await next(http);
    }
}
