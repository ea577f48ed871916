using Model;

namespace Core.Tests;

public class FriendDataTests
{
    [Theory]
    [InlineData("20260510120000", true)] // a whole second has no fraction
    [InlineData("20260510115951001", true)]
    [InlineData("20260510115950999", false)]
    [InlineData("yesterday", false)]
    [InlineData(null, false)]
    public void A_request_is_fresh_for_less_than_ten_whole_seconds(string? sent, bool canAnswer)
    {
        var letter = IndexedRecord.Deserialize<FriendDataSP>(IndexedRecord.Serialize(new FriendDataSP { _requestTime = sent }))!;
        Assert.Equal(canAnswer, letter.CanAnswer(new(2026, 5, 10, 12, 0, 0, 999)));
    }
}
