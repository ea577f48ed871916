using System.Runtime.CompilerServices;
using Kiban;
using Model;
using Server.Master;

namespace Battle.Tests.Lines;

/// <summary>
/// Every card in a few small situations: what it changes there, in words, stands in cards.txt beside what is printed on it.
/// Whoever changes a card on purpose reads the new lines against the text, and then lets them take the place of the old ones: ACCEPT=1 ./test --filter Lines
/// </summary>
public class CardLineTests
{
    private static readonly MasterData Master = MasterData.Load(new DateOnly(2025, 1, 1));

    [Fact]
    public void Cards_do_what_their_lines_say()
    {
        var path = Path.Combine(Folder(), "cards.txt");
        List<string> lines = [.. Master.Cards.OrderBy(card => card.card_number, StringComparer.Ordinal).SelectMany(Lines)];
        if (Environment.GetEnvironmentVariable("ACCEPT") == "1") File.WriteAllLines(path, lines);
        var accepted = File.ReadAllLines(path);
        Assert.True(accepted.SequenceEqual(lines), "Gone:\n" + string.Join("\n", Told(accepted).Except(Told(lines)).Take(40)) + "\nNew:\n" + string.Join("\n", Told(lines).Except(Told(accepted)).Take(40))
            + "\nIf the new ones are right: ACCEPT=1 ./test --filter Lines. Before others get them, raise Config.APP_VER.");
    }

    [Fact]
    public void Each_printed_skill_has_its_class() =>
        Assert.Empty(Master.Cards.Where(card => Text(card) != "（特技なし）" && CardEffectRegistry.Create<CardEffect>(card) is null).Select(card => $"{card.card_number} {card.name}"));

    [Fact]
    public void The_computer_knows_what_to_do_with_each_stratagem() => Assert.Empty(Master.Cards
        .Where(card => card.type == Config.CardType.KEIRYAKU && !(card.IsHankei() ? HankeiRules.Knows(card) : KeiryakuRules.Knows(card))).Select(card => $"{card.card_number} {card.name}"));

    [Fact]
    public void Order_0_is_for_counter_stratagems() =>
        Assert.Equal(Cards.All.FindAll(card => card.IsHankei()).Select(card => card.card_number), Master.Cards.Where(card => card.IsHankei()).Select(card => card.card_number).Order(StringComparer.Ordinal));

    private static IEnumerable<string> Lines(MgCard card)
    {
        yield return $"{card.card_number} {card.name} {card.warload_type switch { _ when card.type != Config.CardType.BUSYO => "", var type => type }} {Text(card)}";
        if (card.type == Config.CardType.BUSYO) (card.warload_action, card.warload_power, card.warload_life) = (4, 4, 30);
        var situations = card.type switch
        {
            Config.CardType.BUSYO => Arrivals.Lines(card).Concat(Fights.Lines(card)),
            Config.CardType.DENREI => Fights.Lines(card),
            _ => Plans.Lines(card),
        };
        foreach (var line in situations) yield return "    " + line;
    }

    /// <summary>Each line with the number of its card.</summary>
    private static IEnumerable<string> Told(IEnumerable<string> lines)
    {
        var number = "";
        foreach (var line in lines) yield return line[0] == ' ' ? $"{number}{line[3..]}" : (number = line[..5]) + line[5..];
    }

    private static string Text(MgCard card) => (card.mg_card_warload1?.description ?? card.mg_card_tactics1?.description ?? card.mg_card_orderly1?.description)!;

    internal static string Folder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
