using Art.Materials;
using Model;
using SkiaSharp;
using static Kiban.Config;

namespace Art.People;

enum Coat { Armour, Surcoat, Kimono, Winged }
enum Mask { None, Iron, Red }

/// <summary>How one general looks. The same person keeps helmet, mark and face on every card; the pose is the card's own.</summary>
sealed record Character(
    char Colour, Dress Dress, Weave Weave, Mon.Kind Mark, string Head, HelmetPlan Helmet, Features Face, Mask Mask, bool Patch,
    Coat Coat, bool Beads, string Back, Arms Arms, CharacterType Unit, int Pose, int Level, int Rarity)
{
    private static readonly Lazy<Dictionary<string, Dictionary<string, string>>> Known = new(() => Notes.Read("characters.tsv").ToDictionary(
        line => line.Key, line => line.Value.Split(' ').Select(pair => pair.Split('=')).ToDictionary(pair => pair[0], pair => pair[1])));

    public static Character Of(MgCard card)
    {
        var traits = Known.Value.GetValueOrDefault(card.name) ?? [];
        var person = new Dice(card.name + card.card_number[1]);
        var own = new Dice(card.card_number);
        bool woman = card.sex != CharacterSex.MALE;
        char colour = card.card_number[1];
        // Levels of one person follow each other; neighbours in the list never share a crest.
        int first = colour + int.Parse(card.card_number[3..5]) - card.card_level;

        string Text(string key, string otherwise) => traits.GetValueOrDefault(key, otherwise);
        T One<T>(string key, T otherwise) where T : struct, Enum => traits.TryGetValue(key, out var text) && text != "" ? Enum.Parse<T>(text, ignoreCase: true) : otherwise;
        bool Has(string key) => Text(key, "0") == "1";

        var head = traits.ContainsKey("bowl") || traits.ContainsKey("crest") ? "helmet" : Text("head", Headwear(card.warload_type, woman, person));
        float age = traits.TryGetValue("age", out var years) ? float.Parse(years) : person.Share() * (woman ? .4f : .95f);
        var dressCode = Text("dress", "");
        var dress = dressCode.Length == 2 ? Dress.Of(dressCode[0], dressCode[1] - '0') : Dress.Of(colour, dressCode == "" ? person.Next(12) : int.Parse(dressCode));
        var mark = Mon.Of(card.name, person.Next(1000));

        var crest = Text("crest", "");
        var helmet = new HelmetPlan(
            One("bowl", (Bowl)person.Next(6)),
            crest != "" ? Crest.Index(crest) : card.christian_flag == 1 ? Crest.Index("cross") : first * 11 % Crest.Dealt,
            traits.TryGetValue("side", out var side) ? int.Parse(side) : person.Next(Crest.Side.Count),
            Text("letter", person.Of("義", "勝", "武", "龍", "虎", "忠", "天", "勇", "仁", "剛", "無", "月")),
            mark,
            traits.ContainsKey("redhair") ? Has("redhair") : person.Next(2) == 0);

        var face = new Features(
            woman,
            new SKColor(0xf6, 0xdc, 0xbc).Mix(new(0xcc, 0x92, 0x64), woman ? person.Share() * .18f : person.Share() * .75f),
            Text("hair", age > .8f ? person.Of("grey", "white") : "black") switch
            {
                "white" => new(0xdc, 0xd8, 0xd0), "grey" => new(0x86, 0x82, 0x80), "red" => new(0xa8, 0x34, 0x20), "brown" => new(0x8c, 0x50, 0x28), _ => new(0x26, 0x20, 0x24),
            },
            woman ? Beard.None : One("beard", age < .15f ? Beard.None : (Beard)person.Next(6)),
            woman ? Paint.None : One("paint", traits.Count > 0 ? Paint.None : person.Next(9) switch { 0 => Paint.Red, 1 => Paint.Blue, _ => Paint.None }),
            age, person.Share() * (woman ? 2.5f : 5), person.Share(), traits.ContainsKey("scar") ? Has("scar") : !woman && person.Next(9) == 0, own.Next(3) - 1);

        var mask = woman || head is not "helmet" and not "cowl" ? Mask.None : One("mask", traits.Count > 0 ? Mask.None : person.Next(6) switch { 0 => Mask.Iron, 1 => Mask.Red, _ => Mask.None });
        return new(
            colour, dress, (Weave)person.Next(4), mark, head, helmet, face, mask, Has("patch"),
            One("coat", Clothes(head, woman, person)), Has("beads") || card.warload_type == CharacterType.SOUHEI, Text("back", ""),
            Armed(card.warload_type, One("arms", person.OfEnum(Arms.Spear, Arms.CrossSpear, Arms.Sword, Arms.GreatSword, Arms.WarFan, Arms.Baton, Arms.Club, Arms.Glaive)), own),
            card.warload_type, (person.Next(500) + card.card_level * 43) * 2 + card.card_level % 2, card.card_level, card.mg_card_rarity.sort);
    }

    private static string Headwear(CharacterType unit, bool woman, Dice dice) => unit switch
    {
        CharacterType.SOUHEI => dice.Of("cowl", "cowl", "shaven"),
        CharacterType.NINJA => woman ? dice.Of("tied", "hood") : dice.Of("hood", "hood", "hood", "straw", "wild"),
        _ when woman => dice.Of("tied", "long", "tressed", "helmet", "tied"),
        CharacterType.KIHEI => "helmet",
        _ => dice.Of("helmet", "helmet", "helmet", "helmet", "helmet", "helmet", "helmet", "topknot", "wild", "hat"),
    };

    private static Coat Clothes(string head, bool woman, Dice dice) => head switch
    {
        "helmet" => dice.Next(4) == 0 ? Coat.Surcoat : Coat.Armour,
        "long" or "tressed" => Coat.Kimono,
        "tied" => woman ? dice.OfEnum(Coat.Armour, Coat.Kimono) : Coat.Kimono,
        "topknot" or "cap" => dice.OfEnum(Coat.Winged, Coat.Surcoat, Coat.Kimono),
        _ => Coat.Armour,
    };

    /// <summary>The unit type must show in the hands, whoever the person is.</summary>
    private static Arms Armed(CharacterType unit, Arms liked, Dice dice) => unit switch
    {
        CharacterType.YUMISYU => Arms.Bow,
        CharacterType.TEPPOU => Arms.Gun,
        CharacterType.SOUHEI => liked is Arms.CrossSpear or Arms.Club or Arms.Glaive ? liked : Arms.Glaive,
        CharacterType.KOSHIMOTO => liked is Arms.WarFan or Arms.Dagger or Arms.Glaive ? liked : dice.OfEnum(Arms.Glaive, Arms.Glaive, Arms.Dagger, Arms.WarFan),
        CharacterType.NINJA => liked is Arms.Dagger or Arms.Sword ? liked : dice.OfEnum(Arms.Dagger, Arms.Sword),
        _ => liked is Arms.Bow or Arms.Gun or Arms.Dagger ? dice.OfEnum(Arms.Sword, Arms.Spear) : liked,
    };
}
