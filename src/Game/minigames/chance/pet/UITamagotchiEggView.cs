/*
 * Counts an egg down once a second and hatches it at zero, or earlier after a rewarded ad. Both
 * ways meet in OnHactch, where onClick lets only one save run at a time. Success is sent as a
 * message, on which the popup changes to the pet's screen; after a failure the countdown starts
 * again if there is time left.
 */
using System.Collections;

namespace Tovrin;

/// <summary>An egg that rocks the more the nearer its time is, cracks, and hatches.</summary>
public sealed class UITamagotchiEggView : UITamagotchRawView
{
    private const float CrackedFrom = 0.8f;

    private Picture imgEgg = null!;
    private Sway Rocking = null!;
    private SceneObject objCrack = null!;
    private Label textLeftTime = null!;
    private Bar WarmthBar = null!;
    private bool onClick;

    public void OnClickADHatch()
    {
        if (onClick || !APIManager.IsInternetConnected(true)) return;
        // The countdown rests during the ad, or it could hatch the egg meanwhile. The callback
        // starts it again when nothing was earned.
        StopRoutines();
        var egg = petData;
        MaxApplovinAdsManager.Instance.ShowRewarded((isRewarded, _) =>
        {
            // By the time the ad ends the player may have closed this screen or turned to another
            // basket, whose egg must not hatch in its place.
            if (!IsActive || petData != egg) return;
            StopRoutines();
            // What was earned doesn't wait for a show that another tab would cut short.
            if (isRewarded) OnHactch().Forget();
            else StartRoutine(CorCountdown());
        }, RSN_KEY.EVENT_PET);
    }

    protected override void Show()
    {
        imgEgg.Sprite = ResourceManager.GetSprite($"pet-egg-{petData.EggGrade}-large");
        StartRoutine(CorCountdown());
    }

    private void ShowTimeLeft(long left)
    {
        // Runs from 0 for a new egg to 1 for a ripe one. With 150 of 600 seconds left it is 0.75:
        // the egg rocks by about 7 in 2 seconds and is still whole. With 60 left it is 0.9, and
        // the crack shows. The 1 in Max avoids a division by zero.
        var part = WarmthBar.Value = 1 - ((float)left / Math.Max(1, Logic_Tamagotchi.GetEggHatchTime(petData.EggGrade)));
        textLeftTime.Text = UtilDunmere.GetTimeMSText(left);
        (Rocking.Rock, Rocking.Seconds) = (2 + (9 * part * part), left < 1 ? 0.2f : part < CrackedFrom ? 2 : 0.8f);
        objCrack.SetActive(part >= CrackedFrom);
    }

    private IEnumerator CorCountdown()
    {
        // The time is read from the clock at each turn, so a countdown that was stopped and
        // started again is not late.
        while (petData.SecondsToHatch > 0)
        {
            ShowTimeLeft(petData.SecondsToHatch);
            yield return Wait.Seconds(1);
        }
        ShowTimeLeft(0);
        SoundManager.OnPlay("SOUND_ETC_0012");
        yield return Wait.Seconds(0.6);
        OnHactch().Forget();
    }

    private async Task OnHactch()
    {
        if (!APIManager.IsInternetConnected(true) || onClick || !petData.IsEgg()) return;
        onClick = true;
        var stands = await Blocking(Care.Hatch);
        onClick = false;
        // An egg that was hurried in vain goes on waiting.
        if (!stands && IsActive && petData.SecondsToHatch > 0) StartRoutine(CorCountdown());
        if (!stands) return;
        SoundManager.OnPlay("SFX_0012");
        UIStateManager.Send(EventMessageKeys.OnPetHactch);
    }
}
