/*
 * Opens the treasure box popup with a callback and checks what the callback hears: true for the
 * better reward, false for the plain one or for a box put back. The callback must be called just
 * once per popup, and the weekly treasure quest counts the visit whatever was chosen. The second
 * test buys freedom from notices while the popup is open and then takes the better reward
 * directly.
 */
namespace Tovrin.Tests;

public sealed class LuggageTests : PlayTest
{
    [Theory]
    [InlineData("PutBack", false)]
    [InlineData("Take", false)]
    [InlineData("Read", true)]
    public void It_reports_once_which_label_was_earned_and_counts_a_treasure(string button, bool isEarned)
    {
        StartSample();
        // The first look at the calendar renews the boards.
        Play(15);
        var box = button == "PutBack" ? null : TableAccess.RowsOf(TableAccess.GetTableTreasureBoxDictionary()).First();
        box?.SetReward();
        box?.defaultReward!.RewardAmount = 10;
        // 25 is two and a half times 10, and the label shows it as ×2.
        box?.adReward!.RewardAmount = 25;
        var quest = UserDataManager.UserQuest.WeekQuest.First(quest => quest.TableInstantQuest?.questType == INSTANT_QUEST.TREASURE);
        quest.value = 0;
        List<bool> heard = [];
        UIStateManager.Send(EventMessageKeys.OpenTreasureBoxPopup, UITreasureBoxPopupParam.Create(box, heard.Add));
        Play(0.5);
        Assert.Equal(box is not null, Popup<UITreasureBoxPopupState>()!.View!.Object.GetAllBelow<Label>(alsoInactive: false).Exists(label => label.Text == "×2"));

        PressInTurn(button);
        if (isEarned) HearAnnouncement();
        Play(1);
        Assert.Equal([isEarned], heard);
        Assert.Equal(1, quest.value);
        Assert.Null(Popup<UITreasureBoxPopupState>());
    }

    [Fact]
    public void It_stays_while_quiet_is_bought_and_then_the_better_label_needs_no_notice()
    {
        StartInWorld(SampleGame.Furnish);
        var box = TableAccess.RowsOf(TableAccess.GetTableTreasureBoxDictionary()).First();
        box.SetReward();
        List<bool> heard = [];
        UIStateManager.Send(EventMessageKeys.OpenTreasureBoxPopup, UITreasureBoxPopupParam.Create(box, heard.Add));
        var view = Popup<UITreasureBoxPopupState>()!.View!;
        PressInTurn("BuyQuiet");
        // The lock holds until the purchase is through; only then can the better reward be had
        // without an announcement.
        Assert.True(view.IsCloseLock);
        PressInTurn("Pay");
        Until(() => !view.IsCloseLock && UserDataManager.UserShop.AdSkip, "quiet is bought");
        view.OnClickReward(ad: true);
        Play(1);
        Assert.Equal([true], heard);
    }
}
