/*
 * Lays a dark screen over a game that has fallen asleep and takes it away on waking.
 * OpenPopSleepMode opens the state; the view then dims the game and starts a routine that
 * refreshes clock, battery and party state each second. Wake asks by message for the popup's
 * removal, and OnExit undoes what OnEnter did. Redraw, camera and sound are shared with the whole
 * game, so the two must stay a pair.
 */
using System.Collections;
using System.Globalization;

namespace Tovrin;

public class SleepModeParam : UIBasePopupParam<SleepModeParam>
{
    public override void Initialize()
    {
        base.Initialize();
        PopupName = "UISleepMode";
    }

    /// <summary>
    /// The long sample's 0.15 lies under LowBattery and so shows the red bar as well; 0.8 shows it
    /// white and charging.
    /// </summary>
    public override void Sample(SampleContent content) => Battery.Take(() => content switch
    {
        SampleContent.Usual => new Battery(0.8f, true),
        SampleContent.Longest => new Battery(0.15f, false),
        _ => null,
    });
}

public class UISleepModeModel : UIBasePopupModel<SleepModeParam>;

[OpenedBy(EventMessageKeys.OpenPopSleepMode)]
public class UISleepModeState : UIBasePopupState<UISleepModeModel, UISleepModeView>
{
    public static void Wake() => UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UISleepModeState));

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // The night keeps itself in front of other popups, so a package popup could not be seen
        // unless the game wakes.
        if (msg.Msg == EventMessageKeys.OpenPackagePopup) Wake();
        else if (msg.Msg == EventMessageKeys.New_Package) View?.OnRefreshPackageBtns();
    }
}

/// <summary>The night over a sleeping game: a clock, the battery, and what the party is doing. It is silent and drawn once a second.</summary>
public class UISleepModeView : UIBasePopupView<UISleepModeModel>
{
    private const int SleepingInterval = 3;
    private const float LowBattery = 0.2f;

    private List<UIPackageBtn> packageBtns = [];
    private SceneObject BatteryRow = null!;

    public Label txtTime { get; set; } = null!;

    public Label txtBattery { get; set; } = null!;

    public Label txtState { get; set; } = null!;

    public Picture imgCharge { get; set; } = null!;

    public Bar imgBatteryFill { get; set; } = null!;

    /// <summary>
    /// Starts as NONE, which GetSleepModeState doesn't return, so the first refresh writes the text
    /// in any case.
    /// </summary>
    public SLEEPMODE_STATE state { get; private set; }

    public override void OnEnter(UISleepModeModel model)
    {
        base.OnEnter(model);
        IsCloseLock = true;
        OnSleepMode();
        StartRoutine(CorRefresh());
        OnRefreshPackageBtns();
    }

    public override void OnExit()
    {
        // The refresh loop has no end of its own; this stops it before the screen is taken down.
        StopRoutines();
        packageBtns.ForEach(static button => button.OnExit());
        ExitSleepMode();
        IsCloseLock = false;
        base.OnExit();
    }

    public void OnRefreshPackageBtns() => packageBtns.ForEach(static button => button.OnEnter());

    public void OnRefreshState()
    {
        SleepModeTransition();
        txtTime.Text = DeviceTime.Now.ToLocalTime().ToString("HH:mm", CultureInfo.InvariantCulture);
        ShowBattery(Battery.Read());
        Redraw.Ask();
    }

    /// <summary>What opens meanwhile waits behind the night; only a question that needs an answer comes through.</summary>
    protected override void OnLateStep()
    {
        if (Object.Parent?.Children[^1] != Object && UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(IFrontPopup)) is null) Object.SiblingIndex = int.MaxValue;
    }

    private static void OnSleepMode() => Dim(true);

    private static void ExitSleepMode()
    {
        Dim(false);
        // Clears the sleeping flag and starts the countdown anew, so a game left untouched falls
        // asleep again.
        Logic_SleepMode.OnExitSleepMode();
    }

    private static void Dim(bool isAsleep)
    {
        Redraw.Interval = isAsleep ? SleepingInterval : 1;
        WorldCamera.Main?.Draws = !isAsleep;
        SoundManager.OnSetSleepMode(isAsleep);
    }

    private IEnumerator CorRefresh()
    {
        while (true)
        {
            OnRefreshState();
            // Counted in real seconds, so the clock keeps its pace whatever the speed of game
            // time.
            yield return Wait.RealSeconds(1);
        }
    }

    private void SleepModeTransition()
    {
        var now = Logic_SleepMode.GetSleepModeState();
        if (now != state) (state, txtState.Text) = (now, Logic_SleepMode.GetStateText(now));
    }

    private void ShowBattery(Battery? battery)
    {
        // Without a reading the whole row is hidden and the old values stay. With one, the limit
        // itself counts as low: 0.2 shows 20% in red, 0.21 shows 21% in white.
        BatteryRow.SetActive(battery is not null);
        if (battery is null) return;
        txtBattery.Text = $"{UtilDunmere.ToIntRound(battery.Level * 100)}%";
        imgBatteryFill.Value = battery.Level;
        imgBatteryFill.Color = battery.Level <= LowBattery ? new Color(1, 0, 0) : Color.White;
        imgCharge.Object.SetActive(battery.IsCharging);
    }
}
