using Model;
using Service;

namespace Screens.Decks;

/// <summary>The player's collection: one card after the other to look at, and one of them to be the favourite.</summary>
public sealed class ViewerModel
{
    private readonly IScreen _screen;

    public ViewerModel(IScreen screen)
    {
        _screen = screen;
        Lists = new(screen) { Mark = (entry, _) => new(IsFavorite: entry.Card.card_number == Favorite) };
    }

    /// <summary>The owned cards, each once. They tell of every change of the model, too.</summary>
    public CardLists Lists { get; }

    /// <summary>The card that is looked at, once there is one.</summary>
    public MgCard? SelectCard { get; private set; }

    /// <summary>The card number of the player's favourite, which is kept at once.</summary>
    public string Favorite { get; private set; } = "";

    /// <summary>How many different cards the player has, of how many.</summary>
    public (int Owned, int All) Kinds { get; private set; }

    private Service.Services Services => _screen.Session.Services;

    public void Load()
    {
        _ = _screen.Sound.PlayBGM("M07");
        var cards = Services.UgCard.GetAllCard().FindAll(IsShown);
        Kinds = (cards.Distinct().Count(), Services.MgCard.mgCardList.Count(IsShown));
        Favorite = Services.SaveData.Account.ug_root.favorite;
        Lists.SetPoolList(cards);
        Lists.Pool.SetPage(Favorite);
        SelectCard = Lists.Pool.FindEntry(Favorite)?.Card;
    }

    public void Select(MgCard card)
    {
        SelectCard = card;
        Lists.Show(Lists.Pool, card);
    }

    /// <summary>Goes on to the next card of the open kind (1) or the one before (-1), round and round. False when there is none.</summary>
    public bool ChangeCard(int by)
    {
        if (Lists.Pool.ListCards.Count == 0) return false;
        Select(Lists.Neighbour(Lists.Pool, SelectCard, by));
        return true;
    }

    public void OnTapFavorite()
    {
        if (SelectCard is null) return;
        _screen.Sound.PlaySE(Config.SE.ADD);
        Favorite = SelectCard.card_number;
        Lists.ApplySort();
        _screen.Sent = Remember();
    }

    /// <summary>With keys, only a general can be the favourite, and only another one than before.</summary>
    public void MakeFavorite(MgCard card)
    {
        if (card.type != Config.CardType.BUSYO) return;
        SelectCard = card;
        if (card.card_number == Favorite) _ = _screen.Refuse();
        else OnTapFavorite();
    }

    public async Task OnTapExit()
    {
        _screen.Sound.PlaySE(Config.SE.OK);
        if (await _screen.Online(Keep)) _screen.ChangeScene(SceneName.MAIN_MENU);
    }

    /// <summary>For who closes the window. If it fails, the player hears of it when he leaves and it is tried again.</summary>
    private async Task Remember()
    {
        try
        {
            await Keep();
        }
        catch (WebFailure)
        {
        }
    }

    /// <summary>One after the other: of two favourites the server keeps the last.</summary>
    private async Task Keep()
    {
        var data = Services.SaveData;
        await _screen.Sent;
        if (Favorite != "") await data.PutFavorite(Favorite);
        await data.UpdateUser();
    }

    /// <summary>A general's further levels are seen on his first card.</summary>
    private static bool IsShown(MgCard card) => card.type != Config.CardType.BUSYO || card.card_level == 1;
}
