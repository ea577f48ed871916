using System.Reflection;
using Model;
using Server.Delivery;
using Server.Master;

namespace Server.Pages;

/// <summary>What the game shows of its site: rules, terms, credits, notices and what a pack holds.</summary>
internal sealed class SitePages(Almanac almanac, TimeProvider time)
{
    private static readonly (string Path, string Title, string File)[] Texts =
    [
        ("webview/terms-of-service", "利用規約", "terms"),
        ("webview/gamerule", "手引", "rules"),
        ("webview/staff-credit", "作者", "credits"),
        ("webview/law", "法律に基づく表示", "law"),
        ("contact/service", "お問い合わせ", "contact"),
    ];

    private static readonly Dictionary<string, string> Kinds = new() { ["お知らせ"] = "news", ["決戦"] = "event", ["手引"] = "guide" };

    public void Open(IEndpointRouteBuilder routes)
    {
        foreach (var (path, title, file) in Texts) routes.MapGet(path, () => Html.Page(title, Read(file)));
        routes.MapGet("webview", Notices);
        routes.MapGet("webview/cardlist/packid-{id}", CardList);
    }

    private IResult Notices() => Html.Page("お知らせ", string.Concat(almanac.Today.Notices
        .Where(notice => Period.Holds(notice.publish_date_start, notice.publish_date_end, time.GetLocalNow().DateTime))
        .Select(notice => $"""
            <p class="{Kinds.GetValueOrDefault(notice.mp_info_category.name, "news")}"><mark>{Html.Safe(notice.mp_info_category.name)}</mark> {Period.Start(notice.publish_date_start):yyyy/MM/dd}</p>
            <h2>{Html.Safe(notice.subject)}</h2>
            {PictureOf(notice)}
            {Html.Lines(notice.body)}

            """)));

    private string PictureOf(MpInfo notice) => almanac.Today.NoticePictures.GetValueOrDefault(notice.id) switch
    {
        "packs" => Html.Picture(Warehouse.NewPacks),
        "event" when almanac.Today.Campaign is { } campaign => Html.Picture(campaign.banner),
        _ => "",
    };

    private IResult CardList(string id)
    {
        var master = almanac.Today;
        var pack = master.Packs.Find(pack => pack.id == id);
        if (pack is null) return Html.Page("ページが見つかりません", "<p>このパックは見つかりませんでした。</p>", StatusCodes.Status404NotFound);
        var cards = pack.mg_pack_card.Select(card => master.Card(card.mg_card_id)).OfType<MgCard>()
            .GroupBy(card => card.mg_card_rarity_id)
            .Select(cards => (Rarity: master.Rarities.First(rarity => rarity.id == cards.Key), Cards: cards))
            .OrderByDescending(shelf => shelf.Rarity.sort);
        return Html.Page(pack.name, $"<p>{Html.Safe(pack.description)}</p>\n" + string.Concat(cards.Select(shelf =>
            $"<h2>{Html.Safe(shelf.Rarity.name)}（{shelf.Cards.Count()}種）</h2>\n{Html.List(shelf.Cards.Select(card => $"{card.card_number}　{card.name}"))}\n")));
    }

    private static string Read(string file)
    {
        using var text = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream($"{file}.html")!);
        return text.ReadToEnd();
    }
}
