using System.Diagnostics;

namespace Ui;

/// <summary>The system's own browser.</summary>
public static class Browser
{
    /// <summary>Opens an address there. Only the web's own: any other might start a program.</summary>
    public static bool Open(string address)
    {
        if (!IsWeb(address, out var uri)) return false;
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            // The error's own message would tell the whole address, which may open an account.
            Console.Error.WriteLine($"There is no browser for {uri.Host}.");
            return false;
        }
    }

    internal static bool IsWeb(string address, out Uri uri) =>
        Uri.TryCreate(address, UriKind.Absolute, out uri!) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);
}

/// <summary>The pages of the game's site.</summary>
public static class WebViewURL
{
    public static FormattableString TERM => $"webview/terms-of-service/";
    public static FormattableString MANUAL => $"webview/gamerule/";
    public static FormattableString CREDIT => $"webview/staff-credit/";
    public static FormattableString LAW => $"webview/law/";
    public static FormattableString INFORMATION => $"webview/";
    public static FormattableString INQUIRY => $"contact/service/";

    public static FormattableString CARD_LIST(string packId) => $"webview/cardlist/packid-{packId}/";
}
