/*
 * Tests how the advertisement manager turns the notices of a service into a single answer for
 * whoever asked. Board takes the place of the service: it replays a scripted story when it is told
 * to show something, and notes when it was asked to load. The constructor puts it into
 * Services.Ads before a player is made, Ask starts the manager and requests a rewarded
 * advertisement, and the answers collect in _answers. Frame.Run then lets the time pass that
 * delayed answers and new attempts need.
 */
namespace Tovrin.Tests;

public class AdTests : GameTest
{
    private sealed class Board : IAdService
    {
        public event Action<AdNoticeType, string, AdImpression?>? Noticed;

        public bool Ready { get; set; } = true;

        /// <summary>
        /// Clock times of the load requests, rounded to whole seconds so that they can be compared
        /// with a plain list.
        /// </summary>
        public List<double> Loads { get; } = [];

        public AdNoticeType[] Story { get; set; } = [];

        /// <summary>
        /// The notice is raised inside the call, so a handler has run before Start returns. Without
        /// a handler nothing happens.
        /// </summary>
        public void Start(string key) => Noticed?.Invoke(AdNoticeType.Started, "", null);

        public bool IsReady(string unit) => Ready;

        public void Load(string unit)
        {
            Loads.Add(Math.Round(Clock.RealTime));
            Noticed?.Invoke(Ready ? AdNoticeType.Loaded : AdNoticeType.LoadFailed, unit, null);
        }

        /// <summary>
        /// Raises the whole story in its order within one call; with an empty story the caller
        /// hears nothing at all.
        /// </summary>
        public void Show(string unit)
        {
            foreach (var notice in Story) Noticed?.Invoke(notice, unit, new AdImpression("net", unit, "REWARDED", 0.5));
        }
    }

    private readonly Board _board = new();
    private readonly List<bool> _answers = [];

    public AdTests()
    {
        SpriteSheet.Teach();
        TextMaker.Teach();
        Services.Ads = _board;
        SampleGame.NewPlayer();
        // With this set, no question about a free ticket comes up. The tests that want the
        // question clear it again.
        UserDataManager.UserShop.watchAD = true;
        UIStateManager.Instance.SetNextStateImmediately<EmptyScreen>();
    }

    private void Ask()
    {
        MaxApplovinAdsManager.Instance.Initialize();
        MaxApplovinAdsManager.Instance.ShowRewarded((success, _) => _answers.Add(success), "SHOP");
    }

    /// <summary>
    /// The reward may come before or after the closing, and both orders count. A click without a
    /// reward does not, nor does a failure to display.
    /// </summary>
    [Theory]
    [InlineData(true, new[] { AdNoticeType.Displayed, AdNoticeType.Reward, AdNoticeType.Hidden })]
    [InlineData(true, new[] { AdNoticeType.Displayed, AdNoticeType.Hidden, AdNoticeType.Reward })]
    [InlineData(false, new[] { AdNoticeType.Displayed, AdNoticeType.Clicked, AdNoticeType.Hidden })]
    [InlineData(false, new[] { AdNoticeType.DisplayFailed })]
    public void Only_an_advertisement_seen_to_its_end_is_rewarded_and_only_once(bool rewarded, AdNoticeType[] story)
    {
        _board.Story = story;
        Ask();
        Frame.Run(3);
        Assert.Equal([rewarded], _answers);
        Assert.Equal(!rewarded, Logged.Exists(static line => line.Contains(UtilDunmere.Localize("LocalizeUIToast000015"))));
        Assert.False(UIManager.Instance.IsLoading);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_ticket_is_spent_in_the_save_of_what_it_buys_and_comes_back_with_a_refusal(bool refuses)
    {
        var (user, bag) = (UserDataManager.User, UserDataManager.UserInventory);
        bag.AddInventoryItem(ItemKeys.AdTicket, 0, 1, null, show: false);
        var gleams = user.GetResource(RESOURCE_TYPE.DIA);
        UserDataAPIManager.Instance.Rehearse(refuses ? SavePatchResultType.ApiFail : SavePatchResultType.Success);
        // Ticket and purchase share one save, so a refusal undoes both: one ticket and no new
        // gleams, against no ticket and five gleams after a success.
        ServerSave.PayWith(() => bag.UseInventoryItem(ItemKeys.AdTicket, 0, 1, null), () => ServerSave.Run("REROLL", null, () => user.AddResource(RESOURCE_TYPE.DIA, 5, null)).Forget());
        Assert.Equal(refuses ? (1, 0) : (0, 5), (bag.GetInventoryItemCount(ItemKeys.AdTicket), user.GetResource(RESOURCE_TYPE.DIA) - gleams));
    }

    [Fact]
    public void The_privilege_needs_no_advertisement_and_a_failing_service_is_asked_ever_less_often()
    {
        // The story is empty here, so the answer true can only come from the privilege.
        UserDataManager.UserShop!.privilege[PRIVILEGE_TYPE.ADS] = new() { leftTime = long.MaxValue };
        _board.Ready = false;
        Ask();
        Frame.Run(200);
        Assert.Equal([true], _answers);
        // The pause doubles from 2 to 64 seconds and then stays: 62 + 64 = 126, 126 + 64 = 190.
        // The next attempt would be at 254, after the 200 seconds that are run.
        Assert.Equal([0, 2, 6, 14, 30, 62, 126, 190], _board.Loads);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_advertisement_can_be_skipped_with_a_free_ticket(bool skips)
    {
        UserDataManager.UserShop.watchAD = false;
        _board.Story = [AdNoticeType.Displayed, AdNoticeType.Hidden];
        Ask();
        Assert.Equal(1, Tickets);
        var view = ((UIPopAskADTicketState)UIStateManager.Instance.GetCurState()!.FindSubPopup(typeof(UIPopAskADTicketState))!).View!;
        if (skips) view.OnBtnOK();
        else view.OnBtnCancel();
        Frame.Run(0.9);
        // Until the answer comes, nothing else can be pressed.
        Assert.Equal((skips ? 1 : 0, !skips), (_answers.Count, UIManager.Instance.IsLoading));
        // Together with the 0.9 above this passes one second. A story that closed without a reward
        // is answered with false only then, while the ticket was answered at once.
        Frame.Run(0.2);
        Assert.Equal((skips ? 0 : 1, skips), (Tickets, _answers.Single()));
    }

    [Fact]
    public void Who_closes_the_question_keeps_his_ticket_and_reads_nothing()
    {
        UserDataManager.UserShop.watchAD = false;
        Ask();
        ((UIPopAskADTicketState)UIStateManager.Instance.GetCurState()!.FindSubPopup(typeof(UIPopAskADTicketState))!).View!.OnCloseClick();
        Frame.Run(1);
        Assert.Equal((1, false, false), (Tickets, _answers.Single(), UIManager.Instance.IsLoading));
    }

    [Fact]
    public void Without_a_key_nothing_is_shown()
    {
        QuenrikSDK.MaxApplovin.maxSdkID = "";
        // This story would earn a reward, so the answer false shows that it was never played. No
        // frame is run: the answer comes within Ask.
        _board.Story = [AdNoticeType.Reward, AdNoticeType.Hidden];
        Ask();
        Assert.Equal([false], _answers);
        Assert.False(UIManager.Instance.IsLoading);
    }

    private static int Tickets => Logic_ItemNavigation.GetItemCount("Item009104");
}
