namespace Battle.View;

internal static class Kanji
{
    private const string Digits = "〇一二三四五六七八九";

    /// <summary>A number from 1 to 99 in Japanese signs.</summary>
    public static string Number(int number) =>
        number < 10 ? $"{Digits[number]}" : $"{(number >= 20 ? Digits[number / 10] : "")}十{(number % 10 > 0 ? Digits[number % 10] : "")}";
}
