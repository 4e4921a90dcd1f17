using System.Collections;

namespace Tovrin;

/// <summary>The column of what is on offer: the shop, the pub, and what the neighbours left on the doorstep.</summary>
public partial class UIPackage : UIBase
{
    private const string IdleRewewardTimer = "IdleRewewardTimer";

    /// <summary>Seconds from which the doorstep is worth a look.</summary>
    private const float IdleNoteTime = 600;

    public HudButton PubBtn { get; set; } = null!;

    public HudButton IdleRewardBtn { get; set; } = null!;

    public SceneObject pubNote { get; set; } = null!;

    public SceneObject IdlerewardNoteObj { get; set; } = null!;

    public override void OnEnter()
    {
        OnStartTovrinRace();
        OnStartIdleRewardTimer();
        OnRenewal();
    }

    public override void OnRenewal() => SetBtn();

    public override void OnExit() { }

    public void SetBtn()
    {
        SetShopBtn();
        UpdateBtn();
        UpdatePackage();
        OnRefreshSeasonEvent();
        CheckSeasonPass();
    }

    public void UpdateBtn()
    {
        IdleRewardBtn.Show(UserDataManager.User.tBtn);
        PubBtn.Show(UserDataManager.User.pBtn);
    }

    public void OnStartIdleRewardTimer()
    {
        Routine.StopAll(this, IdleRewewardTimer);
        StartRoutine(CorIdleReward(), IdleRewewardTimer, runsWhileOff: true);
    }

    public void OnClickPub()
    {
        // The lesson that points at this button has to end before the pub can start its own.
        if (!UserDataManager.UserTutorial.IsComplete(TUTORIAL_CONDITION.PUB_POPUP))
        {
            UtilDunmere.WaitSecond(OpenPub, 0.2f);
            return;
        }
        OpenPub();
        HudLog.Touched(ParameterValue.MAIN_PUB);
    }

    public void OnClickIdleReward()
    {
        if (UserDataManager.UserShop.lostBox.IsActive()) IdleRewardBtn.Open();
        else UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIIdleReward000010"));
    }

    /// <summary>Once only: before the pub's lesson it opens late enough for a second click.</summary>
    public static void OpenPub()
    {
        if (!OpenPopups.Any(EventMessageKeys.OpenPubPopup)) UIStateManager.Send(EventMessageKeys.OpenPubPopup, UIPubPopupParam.Create(PubState.HERO, "BTN"));
    }

    private IEnumerator CorIdleReward()
    {
        for (; ; )
        {
            IdlerewardNoteObj.SetActive(UserDataManager.UserShop.lostBox.GetLostIdleTime() >= IdleNoteTime);
            yield return Wait.Seconds(1);
        }
    }
}
