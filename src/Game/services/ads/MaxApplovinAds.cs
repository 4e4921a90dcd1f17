/*
 * Drives the advertisement service by reacting to its notices. Initialize subscribes and starts
 * it; Started then loads both units, and a unit that was hidden or failed to display is loaded
 * again. ShowRewardedAd keeps one callback, which Answer calls once the advertisement has closed
 * or could not be shown. Reward and Hidden arrive as separate notices, so checkRewardedWatch
 * carries the first over to the second.
 */
namespace Tovrin;

/// <summary>Keeps an advertisement ready, and tells whether the player watched it to the end.</summary>
public sealed class MaxApplovinAds
{
    private const double FirstWait = 2;
    private const double LongestWait = 64;

    /// <summary>The reward may be told a little after the advertisement has closed.</summary>
    private const double RewardSeconds = 1;

    private readonly string _interstitialUnit = QuenrikSDK.MaxApplovin.aosInterstitialUnitID;
    private readonly string _rewardedUnit =
        IAPManager.Instance.InstallMarketType == MARKET_TYPE.ONE_STORE ? QuenrikSDK.MaxApplovin.oneStoreRewardedUnitID : QuenrikSDK.MaxApplovin.aosRewardedUnitID;
    private readonly IAdService _service = Services.Ads;
    private bool _isStarted;
    /// <summary>
    /// Shared by both units: a failure of either lengthens it, and a Loaded notice for either sets
    /// it back.
    /// </summary>
    private double _wait = FirstWait;
    private Action<bool, AdImpression?>? onRewardedAd;
    private bool checkRewardedWatch;

    /// <summary>An empty key leaves advertising off.</summary>
    public void Initialize()
    {
        if (QuenrikSDK.MaxApplovin.maxSdkID is not { Length: > 0 } key) return;
        // Subscribing comes before Start because a service may raise Started inside that call, as
        // AnnouncementBoard does. Subscribed later, _isStarted would stay false and nothing would
        // be loaded.
        _service.Noticed += OnNotice;
        _service.Start(key);
    }

    public bool IsRewardedAdLoaded() => _isStarted && _rewardedUnit.Length > 0 && _service.IsReady(_rewardedUnit);

    public bool IsInterstitialLoaded() => _isStarted && _interstitialUnit.Length > 0 && _service.IsReady(_interstitialUnit);

    public void ShowInterstitialAd()
    {
        if (IsInterstitialLoaded()) _service.Show(_interstitialUnit);
    }

    public void ShowRewardedAd(Action<bool, AdImpression?> callback)
    {
        // Callback and flag are set before Show, since DisplayFailed can be raised inside that
        // call and must find the callback waiting.
        onRewardedAd = callback;
        checkRewardedWatch = false;
        if (IsRewardedAdLoaded()) _service.Show(_rewardedUnit);
        else Answer(false, null);
    }

    private void OnNotice(AdNoticeType notice, string unit, AdImpression? shown)
    {
        var isRewarded = unit == _rewardedUnit;
        switch (notice)
        {
            case AdNoticeType.Started:
                _isStarted = true;
                if (_rewardedUnit.Length > 0) _service.Load(_rewardedUnit);
                if (_interstitialUnit.Length > 0) _service.Load(_interstitialUnit);
                break;
            case AdNoticeType.Loaded:
                _wait = FirstWait;
                break;
            case AdNoticeType.LoadFailed:
                LoadLaterAsync(unit).Forget();
                break;
            case AdNoticeType.DisplayFailed:
                _service.Load(unit);
                if (isRewarded) Answer(false, null);
                break;
            case AdNoticeType.Reward when isRewarded:
                checkRewardedWatch = true;
                break;
            case AdNoticeType.Hidden:
                _service.Load(unit);
                if (isRewarded) AnswerLaterAsync(shown).Forget();
                break;
        }
    }

    private async Task LoadLaterAsync(string unit)
    {
        // The current wait is taken before the field is doubled, so failures in a row wait 2, 4,
        // 8, 16, 32 and then 64 seconds each.
        var wait = _wait;
        _wait = Math.Min(_wait * 2, LongestWait);
        await Delay.RealSeconds(wait);
        _service.Load(unit);
    }

    private async Task AnswerLaterAsync(AdImpression? shown)
    {
        // A second press before the answer would take the waiting callback's place. The callback's last step lifts the cover.
        if (onRewardedAd is not null) UIManager.Instance.ShowLoading();
        // What is earned already is paid at once: the window may be closed next.
        await (checkRewardedWatch ? Delay.Frames(1) : Delay.RealSeconds(RewardSeconds));
        // The flag is read again after the wait, so a Reward notice that came in during that
        // second still counts as success.
        Answer(checkRewardedWatch, shown);
    }

    private void Answer(bool success, AdImpression? shown)
    {
        // The field is emptied before the call. A repeated Answer then finds nothing to call, and
        // a callback that asks for another advertisement does not have its new registration wiped.
        var callback = onRewardedAd;
        onRewardedAd = null;
        callback?.Invoke(success, shown);
    }
}
