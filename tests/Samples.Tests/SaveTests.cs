/*
 * Checks what the samples write to the data folder and what they read from it after a restart.
 * Calling Start a second time drops everything but that folder, so a value seen afterwards must
 * have come from the file. The last test reads the fixed tables instead and pins how a missing row
 * is reported.
 */
namespace Tovrin.Tests;

public class SaveTests : SampleTest
{
    [Fact]
    public void Claims_and_stars_outlive_a_restart_and_the_eighth_day_begins_anew()
    {
        Start();
        for (var day = 1; day <= 7; day++)
        {
            Visitor.Press("Tab3", "Attendance", $"Day{day}", "OK", "CloseButton", "Tab1", "Stars", "Save");
            Start();
            Visitor.Press("Tab1", "Day", "Day");
            // One round claims one day and gains one tier, starting from tier 1. After day 7 the
            // index is back at 0 and the tier is 8.
            Assert.Equal((day % 7, day + 1), (Save.attendances.curIndex, Save.battlepass.battlePassData.Tier));
        }
        // All seven days can be claimed again, although each was claimed in the loop.
        Assert.Equal(7, Save.attendances.datas.Count(record => !record.IsRewarded()));
    }

    [Fact]
    public void The_file_also_holds_what_is_worked_out()
    {
        Start();
        Save.Save();
        var text = LocalSave.LoadData(DataFolder.File("ExampleUserDatas"));
        // The order of members counts here too: system and its start time come first.
        Assert.StartsWith("""{"system":{"startTime":{"Ticks":""", text);
        Assert.All(["\"DayOfWeek\":2", "\"rewardKey\":\"Reward_Gold\"", "\"MaxTier\":10", "\"exp\":0", "\"systemLanguage\":10"], member => Assert.Contains(member, text));
    }

    /// <summary>
    /// Empty text and a list are logged as unreadable, while an empty object is read silently; in
    /// all three cases the first values are used.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("[1]", true)]
    [InlineData("{}", false)]
    public void A_file_without_a_save_gives_the_first_values(string data, bool isLogged)
    {
        // Written before Start, because the save is loaded while the program starts.
        LocalSave.SaveFile(DataFolder.File("ExampleUserDatas"), "1", data);
        Start("UserData");
        Assert.Equal((100, 7, true), (Save.user.gold, Save.attendances.datas.Count, Save.option.isBGM));
        Assert.Equal(isLogged, Logged.Exists(line => line.Contains("cannot be read")));
    }

    [Theory]
    [InlineData("LocalSave", 10)]
    [InlineData("UserData", 100)]
    public void Only_what_was_saved_comes_back(string scene, int first)
    {
        Start(scene);
        Assert.True(Visitor.Sees($"Lv:{first}"));
        // Each Change adds one level. The third comes after Save, so 10 returns as 12 and not as
        // 13.
        Visitor.Press("Change", "Change", "Save", "Change");
        Start(scene);
        Assert.True(Visitor.Sees($"Lv:{first + 2}"));
    }

    [Fact]
    public void Rows_are_found_by_key_position_and_number()
    {
        Start();
        Assert.Equal(RewardType.CardBoxB, ExampleTableAccess.GetTableExampleRewardData(9)!.rewardType);
        // A missing row would give (0, 0) and fail the comparison instead of throwing.
        Assert.Equal((35, 18), ExampleTableAccess.GetTableBattlePassDataWithNumber(35) is { } last ? (last.level, last.day) : default);
        Logged.Clear();
        Assert.Null(ExampleTableAccess.GetTableExampleAttendanceData(-1));
        Assert.Null(ExampleTableAccess.GetTableBattlePassDataWithNumber(0));
        Assert.Equal(0, ExampleTableAccess.GetExampleDefineValue("None"));
        // The exact list also shows that the position -1 gives null without a line in the log,
        // while the number 0 logs an error and an unknown name a warning.
        Assert.Equal(["Error: TableBattlePassData Is Null // Level : 0", "Warning: Not Find TableExampleDefineValueData // KeyName : None"], Logged);
    }
}
