namespace Model;

/// <summary>Where and with what another device takes over the account.</summary>
public sealed class InheritToken
{
    public string token { get; set; } = "";
    public string end_point { get; set; } = "";
}

/// <summary>Where the broker is.</summary>
public sealed class MqttHost
{
    public string host { get; set; } = "";
}

/// <summary>Why the server refused: a code, a comma, a name.</summary>
public sealed class ErrorMessage
{
    public string message { get; set; } = "";
}

/// <summary>Whether the server credited a receipt.</summary>
public sealed class ChargeResult
{
    public int result { get; set; } // above 0: refused
}
