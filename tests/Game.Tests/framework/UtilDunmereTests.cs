namespace Tovrin.Tests.Framework;

public class UtilDunmereTests
{
    [Theory]
    [InlineData(2.5, 2)]
    [InlineData(3.5, 4)]
    [InlineData(-0.5, 0)]
    [InlineData(-1.7, -2)]
    [InlineData(3e10, int.MaxValue)]
    [InlineData(float.NaN, 0)]
    [InlineData(float.PositiveInfinity, int.MinValue)]
    public void Halves_round_to_the_even_neighbour(float value, int whole) => Assert.Equal(whole, UtilDunmere.ToIntRound(value));

    [Theory]
    [InlineData(-5000, "-5000", "-5,000")]
    [InlineData(0, "0", "0")]
    [InlineData(1999, "1.9K", "1,999")]
    [InlineData(999999, "999.9K", "999,999")]
    [InlineData(1000000, "1.0M", "1,000,000")]
    [InlineData(2147483647, "2.1B", "2,147,483,647")]
    public void Large_numbers_are_cut_not_rounded(int num, string high, string comma)
    {
        Assert.Equal(high, UtilDunmere.IntToHighstring(num));
        Assert.Equal(comma, UtilDunmere.IntToCommaString(num));
    }

    [Fact]
    public void Times_show_whole_units()
    {
        Assert.Equal("01:00", UtilDunmere.GetTimeMSText(59.9996));
        Assert.Equal("100:00", UtilDunmere.GetTimeMSText(6000));
        Assert.Equal("7\u00A0s", UtilDunmere.GetTimeDHMSTextLocalizeSplit(7));
        Assert.Equal("1\u00A0h", UtilDunmere.GetTimeDHMSTextLocalizeSplit(3600));
        Assert.Equal("1\u00A0d 2\u00A0h", UtilDunmere.GetTimeDHMSTextLocalizeSplit((26 * 3600) + 184));
    }

    [Fact]
    public void Days_and_weeks_change_at_midnight()
    {
        Assert.Equal((0, 1), (UtilDunmere.GetWeek(345599), UtilDunmere.GetWeek(345600)));

        const long midnight = 20000 * 86400L;
        APIManager.ServerClock = new ServerClock();
        APIManager.ServerClock.Adjust(midnight + 60);
        Assert.Equal(1, UtilDunmere.GetDayInterval(midnight - 60));
        Assert.Equal(86340, UtilDunmere.GetLeftTimeDayChange());
        APIManager.ServerClock = null;
    }

    [Fact]
    public void Weights_decide_a_pick()
    {
        Assert.Equal(-1, UtilDunmere.RandomIndex([0f, 0f]));
        Assert.Equal(-1, UtilDunmere.RandomIndex(new List<int>()));
        Chance.Source = new Random(1);
        var firsts = Enumerable.Range(0, 5000).Count(_ => UtilDunmere.RandomIndex([3, 1]) == 0);
        Chance.Reset();
        Assert.InRange(firsts, 3650, 3850);
    }

    [Fact]
    public void Colours_are_read_from_their_digits()
    {
        Assert.Equal(new Color(1, 0, 0, 128 / 255f), UtilDunmere.ToHexColor("#FF000080"));
        Assert.Equal(new Color(1, 0, 0), UtilDunmere.ToHexColor("FF0000"));
        Assert.Contains("'G'", Assert.Throws<FormatException>(() => UtilDunmere.ToHexColor("GG0000")).Message);
        Assert.Equal(new Color(1, 0, 0), UtilDunmere.HexToColor("#F00"));
        Assert.Equal(UtilDunmere.GetColor(1), UtilDunmere.GetColor(31));
    }
}
