using Model;

namespace Core.Tests;

public class FriendDataTests
{
    [Theory]
    [InlineData("20260510120000", true)] // a whole second has no fraction
    [InlineData("20260510115951001", true)]
    [InlineData("20260510115950999", false)]
    [InlineData("20260510120010", true)] // the friend's clock is ahead
    [InlineData("20260510120011", false)]
    [InlineData("00010101000000", false)]
    [InlineData("yesterday", false)]
    [InlineData(null, false)]
    public void A_request_is_fresh_for_less_than_ten_whole_seconds(string? sent, bool canAnswer)
    {
        var letter = IndexedRecord.Deserialize<FriendDataSP>(IndexedRecord.Serialize(new FriendDataSP { _requestTime = sent }))!;
        Assert.Equal(canAnswer, letter.CanAnswer(new(2026, 5, 10, 3, 0, 0, 999, TimeSpan.Zero))); // noon in Japan
    }

    [Fact]
    public void The_time_of_a_request_is_the_same_wherever_it_is_read()
    {
        var request = new FriendDataSP { requestTime = new(2026, 5, 9, 22, 0, 0, 500, TimeSpan.FromHours(-5)) };
        Assert.Equal("202605101200005", request._requestTime);
        Assert.True(request.CanAnswer(new(2026, 5, 10, 3, 0, 5, TimeSpan.Zero)));
    }

    [Fact]
    public void A_chosen_deck_has_a_fixed_form() =>
        Assert.Equal("1d000000010000001000000014000000030000000500000047572d3132", Convert.ToHexStringLower(IndexedRecord.Serialize(new DeckData { number = 3, taisyo = "GW-12" })));
}
