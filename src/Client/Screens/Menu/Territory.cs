using static Kiban.Config;

namespace Screens.Menu;

/// <summary>A picture of the player's land, in a layer for each of its three sides.</summary>
public sealed class Territory : Node
{
    private const double FlashTime = 0.4, FadeTime = 1;
    private static readonly Color Flash = new(0.99f, 1, 0.15f);

    private readonly Dictionary<AbilityType, Sprite> _layers = [];
    private readonly string _prefix;

    public Territory(Func<AbilityType, int> picture, bool isWide = false)
    {
        var (width, height) = isWide ? (1500, 1050) : (720, 760);
        _prefix = isWide ? "wide_" : "";
        Size = new(width, height);
        foreach (var type in new[] { AbilityType.VILLAGE, AbilityType.CASTLE, AbilityType.CITY })
            _layers[type] = Add(new Node()).Add(new Sprite(NameOf(type, picture(type)), width, height));
    }

    /// <summary>The layer flashes; a new picture then comes up over the old one.</summary>
    public async Task Grow(AbilityType type, int picture, bool isNew)
    {
        var layer = _layers[type];
        var flash = layer.Parent!.Add(new Sprite(layer.Name!, Width, Height) { Color = Flash, Alpha = 0, IsLight = true });
        for (var i = 0; i < 4; i++) await flash.FadeTo(i % 2 == 0 ? 0.5f : 0, FlashTime, Eases.Linear);
        flash.Remove();
        if (!isNew) return;
        var next = layer.Parent.Add(new Sprite(NameOf(type, picture), Width, Height) { Alpha = 0 });
        if (type == AbilityType.CASTLE) _ = layer.FadeTo(0, FadeTime);
        await next.FadeTo(1, FadeTime);
        layer.Remove();
        _layers[type] = next;
    }

    private string NameOf(AbilityType type, int picture) => $"{_prefix}{type.ToString().ToLowerInvariant()}0{picture}";
}
