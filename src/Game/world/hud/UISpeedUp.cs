/*
 * Offers a timed speed boost for a rewarded ad and counts it down. The deadline lies in
 * User.speedUpTime; both its start and its end go through Changed, which resets the units' stats
 * and redraws the panel.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Twenty minutes of a brisker walk, for reading a notice.</summary>
public class UISpeedUp : Component
{
    private const string Timer = "SPEEDUP_TIMER";
    private const int BoostSeconds = 1200;

    private SceneObject OnObj = null!;
    private SceneObject OffObj = null!;
    private Label txtTime = null!;

    public void OnEnter()
    {
        Routine.StopAll(this, Timer);
        Object.SetActive(TotalGlobalStat.IsDisplay());
        if (!Object.IsSwitchedOn) return;
        var isOn = TotalGlobalStat.IsSpeedUp();
        OnObj.SetActive(isOn);
        OffObj.SetActive(!isOn);
        if (isOn) StartRoutine(CorTimer(), Timer, runsWhileOff: true);
    }

    public void OnBtnSpeedUp() => MaxApplovinAdsManager.Instance.ShowRewarded((isRewarded, _) =>
    {
        if (!isRewarded) return;
        // Counts from now and does not add to what is left: at 1000 the end is 2200, whatever
        // stood there before.
        UserDataManager.User.speedUpTime = APIManager.GetNowUnixTime() + BoostSeconds;
        Changed();
    }, RSN_KEY.SPEED_BOOST);

    private IEnumerator CorTimer()
    {
        do
        {
            txtTime.Text = UtilDunmere.GetTimeHMSTextSplit(Math.Max(0, UserDataManager.User.speedUpTime - APIManager.GetNowUnixTime()));
            yield return Wait.Seconds(1);
        }
        while (TotalGlobalStat.IsSpeedUp());
        // Once the boost is over, OnEnter finds it off, shows OffObj and starts no new countdown.
        Changed();
    }

    private void Changed()
    {
        UnitManager.Instance.ResetStat(false);
        OnEnter();
    }
}
