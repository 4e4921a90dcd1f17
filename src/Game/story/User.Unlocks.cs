using System.Collections;

namespace Tovrin;

/// <summary>The HUD grows with the player: what is unlocked gets its button, one after the other.</summary>
public partial class User
{
    private Routine? _unlocking;

    /// <summary>A new button is being presented, or waits for its turn.</summary>
    internal bool IsUnlocking => _unlocking is { IsRunning: true };

    /// <summary>Looks for something to unlock, unless that is being done.</summary>
    public void CheckLockBtn() => CheckLockBtnCoHandle();

    public Routine? CheckLockBtnCoHandle()
    {
        if (!IsPrologue() && _unlocking is not { IsRunning: true }) _unlocking = Routine.Start(CorLockBtnAnim());
        return _unlocking;
    }

    /// <summary>Joins one event with a condition that the player is far enough for, and presents its button.</summary>
    public Routine? CheckNewbieEventBtn()
    {
        if (IsPrologue() || IsUnlocking) return _unlocking;
        var due = Logic_Event.waitingEventKeys.Find(static key => TableAccess.GetTableEventInfoData(key)?.HasFlag(EVENT_ELEMENT_FLAG.CONDI) == true
            && UserEvent.IsStartingEvent(key) && !UserDataManager.UserEvent.condiData.ContainsKey(key));
        if (due is null) return _unlocking;
        UserDataManager.UserEvent.AddEventData(due);
        UserDataManager.Instance.OnSaveData(UserDataType.EVENT);
        return _unlocking = Routine.Start(CorLockBtnAnim(due));
    }

    public static IEnumerator CorLockBtnAnim(string eKey) =>
        UnlockSequence.Reveal(UIPackage.Current?.FindSeasonEventBtn(eKey)?.Object, TableAccess.GetTableEventInfoData(eKey)?.tblPreset.nameKey ?? "LocalizeSeasonEventName000005");

    /// <summary>Ends when all that is unlocked has been shown.</summary>
    public Task InitTutorial(string? key = null)
    {
        var unlocking = CheckLockBtnCoHandle();
        return Delay.Until(() => unlocking is not { IsRunning: true });
    }

    public IEnumerator CorLockBtnAnim() => new UnlockSequence(this, UIWorldMainView.Current).Run();

    /// <summary>The pub builds itself and gets its button.</summary>
    public void PubStart()
    {
        UnlockSequence.BuildForFree(UnlockSequence.Pub);
        pBtn = true;
        UIWorldMainView.Current?.UIResource.UIPackage.UpdateBtn();
        UserDataManager.UserTutorial.CheckTutorial(TUTORIAL_CONDITION.PUB_BTN_FOCUS);
    }
}
