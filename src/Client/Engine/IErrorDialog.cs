namespace Engine;

/// <summary>What the error overlay does: shows a message until the player has seen it. Any key closes it.</summary>
public interface IErrorDialog : IKeyTaker
{
    Task Show(string message);
}

public static class ErrorText
{
    public const string NETWORK_CONNECT = "ネットワークの接続に失敗しました。\nタイトル画面に戻ります。\n";
    public const string SERVER_CONNECT = "サーバーの接続に失敗しました。\nタイトル画面に戻ります。\n";
    public const string NO_ROOM = "この端末に保存できません。\n空き容量を確かめてください。";
    public const string NO_SERVER = "この端末のサーバーを起動できません。\n理由はターミナルに出ています。";
    public const string OLD_GAME = "ゲームの版が古いため、\nサーバーに接続できません。\n新しい版に更新してください。";
    public const string NO_SCREEN = "この先の画面はまだありません。\nタイトル画面に戻ります。\n";
    public const string MAINTENANCE = "サーバーメンテナンス中です。";
}
