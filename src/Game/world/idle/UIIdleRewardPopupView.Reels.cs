/*
 * Adds the rolled claim to the popup. An advertisement through AdvertRoll and a purchase through
 * the diamond popup both lead to OnClickReroll, which builds the Doorstep and starts
 * CorOnClickRolling. That draws the roll, saves its reward and only then lets CorRolling spin the
 * reels to the stops already drawn. _isRolling and _isDisconnected bar these buttons and, through
 * IsCloseLock, hold the popup open.
 */
using System.Collections;

namespace Tovrin;

// The two ways to more: an announcement, or bought hours. Both claim through the reels, which only show what is saved already.
public partial class UIIdleRewardPopupView
{
    private const float SecondsBetweenReels = 0.1f;

    private List<IdleRewardReel> Reels = [];
    private Label txtWeight = null!;
    private Particles WeightSparks = null!;

    private bool _isRolling;
    private bool _isDisconnected;

    /// <summary>
    /// Made at first use and then kept, so that Earn here and Redeem from the state reach the same
    /// object.
    /// </summary>
    public OwedRoll AdvertRoll => field ??= new OwedRoll(this, () => OnClickReroll(isDia: false));

    public void OnClickAdsReroll()
    {
        if (!_isDisconnected && !_isRolling && !_isSaving && CheckClaimable()) AdvertRoll.Earn(RSN_KEY.IDLE_REWARD);
    }

    public void OnClickBuyTime()
    {
        if (_isDisconnected || _isRolling) return;
        if (Record.count < 1) Toast.Show("LocalizeUIIdleReward000006");
        else if (!UserDataManager.User.CheckResource(RESOURCE_TYPE.DIA, Doorstep.PriceOfHours, openPopup: true)) return;
        else if (!APIManager.IsInternetConnected(isToast: true)) StartRoutine(CorCheckInternet());
        else
        {
            var (title, question) = (UtilDunmere.Localize("LocalizeUIIdleReward000012"), UtilDunmere.Localize("LocalizeUIIdleReward000005"));
            UIStateManager.Send(EventMessageKeys.OpenDiaCheckPopup, UIDiaCheckPopupParam.Create(title, question, Doorstep.PriceOfHours, useForce: false, RSN_KEY.TREASURE_BOX, () =>
            {
                NetworkManager.Instance.CheckBeat(false);
                OnClickReroll(isDia: true);
            }));
        }
    }

    public void OnClickReroll(bool isDia)
    {
        // A popup or an advertisement may have come between the press and this call, so the locks
        // are checked again.
        if (IsDestroyed || _isDisconnected || _isSaving || _isRolling) return;
        // The Doorstep is rebuilt with the bought hours first, so that CheckClaimable and the
        // claim use the same one.
        Show(new Doorstep(isDia ? Doorstep.HoursBought : 0));
        if (CheckClaimable()) CorOnClickRolling(isDia).Forget();
    }

    private async Task CorOnClickRolling(bool isDia)
    {
        // Set before the first await, so the timer can't swap _doorstep while the claim is being
        // saved.
        SetRolling(true);
        var roll = IdleRewardRoll.Draw();
        var stands = await _doorstep.ClaimRoll(roll.CheckRollingResult(), isDia);
        if (IsDestroyed) return;
        if (stands)
        {
            StartRoutine(CorRolling(roll));
            return;
        }
        Log.Info("CorSaveRolling failed, aborting rolling sequence.");
        SetRolling(false);
        OnRefresh();
    }

    private IEnumerator CorRolling(IdleRewardRoll roll)
    {
        using var show = Shows.Begin();
        var start = Chance.Range(0, IdleRewardRoll.Symbols);
        // ToList starts all the reels now, each a little after the last; left lazy, a reel would
        // start only when the one before it had stopped.
        var spins = Reels.Select((reel, i) => reel.Spin(start, roll.Stops[i], i * SecondsBetweenReels)).ToList();
        foreach (var spin in spins) yield return spin;
        // Comes from the same roll as the saved claim, so the two agree. Stops 8, 6 and 5 are
        // symbols 2, 0 and 2: two different ones, which gives 2.
        var weight = roll.CheckRollingResult();
        ShowUIText(weight);
        yield return Wait.Seconds(0.25f);
        // Read before OnRefresh, which replaces _doorstep.
        foreach (var product in _doorstep.Waiting.Where(product => !product.IsExperience))
            PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, product.Key, product.Times(weight));
        UIStateManager.Send(EventMessageKeys.Update_Resource);
        SetRolling(false);
        Celebrate();
        OnRefresh();
        yield return Wait.Seconds(0.5f);
        txtWeight.Object.SetActive(false);
    }

    private void ShowUIText(float weight)
    {
        SoundManager.OnPlay("SOUND_EVENT_ROULETTE_0001");
        txtWeight.Color = ResourceManager.GetColorText(weight switch { <= 2 => ELITE_TYPE.ELITE_1, 5 => ELITE_TYPE.ELITE_3, _ => ELITE_TYPE.ELITE_2 });
        // Invariant, so that 1.5 keeps its point whatever the player's culture.
        txtWeight.Text = FormattableString.Invariant($"×{weight}");
        txtWeight.Object.SetActive(true);
        txtWeight.Object.LocalScale = new Vector2(3);
        Tween.InTurn(Tween.Scale(txtWeight.Object, 0.8f, 0.25f).With(Ease.OutBack), Tween.Scale(txtWeight.Object, 1, 0.2f).With(Ease.OutBack));
        WeightSparks.Play();
    }

    private void SetRolling(bool isRolling) => IsCloseLock = _isRolling = isRolling;

    /// <summary>
    /// Nothing is bought when the connection returns: the buttons are freed, and the player has to
    /// press again.
    /// </summary>
    private IEnumerator CorCheckInternet()
    {
        IsCloseLock = _isDisconnected = true;
        do yield return Wait.Seconds(1);
        while (!APIManager.IsInternetConnected(isToast: false));
        NetworkManager.Instance.CheckBeat(false);
        yield return Wait.Seconds(2);
        IsCloseLock = _isDisconnected = false;
    }
}
