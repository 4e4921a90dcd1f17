/*
 * Shows and changes how far the party fights by itself, and ends that when the bought time is up.
 * OnEnter starts CorTimer, which counts down to Heroes.AutoTime and then sets AutoPlayType to Off.
 * A click either steps through the settings or, when IsAuto is false, offers an announcement; its
 * reward sets a new end time and enters afresh. SetActiveAuto only draws the present setting, so
 * it has to be called after each change.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Whether the party fights by itself: not at all, by walking to the monsters, or with its skills too. An announcement buys some time of that.</summary>
public sealed class UIDungeonAuto : UIBase
{
    /// <summary>
    /// The order matters: a click adds 1 and wraps after Full, so it goes 0, 1, 2 and back to 0.
    /// </summary>
    private const int Off = 0, Semi = 1, Full = 2;

    private Picture BgImg = null!;
    private Picture IconImg = null!;
    private Label AutoText = null!;
    private Label TimeText = null!;

    private static UserHero Heroes => UserDataManager.UserHero;

    private static int Minutes => UtilDunmere.DefineInt("Define_AD_AUTO_PLAY_TIME");

    public override void OnEnter()
    {
        StopRoutines();
        Object.SetActive(DungeonManager.CurrentSystem is { HasAutoPlay: true });
        // Goes on while the object is switched off, so that the time also runs out, and the
        // setting falls back, when the button is hidden.
        StartRoutine(CorTimer(), runsWhileOff: true);
        SetActiveAuto();
    }

    public override void OnRenewal() { }

    public override void OnExit() => StopRoutines();

    public void SetActiveAuto()
    {
        // OnSwitchedOn can come before the user's data is there to be read.
        if (!UserDataManager.IsLoaded) return;
        var setting = Heroes.AutoPlayType;
        AutoText.Key = setting == Semi ? "LocalizeRunSemi" : "LocalizeRunAuto";
        BgImg.Sprite = ResourceManager.GetSprite(setting switch { Full => "button-red", Semi => "button-blue", _ => "button-grey" });
        IconImg.SetGrey(setting == Off);
        IconImg.Get<Sway>()!.Rock = setting == Off ? 0 : 12;
        // With AdSkip there is no countdown, so no time is shown.
        TimeText.Object.SetActive(setting != Off && !UserDataManager.UserShop.AdSkip);
    }

    public void OnClickAuto()
    {
        if (Heroes.IsAuto)
        {
            Heroes.AutoPlayType = (Heroes.AutoPlayType + 1) % (Full + 1);
            SetActiveAuto();
            return;
        }
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create(
            UtilDunmere.Localize("LocalizeUICommon000044"), UtilDunmere.LocalizeFormat("LocalizeUICommon000041", Minutes), Watch, static () => { }, anim: true, isAdBtn: true).ByKey());
    }

    protected override void OnSwitchedOn() => SetActiveAuto();

    private void Watch() => MaxApplovinAdsManager.Instance.ShowRewarded((isRewarded, _) =>
    {
        // Without the reward neither the time nor the setting changes.
        if (!isRewarded) return;
        (Heroes.AutoTime, Heroes.AutoPlayType) = (APIManager.GetNowUnixTime() + (Minutes * 60), Full);
        // The earlier timer may have ended already; entering again stops whatever is left of it
        // and starts one for the new end time.
        OnEnter();
    }, "AUTO");

    private IEnumerator CorTimer()
    {
        // Leaves before the line that sets Off, so with AdSkip the setting never runs out here.
        if (UserDataManager.UserShop.AdSkip) yield break;
        // The rest is worked out from the clock each time, so late ticks do not add up. If the end
        // time has already passed, the loop is skipped and the setting goes to Off at once.
        while (Heroes.AutoTime - APIManager.GetNowUnixTime() is > 0 and var left)
        {
            TimeText.Text = UtilDunmere.GetTimeMSText(left);
            yield return Wait.Seconds(1);
        }
        Heroes.AutoPlayType = Off;
        SetActiveAuto();
    }
}
