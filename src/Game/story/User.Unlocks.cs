using System.Collections;

namespace Tovrin;

/// <summary>The HUD grows with the player: what is unlocked gets its button, one after the other.</summary>
public partial class User
{
    private Routine? _unlocking;

    /// <summary>Looks for something to unlock, unless that is being done.</summary>
    public void CheckLockBtn() => CheckLockBtnCoHandle();

    public Routine? CheckLockBtnCoHandle()
    {
        if (!IsPrologue() && _unlocking is not { IsRunning: true }) _unlocking = Routine.Start(CorLockBtnAnim());
        return _unlocking;
    }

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
