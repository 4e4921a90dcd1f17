/*
 * Checks the office: daily signature, gifts, payment in gold bars, levels with their privileges,
 * and ranks. Some tests call the logic on a prepared save, others open the window with OpenOffice
 * and press its buttons by name. They share the player's contribution record, so goods and levels
 * are read before an action and compared after it. Saves are also refused on purpose, to show that
 * nothing changes then.
 */
using System.Globalization;

namespace Tovrin.Tests;

public class OfficeTests : QuestScreenTest
{
    /// <summary>
    /// In seconds, as the game's clock counts them.
    /// </summary>
    private const long Day = 86400;

    private static ContributionData Record => User.contributionData;

    private static int Bars => User.GetResource(RESOURCE_TYPE.GOLD_BAR);

    private static int Gleams => User.GetResource(RESOURCE_TYPE.DIA);

    /// <summary>
    /// The streak goes on only if the last claim was yesterday. Begun 1 day ago it pays 4 bars, 9
    /// days ago 14. In the last case a day was missed, so the 5 days count for nothing and it pays
    /// 2.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 4)]
    [InlineData(9, 1, 14)]
    [InlineData(5, 2, 2)]
    public void The_signature_pays_once_by_the_days_in_a_row(int streakBegan, int lastClaim, int bars)
    {
        QuestSamples.Office();
        var (now, before) = (APIManager.GetNowUnixTime(), (Bars, Gleams));
        (Record.lastTime, Record.stemp) = (now - (streakBegan * Day), now - (lastClaim * Day));
        // Both claims run at once and one alone may pay. The gleams come to 50 in all three cases,
        // so the streak changes just the bars.
        Wait(Task.WhenAll(OfficeCounter.TakeDailyReward(), OfficeCounter.TakeDailyReward()));
        Assert.Equal((before.Bars + bars, before.Gleams + 5 + 10 + 15 + 20), (Bars, Gleams));
    }

    [Fact]
    public void A_newcomer_gets_the_first_levels_daily_reward()
    {
        QuestSamples.Office(SampleContent.Empty);
        var before = (Bars, Gleams);
        Wait(OfficeCounter.TakeDailyReward());
        Assert.Equal((before.Bars + 2, before.Gleams + 5), (Bars, Gleams));
        Assert.Equal(13, Doorstep.Gathered(6, 7200, 0.1f));
    }

    [Fact]
    public void By_mouse_the_counter_opens_on_what_waits_signs_gives_and_takes_bars()
    {
        OpenOffice();
        // Bars aren't noted, since the sample's stock is fixed: 104 after signature and gift, 24
        // after the first payment, 0 after the second.
        var gleams = Gleams;
        PressInTurn("SignToday");
        // Each reward window has to be closed before the next button is pressed, and Dismiss waits
        // until it lets itself be closed.
        Dismiss<UICompensationPopupState>();
        PressInTurn("TakeGift");
        Assert.Equal((104, gleams + 50 + 300, false), (Bars, Gleams, Logic_Contribution.HasContributionNote()));

        PressInTurn("PayIn", "Confirm");
        // The payment took 80 of the 104 bars. Level 4 brings 400 gleams at once, which is why no
        // gift button is left further down.
        Assert.Equal((4, 24, gleams + 50 + 300 + 400), (Record.contributionLevel, Bars, Gleams));
        Assert.Equal(10, TotalGlobalStat.GetStat(UPGRADE_STAT.INVEN_COUNT));
        Assert.Null(Popup<UIPopBuyContributionState>());
        Dismiss<UIPopContributionLvupState>();
        Assert.Null(Eyes.Named("TakeGift"));

        PressInTurn("PayIn", "All", "Confirm");
        // The remaining 24 bars all go in.
        Assert.Equal((624, 0), (Record.contributionExp, Bars));
        Dismiss<UIPopFameUpgradeState>();
        Assert.True(UIManager.Instance.MainView.UITopTab.IsActive);
    }

    [Fact]
    public void Refused_saves_leave_goods_level_and_claims_as_they_were()
    {
        OpenOffice();
        // Taken before the refusal is rehearsed. The boxed tuples compare by value, so a single
        // changed number fails the test.
        var before = State();
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Wait(OfficeCounter.TakeDailyReward());
        Wait(OfficeCounter.TakeGift(Logic_Contribution.FindRow(3)!));
        UIStateManager.Send(EventMessageKeys.OpenBuyContributionPopup);
        Popup<UIPopBuyContributionState>()!.View!.OnClickPurchase();
        Play(2);

        Assert.Equal(before, State());
        Assert.Null(Popup<UIPopContributionLvupState>());
        // Input must not stay blocked after a failed request.
        Assert.False(UIManager.Instance.IsBlocked);

        static object State() =>
            (Bars, Gleams, Record.stemp, Record.contributionLevel, Record.contributionExp, Record.receivedLvupReward.Count, TotalGlobalStat.GetStat(UPGRADE_STAT.INVEN_COUNT));
    }

    [Fact]
    public void A_large_payment_stops_at_the_last_level_and_leaves_the_gifts_on_the_way()
    {
        StartSample(static () => QuestSamples.Office());
        // Far more than all levels need, so the level has to stop at 12.
        Record.AddExp(1_000_000);
        Play(1);
        Assert.Equal(12, Record.contributionLevel);
        // The last level's gift is taken on arrival. Those of levels 3 to 11 are missing from the
        // list, so they still wait to be claimed.
        Assert.Equal(["Contribution000000", "Contribution000001", "Contribution000002", "Contribution000012"], Record.receivedLvupReward);
    }

    [Fact]
    public void Privileges_of_a_later_level_show_what_is_new_first_and_then_what_grows()
    {
        QuestSamples.Office();
        // Lines with sprite 2 come first, then sprite 1, then sprite 0. The text ends in a line
        // break, which TrimEnd removes so that Split gives no empty last entry.
        Assert.Equal(
            [
                "<sprite=2><b><color=#00FF03>Roast in percent</color></b> + <b><color=#00FF03>100</color></b>",
                "<sprite=1><color=#00FF03>Places in the bag</color><color=#00FF03> + 10</color>",
                "<sprite=1><color=#00FF03>Fine cards in the pub</color><color=#00FF03> + 1</color>",
                "<sprite=0>Seconds of camp a day <color=#00FF03> + 600</color>",
                "<sprite=0>Room in the stores + 50",
                "<sprite=0>Plain cards in the pub + 1",
                "<sprite=0>Deliveries in percent + 5",
                "<sprite=0>Experience in percent + 5",
                "<sprite=0>Good cards in the pub + 1",
            ],
            Logic_Contribution.GetStatDescText(5).TrimEnd().Split('\n'));
    }

    /// <summary>
    /// Compares the text of the privileges with the figures the game really uses. Each entry pairs
    /// a piece of the text with the figure it promises. A new privilege needs an entry here, or its
    /// line matches none and the test fails. "econds" lacks its first letter so that it matches
    /// with a capital or a small one.
    /// </summary>
    [Fact]
    public void Each_privilege_is_worth_the_number_beside_it()
    {
        (string Says, Func<float> Figure)[] privileges =
        [
            ("Wood in percent", static () => 100 * TotalGlobalStat.GetDropResourceRate(RESOURCE_TYPE.TREE)),
            ("Stone in percent", static () => 100 * TotalGlobalStat.GetDropResourceRate(RESOURCE_TYPE.STONE)),
            ("Roast in percent", static () => 100 * TotalGlobalStat.GetDropResourceRate(RESOURCE_TYPE.MEAT)),
            ("econds of camp a day", static () => TotalGlobalStat.GetCampTime()),
            ("Room in the stores", static () => new ResourceSaveData().GetMaxValue(RESOURCE_TYPE.TREE)),
            ("Places in the bag", static () => Logic_InventoryCheck.GetLimitItemCount(FIELD_TYPE.WORLD)),
            ("Experience in percent", static () => 100 * TotalGlobalStat.GetStat(UPGRADE_STAT.EXP_BONUS)),
            ("Deliveries in percent", static () => 100 * TotalGlobalStat.GetStat(UPGRADE_STAT.LOST_TREASURE_BOX)),
            ("Plain cards in the pub", static () => TotalGlobalStat.AddPubHeroCardCount(GRADE_TYPE.NORMAL)),
            ("Good cards in the pub", static () => TotalGlobalStat.AddPubHeroCardCount(GRADE_TYPE.RARE)),
            ("Fine cards in the pub", static () => TotalGlobalStat.AddPubHeroCardCount(GRADE_TYPE.UNIQUE)),
            ("Gilt cards in the pub", static () => TotalGlobalStat.AddPubHeroCardCount(GRADE_TYPE.LEGEND)),
        ];
        QuestSamples.Office();
        var before = Figures(0);
        // The difference between the levels leaves out whatever else adds to a figure. Rounding
        // removes float errors, such as 4.9999 for 5.
        var gained = Figures(Logic_Contribution.GetMaxLevel()).Zip(before, static (now, then) => MathF.Round(now - then));

        var lines = Logic_Contribution.GetStatDescText(Logic_Contribution.GetMaxLevel()).TrimEnd().Split('\n');
        Assert.All(lines, line => Assert.Contains(privileges, privilege => line.Contains(privilege.Says, StringComparison.Ordinal)));
        // A privilege may have several lines, which are summed: " + 5" and " + 10" must match a
        // gain of 15. The number has to end its line, as a tag behind it would make Parse throw.
        Assert.Equal(privileges.Select(privilege => lines.Where(line => line.Contains(privilege.Says, StringComparison.Ordinal)).Sum(static line => float.Parse(line.Split(" + ")[^1], CultureInfo.InvariantCulture))), gained);

        List<float> Figures(int level)
        {
            Record.contributionLevel = level;
            // The figures come from computed totals, which don't follow the level until they are
            // updated.
            TotalGlobalStat.UpdateStat();
            return [.. privileges.Select(static privilege => privilege.Figure())];
        }
    }

    [Fact]
    public void The_first_visit_explains_itself_and_a_new_rank_is_signed_for_by_hand()
    {
        OpenOffice(static () =>
        {
            QuestSamples.Office(SampleContent.Empty);
            // Today's signature and the first gift are already taken, so neither of them waits
            // beside the rank.
            Record.Stemp();
            Record.receivedLvupReward.Add("Contribution000000");
            UserDataManager.UserHero.fameGrade = 0;
            foreach (var hero in UserDataManager.UserHero.HeroDatas.Values) hero.HeroLv = 12;
        });
        PressInTurn("Understood");
        // The grade goes from 0 to 5 without a signature. Only the step to 6 is left to be signed
        // for.
        Assert.Equal((5, true), (UserDataManager.UserHero.fameGrade, PlayerPrefsManager.FameInfo));

        PressInTurn("Sign");
        Dismiss<UIPopFameUpgradeAnimState>();
        Assert.Equal(6, UserDataManager.UserHero.fameGrade);
        Assert.Null(Eyes.Named("Sign"));
    }

    /// <summary>
    /// Without a save of its own a test gets the office sample at grade 1, so that the first
    /// visit's explanation stays away. The tab None leaves the choice of the page to the window.
    /// </summary>
    private static void OpenOffice(Action? save = null)
    {
        StartSample(save ?? (static () =>
        {
            QuestSamples.Office();
            UserDataManager.UserHero.fameGrade = 1;
        }));
        UIStateManager.Send(EventMessageKeys.OpenFamePopup, UIPopFameUpgradeParam.Create(UIFameTabType.None));
    }
}
