/*
 * Follows lost treasure boxes from their contents to their payment in the field. The claim tests
 * put one box into the shop's record, open the popup by message and answer it through its buttons.
 * One box is worth 120 gold, and 600 after an announcement, so the gold tells which way it was
 * paid and how often. The record's count and Party.Control tell whether the boxes are still owed
 * and whether the player may walk.
 */
namespace Tovrin.Tests.World;

public class LostTreasureBoxTests : FieldTest
{
    /// <summary>
    /// Up to three boxes give one full portion per kind. The row for four fits shares of 40, 20, 20
    /// and 20 percent: 4 times 120 is 480, of which 192 is gold, and 4 times 24 is 96, of which 19
    /// is stone.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "GOLD 120")]
    [InlineData(3, "GOLD 120, STONE 24, TREE 30")]
    [InlineData(4, "GOLD 192, STONE 19, TREE 24, MEAT 14")]
    public void A_few_boxes_are_one_of_each_kind_and_more_are_shared_out(int boxes, string contents) =>
        Assert.Equal(contents, string.Join(", ", LostBoxContents.Of(boxes).Select(reward => $"{reward.Type} {reward.Amount}")));

    [Fact]
    public void A_refused_claim_keeps_the_boxes_on_offer_and_an_announcement_pays_them_fivefold_once()
    {
        var (record, gold) = (UserDataManager.UserShop.lostBox, User.GetResource(RESOURCE_TYPE.GOLD));
        record.count = 1;
        UIStateManager.Send(EventMessageKeys.OpenPopLostTreasureBox, UIPopLostTreasureBoxParam.Create(1));
        Play(0.5);
        // Back must not close the popup, since Take is still expected on it.
        PressBack();
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Click(Eyes.Named("Take")!.Object);
        // After the refusal the box is still counted, no gold has come and the popup goes on
        // holding the player.
        Assert.Equal((1, gold, false), (record.count, User.GetResource(RESOURCE_TYPE.GOLD), Party.Control));

        UserDataAPIManager.Instance.Rehearse();
        var view = Popup<UIPopLostTreasureBoxState>()!.View!;
        Click(Eyes.Named("Advert")!.Object);
        // The plain claim is pressed while the announcement is pending. Were it paid as well, the
        // gold would rise by 720 instead of 600.
        view.OnBtnNormalClick();
        HearAnnouncement();
        Until(() => Screen.IsEmptyPopup(), "the popup has closed", 3);
        Assert.Equal((gold + 600, true), (User.GetResource(RESOURCE_TYPE.GOLD), Party.Control));
    }

    [Fact]
    public void Who_closes_the_question_hears_nothing_and_quiet_that_is_bought_on_it_needs_no_ticket()
    {
        var gold = User.GetResource(RESOURCE_TYPE.GOLD);
        UserDataManager.UserShop.lostBox.count = 1;
        UIStateManager.Send(EventMessageKeys.OpenPopLostTreasureBox, UIPopLostTreasureBoxParam.Create(1));
        Play(0.5);
        Click(Eyes.Named("Advert")!.Object);
        Popup<UIPopAskADTicketState>()!.View!.OnCloseClick();
        Play(0.5);
        // Turning down the ticket question must leave this toast unsaid; Logged holds the lines
        // written so far.
        Assert.DoesNotContain(Logged, static line => line.Contains(UtilDunmere.Localize("LocalizeUIToast000015"), StringComparison.Ordinal));

        Click(Eyes.Named("Advert")!.Object);
        UserDataManager.UserShop.OnActivePrivilege(PRIVILEGE_TYPE.ADS);
        // The privilege is set first and the message sent after it, so that the open question
        // looks again and finds that it is no longer needed.
        UIStateManager.Send(EventMessageKeys.Update_Item);
        Until(() => Screen.IsEmptyPopup(), "both have closed", 3);
        // Five times 120 gold is paid and the one ticket is still in the bag.
        Assert.Equal((gold + 600, 1), (User.GetResource(RESOURCE_TYPE.GOLD), UserDataManager.UserInventory.GetInventoryItemCount(ItemKeys.AdTicket)));
    }

    [Fact]
    public void While_saving_is_blocked_the_boxes_stay_owed_and_hold_nobody()
    {
        var record = UserDataManager.UserShop.lostBox;
        record.count = 1;
        UIStateManager.Send(EventMessageKeys.OpenPopLostTreasureBox, UIPopLostTreasureBoxParam.Create(1));
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.BlockedOthers);
        PressInTurn("Take");
        // Unlike after ApiFail, the popup closes and the player walks on, while the box remains in
        // the record for later.
        Assert.Equal((1, true, true), (record.count, Screen.IsEmptyPopup(), Party.Control));
        // The bonfire's sequence has to be complete at once although a box is owed, or whoever
        // waits for it would be stuck.
        Assert.True(BonfireActor.SequenceOffLineReward().IsCompleted);
    }
}
