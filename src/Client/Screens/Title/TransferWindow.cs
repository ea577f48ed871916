using Service;

namespace Screens.Title;

/// <summary>Whether the player wants to link this device's account or to fetch another one.</summary>
public sealed class TransferWindow(Transfer transfer) : TitleWindow("データ引継")
{
    /// <summary>The window that the player wants to see next.</summary>
    public TitleWindow? Next { get; private set; }

    protected override IEnumerable<Node> Entries() =>
    [
        Entry("entry_friend", "データ連携", "引継ぎの準備をする", () => transfer.HasAccount ? Open(new LinkWindow(transfer)) : transfer.TellNoAccount()),
        Entry("entry_recruit", "データ引継", "連携したデータをこの端末に移す", () => Open(new FetchWindow(transfer))),
    ];

    private Task Open(TitleWindow window)
    {
        Next = window;
        Answer(true, Config.SE.OK);
        return Task.CompletedTask;
    }
}

/// <summary>The logins that the account can be linked to, and whether it is.</summary>
public sealed class LinkWindow(Transfer transfer) : TitleWindow("データ連携")
{
    private readonly List<Action> _texts = [];

    protected override IEnumerable<Node> Entries() => [Login(InheritType.FACEBOOK), Login(InheritType.TWITTER)];

    private Sprite Login(InheritType service)
    {
        var name = Transfer.NameOf(service);
        var paper = new Sprite("panel_paper", 640, 200);
        var state = paper.Add(new Text("", 28, Palette.Vermilion)).At(320, 26, 0.5f, 0);
        var note = paper.Add(new Text("", 26, Palette.Ink)).At(320, 62, 0.5f, 0);
        var button = paper.Add(new CustomButton("", Link, width: 400, height: 72)).Centre(320, 146);
        _texts.Add(Tell);
        Tell();
        return paper;

        void Tell()
        {
            var isLinked = transfer.IsLinked(service);
            state.Value = isLinked ? $"{name}連携済みです" : "";
            note.Value = isLinked ? $"{name}との連携を解除します" : $"{name}と連携します";
            button.Label!.Value = isLinked ? $"{name}連携解除" : $"{name}との連携";
        }

        async Task Link()
        {
            await transfer.Link(service);
            foreach (var text in _texts) text();
        }
    }
}

/// <summary>The logins from which an account can be fetched.</summary>
public sealed class FetchWindow(Transfer transfer) : TitleWindow("データ引継")
{
    protected override IEnumerable<Node> Entries() => [Login(InheritType.FACEBOOK), Login(InheritType.TWITTER)];

    private CustomButton Login(InheritType service) => new(Transfer.NameOf(service), () => transfer.Fetch(service), width: 640, height: 104);
}
