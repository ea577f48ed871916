using Model;

namespace Screens.Friends;

/// <summary>How one kind of screen writes to the other players'. Two kinds never meet.</summary>
/// <param name="TokenStart">What the names of its battles begin with.</param>
/// <param name="MailboxOf">Where a player, given by his game-data id, gets his letters.</param>
public sealed record MailStyle(string TokenStart, Func<string, string> MailboxOf, Func<FriendDataSP, Service.Services, byte[]> Write, Func<byte[], Service.Services, FriendDataSP?> Read)
{
    public static readonly MailStyle Upright = new("fr_sp_", id => id, (letter, _) => IndexedRecord.Serialize(letter), (bytes, _) => IndexedRecord.Deserialize<FriendDataSP>(bytes));

    public static readonly MailStyle Wide = new("fr_", id => $"{FriendMailbox.WideOf(id)}", (letter, services) => IndexedRecord.Serialize(ToWide(letter, services)), FromWide);

    private static FriendDataPad ToWide(FriendDataSP letter, Service.Services services) => new()
    {
        ugRootId = letter.ugRootId, name = letter.name, networkId = FriendMailbox.WideOf(letter.ugRootId), token = letter.token, answer = letter.answer,
        mapId = letter.mapId, deckNum = letter.deckNum, taisyoCardNum = letter.taisyoCardNum, requestTime = letter.requestTime.UtcDateTime,
        rank = services.MgClass.classList.FirstOrDefault(each => each.id == letter.onlineRankId)?.class_number ?? 0,
    };

    private static FriendDataSP? FromWide(byte[] bytes, Service.Services services) => IndexedRecord.Deserialize<FriendDataPad>(bytes) is not { } letter ? null : new()
    {
        ugRootId = letter.ugRootId, name = letter.name, token = letter.token, answer = letter.answer, mapId = letter.mapId, deckNum = letter.deckNum,
        taisyoCardNum = letter.taisyoCardNum, onlineRankId = services.MgClass.GetOnline(letter.rank)?.id ?? "", onlineStatus = (int)Config.OnlineStatus.ONLINE,
        requestTime = letter.requestTime,
    };
}
