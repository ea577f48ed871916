using Model;

namespace Screens.Decks;

/// <summary>The player's decks: one is opened, copied, thrown away or named anew.</summary>
/// <param name="exit">The screen that the list is left for.</param>
public sealed class DeckListModel(IScreen screen, string exit = SceneName.MAIN_MENU)
{
    public enum Status { LIST, COPY, DELETE, NAME }

    public const int LongestName = 10;

    private DeckItemData? _copySrc;

    public Status State { get; private set; }
    public IReadOnlyList<DeckItemData> Items { get; private set; } = [];

    /// <summary>The number of the deck that stands out; 0 for none.</summary>
    public int CurrentEdit { get; private set; }

    /// <summary>The number of the deck whose name is being written; 0 for none.</summary>
    public int NamedNow { get; private set; }

    /// <summary>What the player is to do now.</summary>
    public string Prompt { get; private set; } = "";

    public event Action? Changed;

    private Service.Services Services => screen.Session.Services;

    /// <summary>Whether the present work can do anything with this deck.</summary>
    public bool CanTake(DeckItemData item) => State switch
    {
        Status.COPY when _copySrc is not null => !item.IsLock && item.Number != _copySrc.Number,
        Status.COPY or Status.NAME => item.Deck is not null,
        Status.DELETE => item is { Number: > 1, IsLock: false, Deck: not null },
        _ => !item.IsLock,
    };

    public async Task Load()
    {
        if (screen.Session.Handover.PrevSceneName == SceneName.MAIN_MENU) _ = screen.Sound.PlayBGM("M05");
        if (Services.UgAbilityRank.village is null) await Services.UgAbilityRank.Get();
        var decks = await Services.UgDeck.GetUgDeck();
        Items = [.. Enumerable.Range(1, DeckRules.Slots).Select(number => Item(number, decks.FindLast(deck => deck.number == number)))];
    }

    public void OnTapCopy() => Begin(Status.COPY, "コピーするデッキを\n選択してください");
    public void OnTapDelete() => Begin(Status.DELETE, "削除するデッキを\n選択してください");
    public void OnTapName() => Begin(Status.NAME, "名前を変更するデッキを\n選択してください");

    public void OnTapBack()
    {
        screen.Sound.PlaySE(Config.SE.CANCEL);
        screen.ChangeScene(exit);
    }

    public void OnTapCancel()
    {
        if (State == Status.LIST) return;
        screen.Sound.PlaySE(Config.SE.CANCEL);
        (State, _copySrc, CurrentEdit, NamedNow) = (Status.LIST, null, 0, 0);
        Changed?.Invoke();
    }

    public async Task OnTapItem(DeckItemData item)
    {
        if (State == Status.LIST) Highlight(item.Number);
        if (!CanTake(item))
        {
            // An empty place can't be meant as what to copy.
            if (State == Status.COPY && _copySrc is null) return;
            await screen.Refuse(State == Status.DELETE && item.Number == 1 ? "一つ目のデッキは\n削除できません" : "");
            return;
        }
        if (State != Status.NAME)
        {
            screen.Sound.PlaySE(Config.SE.OK);
            // A name that is still on its way would come after what is done with the deck now.
            await screen.Await(screen.Sent);
        }
        await Take(item);
    }

    /// <summary>With keys the deck is chosen before the work. A copy then waits for its place; after all else the list is as before.</summary>
    public async Task Begin(Status work, DeckItemData item)
    {
        if (State != Status.LIST) return;
        State = work;
        await OnTapItem(item);
        if (State != work || _copySrc is not null) return;
        State = Status.LIST;
        Changed?.Invoke();
    }

    /// <summary>The player has written a name for the deck that <see cref="NamedNow"/> tells.</summary>
    public async Task Rename(string name)
    {
        if (NamedNow == 0 || Items[NamedNow - 1].Deck is not { } deck) return;
        NamedNow = 0;
        // A deck has a name; who deletes it keeps the old one.
        var given = GivenName.Of(name) ?? deck.name;
        var isNew = deck.name != given;
        deck.name = given;
        Changed?.Invoke();
        if (isNew) await screen.Send(services => services.UgDeck.UpsertDeckName(deck.id, given));
    }

    private Task Take(DeckItemData item) => State switch
    {
        Status.COPY when _copySrc is not null => Copy(_copySrc.Deck!, item),
        Status.COPY => Do(() => ChooseSource(item)),
        Status.DELETE => Delete(item),
        Status.NAME => Do(() => NamedNow = item.Number),
        _ => Do(() => Edit(item)),
    };

    private Task Do(Action action)
    {
        action();
        Changed?.Invoke();
        return Task.CompletedTask;
    }

    private void Begin(Status state, string prompt)
    {
        if (State != Status.LIST) return;
        screen.Sound.PlaySE(Config.SE.OK);
        (State, Prompt, CurrentEdit) = (state, prompt, 0);
        Changed?.Invoke();
    }

    private void Highlight(int number)
    {
        CurrentEdit = number;
        Changed?.Invoke();
    }

    private void Edit(DeckItemData item)
    {
        var handover = screen.Session.Handover;
        (handover.CreateDeck, handover.EditDeckNumber) = (item.Deck is null, item.Number);
        screen.ChangeScene(SceneName.DECK_EDIT, showLoading: true);
    }

    private void ChooseSource(DeckItemData item) => (_copySrc, CurrentEdit, Prompt) = (item, item.Number, "コピー先のデッキを\n選択してください");

    private async Task Copy(UgDeck deck, DeckItemData target)
    {
        if (target.Deck is not null && !await screen.Ask("既に作成済みのデッキが存在します\n上書きしてよろしいですか？")) return;
        UgDeck? copy = null;
        if (await screen.Online(async () => copy = await Services.UgDeck.UpsertDeck(
            target.Deck?.id, deck.name, target.Number, deck.mg_card_color_id, deck.mg_card_id_general, Services.UgDeck.DeckCardParse(deck)))) Put(target.Number, copy);
    }

    private async Task Delete(DeckItemData item)
    {
        Highlight(item.Number);
        if (!await screen.Ask("このデッキのデータを削除します\nよろしいですか？")) Highlight(0);
        else if (await screen.Online(() => Services.UgDeck.DeleteDeck(item.Deck!.id))) Put(item.Number, null);
    }

    /// <summary>Another deck, or none, lies in a place now; with that the work is done.</summary>
    private void Put(int number, UgDeck? deck)
    {
        Items = [.. Items.Select(item => item.Number == number ? Item(number, deck) : item)];
        OnTapCancel();
    }

    private DeckItemData Item(int number, UgDeck? deck) =>
        DeckItemData.Of(Services, number, deck, isLock: number > Services.UgAbilityRank.village!.value);
}
