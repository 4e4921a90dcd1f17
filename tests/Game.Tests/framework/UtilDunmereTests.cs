/*
 * Tables of inputs and expected results for the static helpers in UtilDunmere: rounding, number
 * and time texts, calendar steps, weighted picks and colours. Most cases sit at a boundary, where
 * one unit more changes the form of the result. The tests of days and of weights replace the
 * shared ServerClock and Chance.Source and put them back afterwards.
 */
namespace Tovrin.Tests.Framework;

public class UtilDunmereTests
{
    /// <summary>
    /// Exact halves go to the even side, so 2.5 gives 2 and 3.5 gives 4. A value too large for an
    /// int stops at the maximum, and NaN becomes 0.
    /// </summary>
    [Theory]
    [InlineData(2.5, 2)]
    [InlineData(3.5, 4)]
    [InlineData(-0.5, 0)]
    [InlineData(-1.7, -2)]
    [InlineData(3e10, int.MaxValue)]
    [InlineData(float.NaN, 0)]
    [InlineData(float.PositiveInfinity, int.MinValue)]
    public void Halves_round_to_the_even_neighbour(float value, int whole) => Assert.Equal(whole, UtilDunmere.ToIntRound(value));

    /// <summary>
    /// The decimal is cut off, so 999999 stays 999.9K and does not turn into 1000.0K. Negative
    /// numbers keep all their digits.
    /// </summary>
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

    /// <summary>
    /// Minutes run past 60 where a form has no hours, as in 100:00. The split forms change units at
    /// different points: one still shows 3600 seconds as 60 minutes and changes at 3601, another
    /// changes at 3600 itself. The two-day form keeps hours up to exactly 172800.
    /// </summary>
    [Theory]
    [InlineData(nameof(UtilDunmere.GetTimeMSText), 59.9996, "01:00")]
    [InlineData(nameof(UtilDunmere.GetTimeMSText), 6000, "100:00")]
    [InlineData(nameof(UtilDunmere.GetTimeMSText), -5, "00:00")]
    [InlineData(nameof(UtilDunmere.GetTimeMSTextLocalize), 3725, "62 min 05 s")]
    [InlineData(nameof(UtilDunmere.GetTimeHMTextLocalize), 3725, "01 h 02 min")]
    [InlineData(nameof(UtilDunmere.GetTimeHMSTextLocalize), 3725, "01 h 02 min 05 s")]
    [InlineData(nameof(UtilDunmere.GetTimeHMSTextLocalizeSplit), 3600, "60 min 00 s")]
    [InlineData(nameof(UtilDunmere.GetTimeHMSTextLocalizeSplit), 3601, "01 h 00 min")]
    [InlineData(nameof(UtilDunmere.GetTimeHMTextSplit), 90000, "25:00")]
    [InlineData(nameof(UtilDunmere.GetTimeHMSTextSplit), 3600, "60:00")]
    [InlineData(nameof(UtilDunmere.GetTimeHMSTextSplit), 3725, "01:02")]
    [InlineData(nameof(UtilDunmere.GetTimeHMMText), 93784, "26:03:04")]
    [InlineData(nameof(UtilDunmere.GetTimeDHMSTextLocalizeSplit), 90000, "1 d 01 h")]
    [InlineData(nameof(UtilDunmere.GetTimeDHMSTextLocalizeSplit), 3600, "01 h 00 min")]
    [InlineData(nameof(UtilDunmere.GetTimeDHMSTextLocalizeSplit), 3599, "59 min 59 s")]
    [InlineData(nameof(UtilDunmere.GetTimeDHMSTextLocalize), 90000, "1 d")]
    [InlineData(nameof(UtilDunmere.GetTimeDHMSTextLocalize), 18000, "05 h")]
    [InlineData(nameof(UtilDunmere.GetTimeDHMSTextLocalize), 59, "00 min")]
    [InlineData(nameof(UtilDunmere.GetDHSOrHMStextSplitTwoDays), 172800, "48 h 00 min")]
    [InlineData(nameof(UtilDunmere.GetDHSOrHMStextSplitTwoDays), 172801, "2 d 00 h")]
    public void A_time_shows_whole_units(string form, double seconds, string expected) =>
        Assert.Equal(expected, ((string)typeof(UtilDunmere).GetMethod(form)!.Invoke(null, [seconds])!).Replace('\u00A0', ' '));

    [Fact]
    public void No_more_time_is_shown_than_there_can_be() =>
        Assert.Equal(("01:00:00", "00:59:59"), (UtilDunmere.GetTimeHMS_TextSplit(3601, 3600), UtilDunmere.GetTimeHMS_TextSplit(3599, 3600)));

    [Fact]
    public void Days_and_weeks_change_at_midnight()
    {
        // 345600 is four days after the Unix epoch, a Thursday, so weeks change at the start of
        // Monday.
        Assert.Equal((0, 1), (UtilDunmere.GetWeek(345599), UtilDunmere.GetWeek(345600)));

        const long midnight = 20000 * 86400L;
        APIManager.ServerClock = new ServerClock();
        APIManager.ServerClock.Adjust(midnight + 60);
        // Only two minutes lie between the two moments, but midnight is among them, so the
        // interval is 1. Sixty seconds into the day, 86400 - 60 = 86340 are left.
        Assert.Equal(1, UtilDunmere.GetDayInterval(midnight - 60));
        Assert.Equal(86340, UtilDunmere.GetLeftTimeDayChange());
        APIManager.ServerClock = null;
    }

    [Fact]
    public void Weights_decide_a_pick()
    {
        // If no weight is above zero, or there are none at all, the answer is -1, which must not
        // be used as an index.
        Assert.Equal(-1, UtilDunmere.RandomIndex([0f, 0f]));
        Assert.Equal(-1, UtilDunmere.RandomIndex(new List<int>()));
        Chance.Source = new Random(1);
        var firsts = Enumerable.Range(0, 5000).Count(_ => UtilDunmere.RandomIndex([3, 1]) == 0);
        Chance.Reset();
        // A weight of 3 out of 4 predicts 3750 of 5000 picks. The fixed seed makes the count
        // repeatable.
        Assert.InRange(firsts, 3650, 3850);
    }

    [Fact]
    public void Colours_are_read_from_their_digits()
    {
        // The last two digits are the alpha, 80 in hexadecimal being 128; without them the colour
        // is opaque. The leading sign is optional.
        Assert.Equal(new Color(1, 0, 0, 128 / 255f), UtilDunmere.ToHexColor("#FF000080"));
        Assert.Equal(new Color(1, 0, 0), UtilDunmere.ToHexColor("FF0000"));
        Assert.Contains("'G'", Assert.Throws<FormatException>(() => UtilDunmere.ToHexColor("GG0000")).Message);
        Assert.Equal(new Color(1, 0, 0), UtilDunmere.HexToColor("#F00"));
        Assert.Equal(UtilDunmere.GetColor(1), UtilDunmere.GetColor(31));
    }
}
