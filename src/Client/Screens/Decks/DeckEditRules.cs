namespace Screens.Decks;

/// <summary>In what editing a deck by touch and with keys differ.</summary>
public sealed record DeckEditRules
{
    /// <summary>Every card that the deck can't take is covered. Otherwise only what the player has no more of, or has in the deck as often as may be.</summary>
    public bool CoversRefused { get; init; }

    /// <summary>Another leader may come from outside the deck and drives others of his kind out. Otherwise he must be in it, the only one of his kind.</summary>
    public bool IsAnyLeader { get; init; } = true;

    public string ChangeColor { get; init; } = "旗色を変えると\n編集中の内容が失われます\nよろしいですか？";
    public string Lead { get; init; } = "大将カードを選択してください";
    public string Save { get; init; } = "編集したデッキを保存し\n編集を終了します\nよろしいですか？";
    public string Leave { get; init; } = "編集した内容を破棄して\n編集を終了します\nデータ保存は行われませんが\nよろしいですか？";

    public static readonly DeckEditRules Touch = new();
    public static readonly DeckEditRules Pad = new()
    {
        CoversRefused = true, IsAnyLeader = false,
        ChangeColor = "デッキの状態を初期状態に戻します\n編集中の内容が失われますがよろしいですか？",
        Lead = "デッキの総大将を選択してください。",
        Save = "編集したデッキを保存し編集を終了します\nよろしいですか？",
        Leave = "編集した内容を破棄して編集を終了します\nデータ保存は行われませんがよろしいですか？",
    };
}
