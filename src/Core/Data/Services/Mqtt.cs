using Kiban;
using Model;

namespace Service;

/// <summary>Finds out which broker to use, once for a game.</summary>
public sealed class Mqtt(Session session)
{
    public string host { get; private set; } = "";

    // The broker's name and password are for the broker of the settings alone, whatever the server names.
    public string user => host == session.Settings.MqttHost ? session.Settings.MqttUser : "";

    public string password => host == session.Settings.MqttHost ? session.Settings.MqttPassword : "";

    public async Task<string> GetHost()
    {
        if (host == "") host = (await session.Services.Http.Get<MqttHost>($"mqtt/host")).host;
        return host;
    }
}
