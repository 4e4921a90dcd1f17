namespace Tovrin.Tests;

public class AdTests : GameTest
{
    private sealed class Board : IAdService
    {
        public event Action<AdNoticeType, string, AdImpression?>? Noticed;

        public bool Ready { get; set; } = true;

        public List<double> Loads { get; } = [];

        public AdNoticeType[] Story { get; set; } = [];

        public void Start(string key) => Noticed?.Invoke(AdNoticeType.Started, "", null);

        public bool IsReady(string unit) => Ready;

        public void Load(string unit)
        {
            Loads.Add(Math.Round(Clock.RealTime));
            Noticed?.Invoke(Ready ? AdNoticeType.Loaded : AdNoticeType.LoadFailed, unit, null);
        }

        public void Show(string unit)
        {
            foreach (var notice in Story) Noticed?.Invoke(notice, unit, new AdImpression("net", unit, "REWARDED", 0.5));
        }
    }

    private sealed class Tickets(int count) : IPlayer
    {
        public int Count { get; set; } = count;

        public int ItemCount(string item) => item == "Item009104" ? Count : 0;

        public void AddItem(string item, int count, string reason, bool sequence, bool show) => Count += count;

        public void TakeItem(string item, int count) => Count -= count;
    }

    private readonly Board _board = new();
    private readonly List<bool> _answers = [];

    public AdTests()
    {
        SpriteSheet.Teach();
        TextMaker.Teach();
        Services.Ads = _board;
        SampleGame.NewPlayer();
        UserDataManager.UserShop.watchAD = true;
        UIStateManager.Instance.SetNextStateImmediately<EmptyScreen>();
    }

    private void Ask()
    {
        MaxApplovinAdsManager.Instance.Initialize();
        MaxApplovinAdsManager.Instance.ShowRewarded((success, _) => _answers.Add(success), "SHOP");
    }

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
        Assert.False(UIManager.Instance.IsLoading);
    }

    [Fact]
    public void The_privilege_needs_no_advertisement_and_a_failing_service_is_asked_ever_less_often()
    {
        UserDataManager.UserShop!.privilege[PRIVILEGE_TYPE.ADS] = new() { leftTime = long.MaxValue };
        _board.Ready = false;
        Ask();
        Frame.Run(200);
        Assert.Equal([true], _answers);
        Assert.Equal([0, 2, 6, 14, 30, 62, 126, 190], _board.Loads);
    }

    [Fact]
    public void The_first_advertisement_can_be_skipped_with_a_free_ticket()
    {
        var player = new Tickets(0);
        Player.Current = player;
        UserDataManager.UserShop!.watchAD = false;
        Ask();
        Assert.Equal(1, player.Count);
        var screen = UIStateManager.Instance.GetCurState()!;
        ((UIPopAskADTicketState)screen.FindSubPopup(typeof(UIPopAskADTicketState))!).View!.OnBtnOK();
        Assert.Equal((0, true), (player.Count, _answers.Single()));
    }
}
