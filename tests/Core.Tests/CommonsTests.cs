using Kiban;

namespace Core.Tests;

public class CommonsTests
{
    [Theory]
    [InlineData(0, "0KB")]
    [InlineData(500, "0.5KB")]
    [InlineData((1 << 20) - 1, "1024KB")]
    [InlineData(1 << 20, "1MB")]
    [InlineData(1_310_720, "1.2MB")] // a half rounds to the even digit
    [InlineData(1_939_866, "1.8MB")]
    [InlineData(3L << 30, "3GB")]
    public void A_size_has_one_decimal_at_most(long bytes, string text) => Assert.Equal(text, Commons.Unit(bytes));

    [Fact]
    public void Numbers_look_the_same_on_every_machine() =>
        Assert.Equal(("1,234,567", "-1,234", "0"), (Commons.ToCommaNumber(1_234_567), Commons.ToCommaNumber(-1234), Commons.ToCommaNumber(0)));

    [Theory]
    [InlineData(" 蒼い空\n", "蒼い空")]
    [InlineData("𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷", "𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷")]
    [InlineData("一二三四五六七八九十一二三", null)]
    [InlineData("\u202e武\u200b蔵\0", "武蔵")] // signs that turn the line around or aren't seen
    [InlineData(" \u3000\t", null)]
    [InlineData("\ufe0f\u034f", null)] // they need a letter before them
    [InlineData("か\u3099", "か\u3099")]
    public void A_name_has_up_to_twelve_characters_that_can_be_seen(string text, string? name) => Assert.Equal(name, GivenName.Of(text));
}
