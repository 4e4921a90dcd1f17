/*
 * Checks that Amounts.Separate puts commas into the whole part of larger amounts, and leaves
 * decimals, tags, leading zeros, dates, the year in "Since 2024", commas already there and digits
 * joined to letters as they are.
 */
namespace Tovrin.Engine.Tests;

public sealed class AmountsTests
{
    [Theory]
    [InlineData("999", "999")]
    [InlineData("48650", "48,650")]
    [InlineData("+1234567", "+1,234,567")]
    [InlineData("1000/20000", "1,000/20,000")]
    [InlineData("1234.5678", "1,234.5678")]
    [InlineData("48,650", "48,650")]
    [InlineData("<color=#1E642800>5000</color> / <size=1000>7", "<color=#1E642800>5,000</color> / <size=1000>7")]
    [InlineData("0012345", "0012345")]
    [InlineData("2026-12-27", "2026-12-27")]
    [InlineData("2021/09/01", "2021/09/01")]
    [InlineData("Since 2024", "Since 2024")]
    [InlineData("Unit001000", "Unit001000")]
    public void Only_amounts_get_separators(string text, string shown) => Assert.Equal(shown, Amounts.Separate(text));
}
