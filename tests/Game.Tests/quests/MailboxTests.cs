/*
 * Plays the mailbox through its popups and checks which mails pay. The constructor runs before
 * each case, starts a new player's game and empties the shared mail list. A test then fills that
 * list before it opens the mailbox, or hands a single mail straight to its detail popup.
 */
namespace Tovrin.Tests;

public class MailboxTests : PlayTest
{
    private static List<MailData> Mails => UserDataManager.UserInventory.MailDatas;

    private static long Now => APIManager.GetNowUnixTime();

    public MailboxTests()
    {
        StartSample(static () => SampleGame.NewPlayer());
        Mails.Clear();
    }

    [Fact]
    public void Taking_all_pays_what_waits_and_tidying_up_keeps_it()
    {
        // One is taken, one waits and one expired a second ago. The amounts differ by a digit, so
        // a sum of 11 or 110 would tell which mail was wrongly paid.
        Mails.AddRange([Gleams(1, complete: true), Gleams(10), Gleams(100, left: -1)]);
        UIStateManager.Send(EventMessageKeys.OpenMailPopup);
        var box = Popup<UIMailPopupState>()!.View!;

        box.OnClickDelete();
        Popup<UIOkCancelPopupState>()!.View!.OnClickConfirm();
        Assert.Equal(10, Assert.Single(Mails).RewardDatas[0].RewardAmount);

        box.OnClickGetAll();
        // The second press comes before any frame has run, and must not raise the 10 to 20.
        box.OnClickGetAll();
        Play(3);
        Assert.Equal(10, User.GetResource(RESOURCE_TYPE.DIA));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(8)]
    public void A_row_has_a_cell_for_each_reward(int count)
    {
        // This mail brings the first reward itself, so for 5 the loop adds Item003001 to
        // Item003004.
        Mails.Add(Gleams(1));
        while (Mails[0].RewardDatas.Count < count) Mails[0].RewardDatas.Add(new RewardData(REWARD_TYPE.ITEM, $"Item00300{Mails[0].RewardDatas.Count}", 1));
        UIStateManager.Send(EventMessageKeys.OpenMailPopup);
        Play(1);
        var rewards = Popup<UIMailPopupState>()!.View!.Object.GetAllBelow<MailRewards>(alsoInactive: false)[0].Object;
        Assert.Equal(count, rewards.GetAllBelow<UIInventoryCell>(alsoInactive: false).Count);
        Assert.InRange(rewards.Layout!.CanvasBox.Width, 290, 310);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, false)]
    public void A_mail_can_be_taken_up_to_the_second_in_which_it_expires(int left, bool isTaken)
    {
        var mail = Gleams(10, left);
        UIStateManager.Send(EventMessageKeys.OpenMailDetailPopup, UIMailDetailPopupParam.Create(mail));
        Popup<UIMailDetailPopupState>()!.View!.OnClickConfirm();
        Assert.Equal(isTaken, mail.Complete);
    }

    [Fact]
    public void What_is_only_listed_is_not_granted()
    {
        var before = Logic_ItemNavigation.GetItemCount("Item009106");
        // It is unclaimed and has a minute left, so neither can be why the count stays.
        new MailData("", "", Now, Now + 60, false, [new RewardData("Item009106", 1)]).GetReward();
        Assert.Equal(before, Logic_ItemNavigation.GetItemCount("Item009106"));
    }

    private static MailData Gleams(int amount, int left = 600, bool complete = false) =>
        new("Tips", "From under the plates.", Now, Now + left, complete, [new RewardData("Item002005", amount)]);
}
