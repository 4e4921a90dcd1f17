/*
 * Changes the line-up, whether the player asks, the countdown ends or the cards are used up. All
 * of these go through ResetPubHero, which locks the pub, saves the new guests and then starts
 * CorCurtain, where the cards are swapped unseen and turned one by one. CorTimer shows the time
 * left and calls ResetPubHero at zero, but idles while _isPicking or _isResetting is set. A failed
 * save unlocks the pub and starts the timer with a delay.
 */
using System.Collections;

namespace Tovrin;

/// <summary>New guests: the countdown to them, and the curtain behind which they take their places.</summary>
public sealed partial class UIPubHero
{
    private const float CurtainSeconds = 0.7f, CurtainAside = 330, HurriedTime = 3;
    private const double SecondsAfterFailure = 5;

    private Label TimeText = null!;
    private SceneObject Curtain = null!;
    private SceneObject LeftCurtain = null!;
    private SceneObject RightCurtain = null!;
    private GroupTint Buttons = null!;
    /// <summary>
    /// StartTimer stops the old one first, so no two countdowns run side by side.
    /// </summary>
    private Routine? _timer;

    /// <summary>From the call for new guests until the curtain has opened on them.</summary>
    private bool _isResetting;
    private bool _isCurtainOpening;
    /// <summary>
    /// Set by a saved change other than a timeout and not cleared here; CheckPopup reads it when
    /// the player leaves.
    /// </summary>
    private bool _hasCalledForGuests;

    public void OnClickReset()
    {
        if (IsLocked || !APIManager.IsInternetConnected(true)) return;
        // A ticket goes before gold. If both are lacking and the shop is open, the player is told
        // so and taken there.
        if (PubCounter.Tickets > 0 || UserDataManager.User.CheckResource(RESOURCE_TYPE.GOLD, PubCounter.ResetPrice, !Logic_Shop.IsOpen())) ResetPubHero(PubReset.REFRESH).Forget();
        else if (Logic_Shop.IsOpen())
        {
            Shortage.Toast();
            UIShopPopupState.OpenAt(RESOURCE_TYPE.EXP);
        }
    }

    public void OnClickDiscard()
    {
        if (!IsLocked && APIManager.IsInternetConnected(true)) ResetPubHero(PubReset.DISCARD).Forget();
    }

    public void OnClickCurtain()
    {
        // Speeds up the opening only. CorCurtain sets the clock back, and OnExit does so if the
        // pub is left midway.
        if (_isCurtainOpening) Clock.Scale = HurriedTime;
    }

    private async Task ResetPubHero(PubReset reason)
    {
        if (_isResetting) return;
        if (!Lessons.IsPlaying() && !APIManager.IsInternetConnected(true))
        {
            UIPubPopupView.Close();
            return;
        }
        // Set before the first await, so callers that do not wait for the task, such as ResetHero,
        // already find the pub locked when the call returns.
        _isResetting = IsLocked = true;
        _timer?.Stop();
        try
        {
            var isSaved = await PubCounter.ResetAsync(reason);
            if (isSaved) Announce(reason);
            else Toast.Show("LocalizeUIToast000013");
            // The tab may be gone after the wait. The new guests are saved and announced by then;
            // only the display is left out.
            if (!this.Exists()) return;

            _hasCalledForGuests |= isSaved && reason != PubReset.TIMEOVER;
            // After a failure the time may already have run out, and without the 5 seconds the
            // timer would call again at once, over and over. After a success it idles until the
            // curtain is done.
            StartTimer(isSaved ? 0 : SecondsAfterFailure);
            if (isSaved) StartRoutine(CorCurtain());
            else
            {
                (_isResetting, IsLocked) = (false, _isPicking);
                OnRefresh();
            }
        }
        catch (Exception error)
        {
            // Most callers forget the task, so the error is logged here, and the pub closes rather
            // than stay locked.
            Log.Error($"The pub could not change its guests: {error}");
            UIPubPopupView.Close();
        }
    }

    private static void Announce(PubReset reason)
    {
        LogManager.Send(LogData.Create("Log_PUB_NEW_LINEUP").Add(ParameterKey.PLAY_CAT, "PUB").Add(ParameterKey.TYPE, "NEW_LINEUP")
            .Add(ParameterKey.RSN, reason.ToString()).Add(ParameterKey.APPEAR_HEROES, PubCounter.GetLogHeroesStr()).Add(ParameterKey.CNT, userShop.PubCount));
        LocalNotificationManager.Instance.PubNotification();
    }

    private void StartTimer(double afterSeconds = 0)
    {
        _timer?.Stop();
        if (IsActive) _timer = StartRoutine(CorTimer(afterSeconds));
    }

    private IEnumerator CorTimer(double afterSeconds)
    {
        if (afterSeconds > 0) yield return Wait.Seconds(afterSeconds);
        // During a show the time may run past zero. The label then stands at 0, and the call for
        // guests comes after the show.
        while (IsShowing || APIManager.GetNowUnixTime() < PubCounter.FreeResetTime)
        {
            ShowTimeLeft();
            ShowSale();
            yield return Wait.Seconds(1);
        }
        ResetPubHero(PubReset.TIMEOVER).Forget();
    }

    private void ShowTimeLeft() => TimeText.Text = UtilDunmere.GetTimeMSTextLocalize(Math.Max(0, PubCounter.FreeResetTime - APIManager.GetNowUnixTime()));

    private IEnumerator CorCurtain()
    {
        yield return null;
        using var show = Shows.Begin();
        _skips = false;
        ShowButtons(false);
        Curtain.SetActive(true);
        SoundManager.OnPlay("SFX_0008");
        yield return DrawCurtain(CurtainAside, 0, Ease.InOutCubic);
        _isCurtainOpening = true;
        yield return Wait.Seconds(0.4);

        // Behind the closed curtain. It has to come before the cells are gathered and covered,
        // because it decides which seats are in use and lays the cards face up.
        ResetHero();
        var cells = Cells.FindAll(static cell => cell.IsActive);
        cells.ForEach(static cell => cell.SetLock(true));
        SoundManager.OnPlay("SFX_0009");
        yield return DrawCurtain(0, CurtainAside, Ease.Linear);
        Curtain.SetActive(false);
        (Clock.Scale, _isCurtainOpening) = (1, false);

        BlockObj.SetActive(true);
        // The cards start 0.25 s apart. A skip ends both the pauses and the flashes, so those left
        // turn almost together.
        foreach (var (seat, cell) in cells.Index())
        {
            cell.StartAnim(() => _skips, seat);
            yield return Pause(0.25);
        }
        BlockObj.SetActive(false);
        ShowButtons(true);
        yield return Wait.Seconds(0.75);
        // Only now may the countdown, the buttons and the price count act again.
        _isResetting = IsLocked = false;
        if (Lessons.IsPlaying()) UIStateManager.Send(EventMessageKeys.COMPLETE_DRAW);
        UIStateManager.Send(EventMessageKeys.WAIT_CURTAIN);
    }

    private Wait DrawCurtain(float from, float to, Ease ease)
    {
        // Puts the halves in place at once instead of at the first step. From 330 to 0 they meet
        // in the middle; from 0 to 330 they part.
        Place(from);
        return Tween.Value(from, to, CurtainSeconds, Place, this).With(ease).Ended;

        void Place(float aside) => (LeftCurtain.LocalPosition, RightCurtain.LocalPosition) = (new Vector2(-aside, 0), new Vector2(aside, 0));
    }

    private void ShowButtons(bool show)
    {
        Buttons.TakesTouches = show;
        Buttons.SetGrey(!show);
    }
}
