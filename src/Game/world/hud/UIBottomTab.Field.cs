/*
 * Runs the bar's camp and return buttons and the waits that follow them. A press is checked, a
 * message goes to GameStateManager, and a deadline in unix seconds is kept in User.CampTime or
 * User.ReturnTime. StartTimer then runs a tagged routine that shrinks a picture over the button
 * until that deadline. The camp's wait begins on leaving it, the way home's wait at the press.
 * TellWait, EndOf and StartTimer also serve the gathering of resources.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Making camp and going home, and the waits after both.</summary>
public partial class UIBottomTab
{
    private const string CAMP_TIMER = "CAMP";
    private const string RETURN_TIMER = "RETURN";
    /// <summary>
    /// Both keys are read twice: as a whole number for the deadline in EndOf, and through Define
    /// for the full length against which the overlay is measured.
    /// </summary>
    private const string CampDelay = "Define_CAMPING_DEFAULT_DELAY";
    private const string ReturnDelay = "Define_RETURN_DELAY_TIME";

    private SceneObject CampObj = null!;
    private SceneObject CampFocusObj = null!;
    private HudTabFace CampImg = null!;
    private HudTabFace ReturnImg = null!;
    private Picture DelayImg = null!;
    private Picture ReturnDelayImg = null!;

    /// <summary>What is seen and pressed where there is no way home and no camp.</summary>
    private List<UIButtonBase> FieldSeats = [];

    public Button CampBtn { get; set; } = null!;

    public Button ReturnBtn { get; set; } = null!;

    /// <summary>
    /// Without a map only the world type decides; IsValid has to be asked first, because the field
    /// is read from the instance.
    /// </summary>
    private static bool HasFieldActions => UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT
        && !(MapManager.IsValid() && MapManager.Instance.CurrentField.HasFlag(FIELD_TYPE.ABYSS));

    public void SetBtn() => ShowFieldActions(HasFieldActions);

    /// <param name="value">Whether they can be used: not at a lit fire.</param>
    public void SetCampReturn(bool value)
    {
        // A map that is not a world hides both actions whatever the value says; the value itself
        // only enables or dims them.
        ShowFieldActions(HasFieldActions && (!MapManager.IsValid() || MapManager.Instance.IsWorld));
        CampBtn.IsEnabled = ReturnBtn.IsEnabled = value;
        CampImg.IsUsable = ReturnImg.IsUsable = value;
    }

    public void StartCampFoucs()
    {
        CampFocusObj.SetActive(true);
        Tween.Wait(3, () => CampFocusObj.SetActive(false), CampFocusObj);
    }

    public void OnClickCampEnter()
    {
        if (User.rCTime < 1)
        {
            UIManager.ShowToast(UtilDunmere.Localize("LocalizeCamp0000004"));
            return;
        }
        // The overlay doubles as the sign that the wait still runs, for CorTimer switches it off
        // at the deadline. The way home compares the clock instead.
        if (DelayImg.Object.IsSwitchedOn)
        {
            TellWait(User.CampTime);
            return;
        }
        if (HeroManager.Instance.IsMoving)
        {
            Toast.Show("LocalizeHudOnTheWay");
            return;
        }
        SoundManager.OnBGMFadeOut(1, "BGM_0004");
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
        CampBtn.Object.SetActive(false);
        ReturnBtn.Object.SetActive(false);
        Routine.StopAll(this, CAMP_TIMER);
    }

    public void OnClickCampExit()
    {
        SoundManager.OnBGMFadeOut(1, MapManager.Instance.BGM);
        GameStateManager.Send(EventMessageKeys.Exit_Camp);
        CampBtn.Object.SetActive(true);
        ReturnBtn.Object.SetActive(User.IsReturn >= 1);
        // The deadline has to be written before the timer starts, since StartCampTimer reads it
        // back from User.
        User.CampTime = EndOf(CampDelay);
        StartCampTimer();
    }

    /// <summary>The player asks for it himself, and hears when it has to wait.</summary>
    public void OnPressReturn()
    {
        if (APIManager.GetNowUnixTime() < User.ReturnTime) TellWait(User.ReturnTime);
        else OnClickReturn();
    }

    public void OnClickReturn()
    {
        // Checks again without a word, so a caller that skips OnPressReturn cannot get past the
        // wait either.
        if (User.IsReturn == 0 || APIManager.GetNowUnixTime() < User.ReturnTime) return;
        User.ReturnTime = EndOf(ReturnDelay);
        StartReturnTimer();
        GameStateManager.Send(EventMessageKeys.Create_InstantPortal);
    }

    public void EndReturn()
    {
        Object.SetActive(true);
        HeroManager.Instance.Control = true;
        HeroManager.Instance.Joystick.Object.SetActive(true);
    }

    /// <summary>
    /// Names at least one second, so a deadline that is reached between the check and the message
    /// does not read as zero.
    /// </summary>
    private static void TellWait(long until) => Toast.Show("LocalizeHudReadyIn", Math.Max(1, until - APIManager.GetNowUnixTime()));

    /// <summary>
    /// Showing is not enough: each action also needs its own unlock of 1 or more. The abyss buttons
    /// are refreshed from here too, so both SetBtn and SetCampReturn bring them up to date.
    /// </summary>
    private void ShowFieldActions(bool show)
    {
        CampObj.SetActive(show && User.IsCamp >= 1);
        ReturnBtn.Object.SetActive(show && User.IsReturn >= 1);
        var isGarden = UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT;
        FieldSeats.ForEach(seat => seat.Missing = isGarden ? "LocalizeHudGarden" : "LocalizeOutingLocked");
        UpdateAbyssPriviliage();
        UpdateAbyssResource();
    }

    // A clock that was set back must not leave a wait longer than a whole one.
    private void StartCampTimer() => StartTimer(CAMP_TIMER, DelayImg, CampDelay, User.CampTime = Math.Min(User.CampTime, EndOf(CampDelay)));

    /// <summary>
    /// The capped deadline is written back to User as well as passed on. With a delay of 30 and the
    /// clock at 1000, a stored 5000 becomes 1030, while a stored 990 stays and counts as over.
    /// </summary>
    private void StartReturnTimer() => StartTimer(RETURN_TIMER, ReturnDelayImg, ReturnDelay, User.ReturnTime = Math.Min(User.ReturnTime, EndOf(ReturnDelay)));

    private static long EndOf(string delay) => APIManager.GetNowUnixTime() + UtilDunmere.DefineInt(delay);

    private void StartTimer(string tag, Picture overlay, string delay, long deadline)
    {
        // Without this an earlier routine with the same tag would go on drawing on the same
        // overlay with its old deadline.
        Routine.StopAll(this, tag);
        StartRoutine(CorTimer(overlay, UtilDunmere.Define(delay), deadline), tag, runsWhileOff: true);
    }

    private static IEnumerator CorTimer(Picture overlay, float whole, long deadline)
    {
        overlay.Object.SetActive(true);
        // The clock counts whole seconds; the overlay runs on smoothly between them.
        for (float left = deadline - APIManager.GetNowUnixTime(); APIManager.GetNowUnixTime() < deadline; left -= Clock.RealDelta)
        {
            // With 15 of 60 seconds left a quarter is drawn. The frame count may drift from the
            // clock, which alone ends the loop, so the share is clamped.
            overlay.Part = Math.Clamp(left / whole, 0, 1);
            yield return null;
        }
        overlay.Object.SetActive(false);
    }
}
