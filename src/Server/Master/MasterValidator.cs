/*
 * Checks the finished master data against the rules of play and adds a fault for each breach.
 * Check runs the groups in turn, and a breach does not stop the ones after it. The groups change
 * nothing but the list of faults, which MasterFiles.Read looks at afterwards. Some rules guard
 * what other code relies on, such as the order of classes, while others tie single cards, by their
 * number, to what their skills need.
 */
using System.Text.RegularExpressions;
using Kiban;
using Model;
using static Kiban.Config;

namespace Server.Master;

/// <summary>The rules that the data must keep for the game to work. Each broken one is a fault with its row.</summary>
sealed partial class MasterValidator(MasterFiles files)
{
    private const int ShortText = 30;
    /// <summary>
    /// A deck with as many rarer cards as the limits allow must fill its other places with commons.
    /// Dividing those places by the copies allowed of one card gives the kinds needed.
    /// </summary>
    private const int LeastCommons = (DECK_LIMIT - UNCOMMON_LIMIT - RARE_LIMIT - LEGEND_LIMIT) / DECK_EQ_CARD_LIMIT;

    // A card whose skill is about certain others must name them.
    private static readonly (string Card, string[] Names)[] Partners =
    [
        ("GW-01", ["GW-08"]), ("GW-02", ["GW-08"]), ("GW-08", ["GW-01"]), ("GW-09", ["GW-01"]),
        ("GW-03", ["GW-03", "GW-05", "GW-06"]), ("GW-05", ["GW-03", "GW-05", "GW-06"]), ("GW-06", ["GW-03", "GW-05", "GW-06"]),
        ("GU-33", ["GU-29"]), ("GU-36", ["MU-09"]), ("GG-25", ["GG-13"]),
    ];

    /// <summary>
    /// These lists and those in CheckSkills know cards by number only. When cards are renumbered,
    /// the lists must follow, or the rules test the wrong cards.
    /// </summary>
    private static readonly string[] Gunners = ["GU-16", "GY-23", "GY-24", "GY-27", "GY-37"];
    private static readonly string[] Sailors = ["GG-44", "GY-05", "GY-12", "GY-34", "GY-35"];

    private readonly MasterData _master = files.Data;
    private readonly Faults _faults = files.Faults;

    public void Check()
    {
        CheckNumbers();
        foreach (var card in _master.Cards)
            CheckCard(card);
        CheckNames();
        CheckSkills();
        CheckStages();
        CheckDecks();
        CheckRules();
        CheckEvents();
    }

    private static string Where(MgCard card) => $"{card.card_number} {card.name}";

    private void CheckNumbers()
    {
        // Each series is compared with the numbers it should have: GW-01 and GW-03 fail, because
        // two cards should be GW-01 and GW-02. Sorting as text equals sorting by number only while
        // there are two digits, so up to 99.
        foreach (var series in _master.Cards.Select(card => card.card_number).GroupBy(number => number.Split('-')[0]))
            _faults.Check(
                series.Order(StringComparer.Ordinal).SequenceEqual(Enumerable.Range(1, series.Count()).Select(i => $"{series.Key}-{i:D2}")),
                series.Key, "cards are numbered from 01 without a gap");
        // White is left out as it is no deck colour; its commons count for each of the others.
        foreach (var color in Words.Colors.Values.Where(color => color != COLOR_WHITE))
            _faults.Check(
                _master.Cards.Count(card => card.mg_card_rarity_id == RARITY_COMMON && (card.mg_card_color_id == color || card.mg_card_color_id == COLOR_WHITE)) >= LeastCommons,
                $"colour {colors[color]}", $"with the white ones it needs {LeastCommons} kinds of common cards to fill a deck");
    }

    /// <summary>
    /// The type decides which of the three skill records is filled, so the record must be chosen by
    /// type before its texts are read.
    /// </summary>
    private void CheckCard(MgCard card)
    {
        // The third value is shifted so that one test for at least 1 serves the three kinds. A
        // messenger's order starts at 1 and a stratagem's at 0, which becomes 1 + 0 = 1. Generals
        // pass with a fixed 1.
        var (text, brief, order) = card.type switch
        {
            CardType.BUSYO => (card.mg_card_warload1!.description, card.mg_card_warload1.description_simple, 1),
            CardType.DENREI => (card.mg_card_orderly1!.description, card.mg_card_orderly1.description_simple, card.mg_card_orderly1.action_order),
            _ => (card.mg_card_tactics1!.description, card.mg_card_tactics1.description_simple, 1 + card.mg_card_tactics1.action_order),
        };
        void Check(bool holds, string what) => _faults.Check(holds, Where(card), what);

        Check(card.name != "" && card.name_furigana != "" && card.profile != "", "name, reading and profile are needed");
        Check(Kana().IsMatch(card.name_furigana), $"the reading \"{card.name_furigana}\" is not in hiragana");
        Check(text != "" && brief != "", "the long and the short text are needed");
        Check(brief.Length <= ShortText, $"the short text has {brief.Length} signs, {ShortText} fit");
        Check(!CardNumber().IsMatch(text + brief), "a text names a card by its number");
        // Besides digits this also finds a half-width plus or minus.
        Check(!HalfWidthDigit().IsMatch(text + brief), "digits and signs in texts are full width");
        Check(order >= 1, "order is below its least value");
        Check(card.type != CardType.DENREI || card.mg_card_orderly1!.action_cost >= 1, "cost is below 1");
        // The first letter must agree with the table that the card came from: G for generals, M
        // for messengers, S for stratagems.
        Check((card.card_number[0], card.type) is ('G', CardType.BUSYO) or ('M', CardType.DENREI) or ('S', CardType.KEIRYAKU), "the number does not fit this file");
        if (card.type == CardType.BUSYO)
            Check(card.warload_action is >= 1 and <= 9 && card.warload_power is >= 1 and <= 9 && card.warload_life is >= 1 and <= 9, "action, power and life are from 1 to 9");
    }

    private void CheckNames()
    {
        // Sorted by number, the levels must be 1 alone or 1 and then 2. Two cards of level 1 fail,
        // and so does a second level numbered before the first. Decks name cards by name and
        // level, so a double would be out of their reach.
        foreach (var same in _master.Cards.GroupBy(card => card.name))
            _faults.Check(
                same.OrderBy(card => card.card_number, StringComparer.Ordinal).Select(card => card.card_level).ToList() is [1] or [1, 2],
                string.Join(", ", same.Select(card => card.card_number)), $"{same.Key} must be one card, or a general's levels 1 and 2");
        // OfType drops the nulls of numbers that no card has, so a partner that does not exist is
        // passed over and not reported.
        foreach (var (number, others) in Partners)
            if (_master.CardOfNumber(number) is { } card)
                foreach (var other in others.Select(_master.CardOfNumber).OfType<MgCard>())
                    _faults.Check(card.mg_card_warload1!.description.Contains(other.name), Where(card), $"the text must name {other.name}");
    }

    private void CheckSkills()
    {
        // Applies one rule to the listed cards and passes over numbers that no card has.
        void All(string[] numbers, Func<MgCard, bool> rule, string what)
        {
            foreach (var card in numbers.Select(_master.CardOfNumber).OfType<MgCard>())
                _faults.Check(rule(card), Where(card), what);
        }

        All(Gunners, card => card.warload_type == CharacterType.TEPPOU, "only a gunner has use for this skill");
        All(Sailors, card => card.suigun_flag == 1, "this skill needs 水軍");
        All(["GW-42", "GW-43"], card => card.warload_type != CharacterType.TEPPOU && card.sex == CharacterSex.MALE, "this skill shoots with a man's voice and is not for gunners");
        All(["GW-48", "GW-52", "GU-18", "GY-07"], card => card.warload_type != CharacterType.NINJA, "ninja see through weather and night already");
        All(["GU-42", "GB-43"], card => card.warload_type != CharacterType.SOUHEI, "this skill would hurt its own 僧兵");
        All(["GW-61"], card => card.christian_flag == 0, "this skill would hurt its own 切支丹");
        All(["GU-41"], card => card.warload_type == CharacterType.KIHEI, "only cavalry moves far enough for this skill");
        All(["GY-41"], card => card.warload_type == CharacterType.KOSHIMOTO && card.sex == CharacterSex.FEMALE, "this skill spares only its own 腰元");
    }

    private void CheckStages()
    {
        // Only stages for online play must be symmetric, as there two players face each other on
        // one board.
        foreach (var (key, stage) in files.Stages.Where(stage => stage.Value.online))
        {
            var terrain = stage.mg_stage_map.fieldInfoData;
            var last = StageReader.Size - 1;
            // Cells lie row after row, so dividing by the size gives row y and column x. With flip
            // a cell must equal the one in the mirrored row and same column; without it, the one
            // half a turn away. Cell 0 is thus compared with the first or the last cell of the
            // bottom row. The board must have Size × Size cells for these indexes to hold.
            var alike = Enumerable.Range(0, terrain.Count).All(cell =>
            {
                var (y, x) = Math.DivRem(cell, StageReader.Size);
                return terrain[cell] == terrain[(last - y) * StageReader.Size + (stage.mg_stage_map.flip ? x : last - x)];
            });
            _faults.Check(alike, $"stages.txt [{key}]", "two players would see different boards: it is not symmetric");
        }
        _faults.Check(_master.Stages.Any(stage => stage.online), "stages.txt", "no stage is for 対戦");
        // Each terrain must occur on some stage, or skills that ask for it could never work.
        foreach (var (sign, terrain) in Words.Terrain)
            _faults.Check(_master.Stages.Any(stage => stage.mg_stage_map.fieldInfoData.Contains(terrain)), "stages.txt", $"no stage has {sign}, which skills ask for");
        for (var lesson = 1; lesson <= Words.Lessons; lesson++)
            _faults.Check(_master.Stages.Any(stage => stage.name == $"チュートリアル{lesson}"), "stages.txt", $"チュートリアル{lesson} is missing");
    }

    private void CheckDecks()
    {
        // Goes through the decks of the file, the lesson decks included, so those must keep the
        // same rules as a player's.
        foreach (var (key, deck) in files.Decks)
        {
            var where = $"decks.txt [{key}]";
            // Copies stay in the list one by one, so that the counts below work. Equal numbers
            // give the same card object, which lets the cards be grouped and compared directly.
            var cards = deck.CardNumbers().Select(_master.CardOfNumber).OfType<MgCard>().ToList();
            var commander = _master.CardOfNumber(deck.mg_card_id_general);
            _faults.Check(cards.Count == DECK_LIMIT, where, $"{cards.Count} cards instead of {DECK_LIMIT}");
            // A commander that was not found is null and fails this pattern, so it is reported and
            // does not throw.
            _faults.Check(commander is { type: CardType.BUSYO, card_level: 1 }, where, "大将 must be a general of the first level");
            _faults.Check(cards.Count(card => card.Equals(commander)) == 1, where, "the commander's card is in the deck once");
            _faults.Check(deck.mg_card_color_id is not ("" or COLOR_WHITE), where, "色 must be one of the five deck colours");
            foreach (var many in cards.GroupBy(card => card).Where(group => group.Count() > DECK_EQ_CARD_LIMIT))
                _faults.Add(where, $"more than {DECK_EQ_CARD_LIMIT} of {many.Key.name}");
            // Distinct tells a card of another colour once, however many copies the deck has.
            foreach (var stranger in cards.Where(card => card.mg_card_color_id != deck.mg_card_color_id && card.mg_card_color_id != COLOR_WHITE).Distinct())
                _faults.Add(where, $"{stranger.name} is of another colour");
            foreach (var rarity in _master.Rarities)
                _faults.Check(cards.Count(card => card.mg_card_rarity_id == rarity.id) <= rarity.deck_used_number, where, $"more than {rarity.deck_used_number} of {rarity.name}");
        }
        // MasterFiles passes over missing starter and lesson decks without a word, so their
        // absence is told here.
        foreach (var key in Words.ColorKeys.Values.Select(color => $"starter-{color}")
            .Concat(Enumerable.Range(1, Words.Lessons).SelectMany(lesson => new[] { $"lesson-{lesson}", $"lesson-{lesson}-foe" })))
            _faults.Check(files.Decks.ContainsKey(key), "decks.txt", $"[{key}] is missing");
        _faults.Check(_master.ComputerPlayers.Count >= 12, "computers.tsv", "fewer than 12 accounts to invade");
    }

    private void CheckRules()
    {
        // The rarities must stand in this order, commons first. Commons may fill the whole deck,
        // so their limit is the deck size. LeastCommons counts on the same limits.
        var limits = new[] { DECK_LIMIT, UNCOMMON_LIMIT, RARE_LIMIT, LEGEND_LIMIT };
        _faults.Check(_master.Rarities.Select(rarity => rarity.deck_used_number).SequenceEqual(limits), "rarities.tsv", $"deck_limit must be {string.Join(", ", limits)}");
        CheckLand();
        // The greatest city value is the highest discount in percent. Max throws when there are no
        // city ranks, so CheckLand goes first: a ladder it finds empty is then already a fault,
        // which MasterFiles.Read reports.
        var discount = _master.AbilityRanks.Where(rank => rank.type == AbilityType.CITY).Max(rank => rank.value);
        // Selling must bring less than the cheapest purchase, or buying and selling would make
        // money. At a price of 50 and a discount of 15, 50 × 85 / 100 is cut to 42, so the card
        // may sell for 1 to 41.
        foreach (var rarity in _master.Rarities)
            _faults.Check(
                rarity.card_sell_ms_purchase_item!.point is > 0 and var sell && sell < rarity.card_buy_ms_purchase_item!.point * (100 - discount) / 100,
                $"rarities.tsv {rarity.name}", "a card must sell for something, and for less than it costs");

        foreach (var (table, rows) in files.Weather)
        {
            var where = $"weather.tsv {table}";
            // The types are sorted and compared as a whole, so a missing weather fails as well as
            // a doubled one.
            _faults.Check(rows.Select(row => row.type).Order().SequenceEqual(Words.Weather.Values), where, "each weather needs one row");
            _faults.Check(rows.Count(row => row.initial == 1) == 1, where, "one weather must be the start");
            // The five numbers are the shares of the weathers that can follow; if all were 0,
            // there would be nothing to choose from.
            _faults.Check(rows.All(row => row.sunny + row.cloudy + row.rainy + row.thunderstorm + row.fog > 0), where, "some weather leads nowhere");
        }
        foreach (var table in new[] { "invasion", "online" })
            _faults.Check(files.Weather.ContainsKey(table), "weather.tsv", $"{table} is missing");
        CheckClasses();

        foreach (var pack in _master.Packs)
            _faults.Check(pack.mg_pack_card.Count >= 5 && pack.ms_purchase_item.point > 0, $"packs.tsv {pack.name}", "a pack needs a price and five different cards");
        _faults.Check(_master.Notices.Count > 0, "notices.tsv", "no notice");
        _faults.Check(files.Scenarios.ContainsKey("test"), "scenarios", "test.txt is missing");
    }

    /// <summary>
    /// Each kind of battle has its own ladder, taken in the order of the rows, so rows out of order
    /// fail as well as gaps.
    /// </summary>
    private void CheckClasses()
    {
        foreach (var (battle, type) in Words.Battles)
        {
            var where = $"classes.tsv {battle}";
            var ladder = _master.Classes.FindAll(rank => rank.battle_type == type);
            _faults.Check(IsNumbered(ladder.Select(rank => rank.class_number), from: 1), where, "classes are numbered from 1 without a gap");
            // Neighbours are tested in pairs, so the last class needs no way up. Online, wins lead
            // up and losses lead back. For invasions the points must rise, because InvasionClass
            // takes the first class whose points are above the player's: with 100 and 200, a
            // player with 100 is in the second.
            foreach (var (rank, next) in ladder.Zip(ladder.Skip(1)))
                _faults.Check(
                    type == (int)ClassType.ONLINE ? rank.win > 0 && next.lose > 0 : rank.class_point > 0 && rank.class_point < next.class_point,
                    $"{where} {rank.name}", "the way to the next class, and back, must be one");
        }
    }

    /// <summary>
    /// Ranks start at 0, unlike classes, and rank 0 needs no price because only the later rank of
    /// each pair is tested.
    /// </summary>
    private void CheckLand()
    {
        foreach (var (name, type) in Words.Abilities)
        {
            var where = $"ranks.tsv {name}";
            var ranks = _master.AbilityRanks.FindAll(rank => rank.type == type);
            _faults.Check(IsNumbered(ranks.Select(rank => rank.rank), from: 0), where, "ranks are numbered from 0 without a gap");
            foreach (var (rank, next) in ranks.Zip(ranks.Skip(1)))
                _faults.Check(next.value > rank.value && next.ms_purchase_item.point > 0, $"{where} {next.name}", "each rank has its price and is worth more than the one before");
        }
        var village = _master.AbilityRanks.Where(rank => rank.type == AbilityType.VILLAGE).Select(rank => rank.value).ToList();
        // Without village ranks both defaults are 0, so the rule fails with a fault and does not
        // throw.
        _faults.Check(village.FirstOrDefault() >= 1 && village.LastOrDefault() == DeckRules.Slots, "ranks.tsv 開墾", $"decks grow from at least 1 to {DeckRules.Slots}");
        _faults.Check(_master.AbilityRanks.Count(rank => rank.type == AbilityType.CASTLE) == jinkei.Count, "ranks.tsv 築城", "one rank opens each formation");
    }

    /// <summary>
    /// The order counts: from 0, the list 0, 1, 2 holds, but 0, 2, 1 does not. An empty list fails
    /// too, so each ladder needs at least one step.
    /// </summary>
    private static bool IsNumbered(IEnumerable<int> numbers, int from) =>
        numbers.ToList() is { Count: > 0 } list && list.SequenceEqual(Enumerable.Range(from, list.Count));

    private void CheckEvents()
    {
        // Missions are told apart by id, so two with the same id could not be kept apart.
        foreach (var twin in _master.Missions.GroupBy(mission => mission.id).Where(group => group.Count() > 1))
            _faults.Add($"missions.tsv {twin.First().name}", "this mission occurs more than once");
        _faults.Check(_master.Missions.Select(mission => mission.mg_mission_category.sort).Distinct().Count() == Words.MissionCategories.Count, "missions.tsv", "each category needs a mission");

        // All events in turn, so that a fault shows before its month comes.
        for (var month = 0; month < files.Events.Count; month++)
            if (files.Events.Of(new DateOnly(2025, 1, 1).AddMonths(month)) is { Campaign: { match_type: > 0 } campaign, Opponents.Count: 0 })
                _faults.Add($"campaigns.tsv {campaign.name}", "it has no opponents in campaign-stages.tsv");
    }

    /// <summary>
    /// The plus sign makes an empty reading fail as well. The long vowel mark and the space are
    /// allowed besides hiragana.
    /// </summary>
    [GeneratedRegex(@"^[\p{IsHiragana}ー ]+$")]
    private static partial Regex Kana();

    /// <summary>
    /// The hyphen may be missing, so both GW-01 and GW01 are found in a text.
    /// </summary>
    [GeneratedRegex("[GSM][WURGBYC]-?[0-9]{2}")]
    private static partial Regex CardNumber();

    /// <summary>
    /// The minus stands last in the brackets and so means itself, not a range.
    /// </summary>
    [GeneratedRegex("[0-9+-]")]
    private static partial Regex HalfWidthDigit();
}
