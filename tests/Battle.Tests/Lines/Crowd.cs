using Kiban;
using static Kiban.Config.CharacterType;

namespace Battle.Tests.Lines;

/// <summary>Both sides with one unit of each kind, all of them a little hurt, around a free cell in the middle.</summary>
static class Crowd
{
    private static readonly (string Name, Config.CharacterType Type, int X, int Y, int Action)[] Own =
    [
        ("foot", ASHIGARU, 2, 4, 4), ("monk", SOUHEI, 4, 4, 4), ("horse", KIHEI, 1, 4, 5), ("ninja", NINJA, 1, 5, 5), ("maid", KOSHIMOTO, 2, 5, 3), ("gun", TEPPOU, 4, 5, 3),
        ("bow", YUMISYU, 5, 5, 0),
    ];

    private static readonly (string Name, Config.CharacterType Type, int X, int Y, int Action)[] Other =
    [
        ("foe foot", ASHIGARU, 3, 3, 4), ("foe monk", SOUHEI, 2, 2, 4), ("foe horse", KIHEI, 4, 2, 5), ("foe ninja", NINJA, 1, 1, 12), ("foe maid", KOSHIMOTO, 4, 1, 3),
        ("foe gun", TEPPOU, 2, 1, 3), ("foe bow", YUMISYU, 5, 1, 3),
    ];

    public static Scene Make(bool isRainyNight = false, bool ownLeader = true, bool few = false)
    {
        var scene = new Scene(terrain: """
            . . . . ~
            . . . w .
            . . . . .
            . c . . .
            ~ . . . .
            """);
        if (ownLeader) scene.PutLeader("leader", scene.Own, 3, 5);
        scene.PutLeader("foe's leader", scene.Other, 3, 1);
        foreach (var one in few ? Own[..2] : Own) Put(scene, scene.Own, one);
        foreach (var one in Other) Put(scene, scene.Other, one);
        foreach (var unit in scene.Names.Keys) unit.AddLife(-10);
        if (!isRainyNight) return scene;
        scene.Battle.CurrentTime = TimeType.NIGHT;
        scene.Battle.SetWeather(WeatherType.RAINY, 1);
        return scene;
    }

    /// <summary>Foot soldiers have risen from the first level, monks are rare and christian.</summary>
    private static void Put(Scene scene, BattlePlayer side, (string Name, Config.CharacterType Type, int X, int Y, int Action) one)
    {
        var card = Scene.Card($"G{(side == scene.Own ? 'X' : 'Z')}-{(int)one.Type:00}", one.Type, one.Type == SOUHEI ? "レア" : "コモン", one.Action);
        if (one.Type == SOUHEI) card.christian_flag = 1;
        var unit = scene.Put(one.Name, side, one.X, one.Y, card);
        if (one.Type != ASHIGARU) return;
        var second = Scene.Card(card.card_number, one.Type, action: one.Action);
        (second.card_level, second.warload_power) = (2, 6);
        Scene.Done(unit.RankUp(second));
        unit.IsInitialBusyo = true;
    }
}
