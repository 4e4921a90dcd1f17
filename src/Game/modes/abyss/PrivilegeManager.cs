/*
 * Runs the hands-free loop through the abyss as a small state machine. UpdateState records the
 * step and, for the waiting steps, starts a routine that counts down, sends the message that
 * answers the open popup and mostly moves on to the next step itself. RenterToggle enters the loop
 * at whichever popup is open. One routine handle is shared by all steps, so a new wait replaces
 * the old one, and every stop goes through InitToken.
 */
using System.Collections;
using static Tovrin.EventMessageKeys;

namespace Tovrin;

public enum EStepPrivilege
{
    None = 0,
    OpenAutoEnter = 1,
    WaitForNext_CloseResult = 2,
    Cancel_CloseResult = 3,
    WaitForNext_MimickOrSelect = 4,
    WaitForNextDungeonSelect = 5,
    Cancel_DungeonSelect = 6,
    WaitForNextMimick = 7,
    Cancel_CloseMimick = 8,
}

/// <summary>With the privilege one stage of the abyss leads into the next by itself: each popup on the way is answered after a countdown.</summary>
public sealed class PrivilegeManager : Singleton<PrivilegeManager>
{
    private const int CountdownSeconds = 5;

    private Routine? _wait;

    public bool AbyssReenter { get; private set; }

    public EStepPrivilege PrivilegeStep { get; private set; }

    /// <summary>None until it was first shown.</summary>
    private static UIAbyssAutoEnterFrame? AutoPopup => UIManager.IsValid() ? UIManager.Instance.AutoEnterFrame : null;

    /// <summary>
    /// The step is stored before its routine starts. None and OpenAutoEnter leave a running wait
    /// alone, while the cancel steps end it without touching the countdown text.
    /// </summary>
    public void UpdateState(EStepPrivilege step)
    {
        switch (PrivilegeStep = step)
        {
            case EStepPrivilege.OpenAutoEnter:
                UIManager.Instance.ActiveAutoPopup();
                break;
            case EStepPrivilege.WaitForNext_CloseResult:
                WorldBehind.CloseIfOpen(OpenUIPopDPS);
                Begin(CorResult());
                break;
            case EStepPrivilege.WaitForNext_MimickOrSelect:
                Begin(CorNextPopup());
                break;
            case EStepPrivilege.WaitForNextMimick:
                WorldBehind.CloseIfOpen(OpenNotEnoughPopup, OpenOkCancelPopup);
                Begin(CorMimic());
                break;
            case EStepPrivilege.WaitForNextDungeonSelect:
                UIStateManager.Send(UpdateAbyssRandomDungeonSelect);
                Begin(CorSelect());
                break;
            case EStepPrivilege.Cancel_CloseResult or EStepPrivilege.Cancel_DungeonSelect or EStepPrivilege.Cancel_CloseMimick:
                InitToken();
                break;
        }
    }

    /// <summary>It starts with the popup that is open.</summary>
    public void RenterToggle(bool start)
    {
        // The order of the checks decides when several popups are open: the stage choice wins over
        // the mimic, and the mimic over the result. With none open, it waits for one of the first
        // two.
        AbyssReenter = start;
        if (!start) StopReenter();
        else UpdateState(OpenPopups.Any(OpenAbyssRandomDungeonPopup) ? EStepPrivilege.WaitForNextDungeonSelect
            : OpenPopups.Any(OpenAbyssMimicPopup) ? EStepPrivilege.WaitForNextMimick
            : OpenPopups.Any(OpenAbyssResultPopup) ? EStepPrivilege.WaitForNext_CloseResult
            : EStepPrivilege.WaitForNext_MimickOrSelect);
    }

    public void StopReenter()
    {
        AutoPopup?.UIStopReEner();
        StopReenterByScene();
    }

    /// <summary>The party has left the stage.</summary>
    public void StopReenterByScene()
    {
        AutoPopup?.UpdateRemainText(-1);
        InitToken();
    }

    /// <summary>
    /// PrivilegeStep keeps its last value here, so AbyssReenter is what tells whether the loop is
    /// on.
    /// </summary>
    public void InitToken()
    {
        _wait?.Stop();
        AbyssReenter = false;
    }

    /// <summary>
    /// Shows 5, 4, 3, 2, 1 for a second each; showing 0 is left to the caller.
    /// </summary>
    private static IEnumerator CountDown()
    {
        for (var left = CountdownSeconds; left > 0; left--)
        {
            AutoPopup?.UpdateRemainText(left);
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>
    /// The chain ends here with AbyssReenter still true, so the loop counts as on while the next
    /// stage is entered.
    /// </summary>
    private static IEnumerator CorSelect()
    {
        yield return CountDown();
        AutoPopup?.UpdateRemainText(0);
        UIStateManager.Send(UpdateAbyssRndDgnSelectForce);
        UIManager.Instance.DeActiveAutoPopup();
    }

    private void Begin(IEnumerator steps)
    {
        _wait?.Stop();
        _wait = Routine.Start(steps);
    }

    private IEnumerator CorResult()
    {
        yield return CountDown();
        AutoPopup?.UpdateRemainText(0);
        UIStateManager.Send(UpdateAbyssResultRetry);
        UpdateState(EStepPrivilege.WaitForNext_MimickOrSelect);
    }

    /// <summary>
    /// RenterToggle looks again at which popup came up, and so picks the mimic or the choice step.
    /// </summary>
    private IEnumerator CorNextPopup()
    {
        yield return null;
        yield return Wait.Until(static () => OpenPopups.Any(OpenAbyssRandomDungeonPopup, OpenAbyssMimicPopup));
        RenterToggle(true);
    }

    private IEnumerator CorMimic()
    {
        yield return CountDown();
        UIStateManager.Send(UpdateAbyssMimicAvoid);
        // The choice opens only after the mimic's save, and would not hear a message before.
        yield return Wait.Until(static () => OpenPopups.Any(OpenAbyssRandomDungeonPopup));
        UpdateState(EStepPrivilege.WaitForNextDungeonSelect);
    }
}
