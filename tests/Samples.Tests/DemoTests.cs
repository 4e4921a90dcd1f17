/*
 * Walks through the demo as a visitor would, pressing named buttons or sending the messages that
 * open and close popups. Results are read from the current popup, the user's save and the logged
 * lines. Start comes first in a test, since it builds the program and the Visitor that does the
 * pressing.
 */
namespace Tovrin.Tests;

public class DemoTests : SampleTest
{
    [Fact]
    public void The_tour_comes_through_and_the_demo_can_be_entered_again()
    {
        Start(SampleScene.Menu);
        // The tour's own report is thrown away; what counts is that it ends without an exception
        // and without a warning in the log.
        new SampleTour(_ => { }).Walk();
        Assert.DoesNotContain(Logged, line => line.StartsWith("Warning", StringComparison.Ordinal));
        var visitor = new Visitor();
        visitor.Enter("Demo");
        visitor.Press("Toast");
        Assert.Single(Visitor.All<ExampleUIToastText>());
        // Two seconds are enough for the toast to go by itself.
        Frame.Run(2);
        Assert.Empty(Visitor.All<ExampleUIToastText>());
    }

    [Fact]
    public void The_chosen_tab_is_wide_and_its_page_lies_in_front()
    {
        Start();
        Assert.IsType<UISample3State>(UIStateManager.Instance.GetSubState<UISampleState>()!.CurState);
        // Five tabs share 720 units: four times 72 and 432 for the chosen one, which is the third
        // at the start.
        Assert.Equal([72, 72, 432, 72, 72], Widths());
        Visitor.Press("Tab5");
        Assert.Equal([72, 72, 72, 72, 432], Widths());
        // The Alert button belongs to the third page. A press that cannot reach its button throws,
        // which shows that the fifth page lies in front.
        Assert.Throws<TourException>(() => Visitor.Press("Alert"));
        Visitor.Press("Tab3", "Alert");
        Assert.IsType<ExampleUIAlertPopupState>(Popup);

        static int[] Widths() => [.. Visitor.All<ExampleUIMenuTab>().Select(tab => (int)Math.Round(tab.rectTransform.Size.X))];
    }

    [Fact]
    public void The_settings_open_by_their_message_and_not_by_its_name()
    {
        Start();
        Send("OpenOptionPopup");
        Assert.Null(Popup);
        Send("OpenSettingPopup");
        Visitor.Press("Music", "Language", "Korean");
        Assert.Equal((false, SystemLanguage.Korean), (Save.option.isBGM, Save.system.systemLanguage));
        Assert.True(Visitor.Sees("설정"));
    }

    [Fact]
    public void Locked_popups_stay_until_they_are_confirmed()
    {
        Start();
        Visitor.Press("Terms");
        // This close is ignored, or Agree could not be pressed next. Agreeing only lifts the lock;
        // the popup stays until the second ClosePopup.
        Send("ClosePopup");
        Visitor.Press("Agree");
        Assert.IsType<ExampleUITermsAgreePopupState>(Popup);
        Send("ClosePopup");
        Assert.Null(Popup);

        Device.SetReachability(() => false);
        Visitor.Press("Network", "Retry");
        // Neither a retry without a network nor ClearPopup removes this popup, and the later press
        // of Retry depends on that.
        Send("ClearPopup");
        Device.SetReachability(() => true);
        Visitor.Press("Retry");
        Assert.Null(Popup);
        Assert.Single(Logged, "Info: ?????? ??");
    }

    [Fact]
    public void An_alert_stays_open_and_calls_back_once()
    {
        Start();
        // The second press works only because the alert is still open, yet the callback is logged
        // once.
        Visitor.Press("Alert", "btnConfirm", "btnConfirm");
        Assert.Single(Logged, "Info: Alert Confirm Callback");
    }

    [Fact]
    public void The_lower_stack_popup_closes_the_upper()
    {
        Start();
        for (var i = 0; i < 2; i++) Visitor.Await<UISample3View>().OnAttendanceClick_NonFrameWork();
        var lower = Visitor.All<UIAttendancePopup>().First();
        // The click is made on the lower popup, but closing takes the top off the stack, so the
        // lower one is what remains.
        lower.View!.OnCloseClick();
        Steps(1);
        Assert.Same(lower, Assert.Single(Visitor.All<UIAttendancePopup>()));
    }

    /// <summary>
    /// The cool-down ends somewhere after 550 and no later than 700 seconds since the last cloud
    /// save.
    /// </summary>
    [Theory]
    [InlineData(550, false)]
    [InlineData(700, true)]
    public void The_cloud_button_waits_for_its_cool_down(int seconds, bool isReady)
    {
        Start();
        ExampleGlobalData.CloudSaveTime = SampleClock.Now.AddSeconds(-seconds);
        Send("OpenCloudDataPopup");
        Assert.Equal(isReady, Visitor.Sees(ExampleLocalizeManager.Localize("QuenrikLocalization_Setting_1012")));
    }

    [Fact]
    public void Tiers_open_by_the_day_and_are_claimed_in_order()
    {
        Start();
        var pass = Save.battlepass.battlePassData;
        pass.AddStar(95);
        // Ten stars make a tier, counted from tier 1: 95 stars reach tier 10, the highest open
        // today, and the 5 left over are shown as 0 there.
        Assert.Equal((10, 10, 0), (pass.MaxTier, pass.Tier, pass.ViewStar));
        pass.StartSeason();
        pass.AddStar(35);
        Visitor.Press("Pass");
        // After the new season 35 stars make three tiers above the first, with 5 of 10 towards the
        // next.
        Assert.True(pass.Tier == 4 && Visitor.Sees("5/10"));

        // Forty stars open tier 5, so the refusal below is due to the order and not to missing
        // stars: after tier 3, only tier 4 may be claimed.
        pass.AddStar(5);
        pass.SetRewardFree(3);
        PressFree(5);
        Assert.True(pass.rewardFreeTier == 3 && Visitor.Sees(ExampleLocalizeManager.Localize("QuenrikLocalization_Toast_2")));
        PressFree(4);
        Assert.Equal(4, pass.rewardFreeTier);

        // Each cell has a button named "Free", so the cell is found by its number first and the
        // button below it.
        void PressFree(int tier) => Visitor.Press(Util.FindChild(Visitor.All<ExampleUIBattlePassRewardElement>().Single(cell => cell.num == tier).Object, "Free")!);
    }
}
