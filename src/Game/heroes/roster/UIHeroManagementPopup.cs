/*
 * Runs the roster popup, whose tabs take turns. The state hands event messages to the view's
 * current tab, except for a hero's move, which goes to the hero tab whichever is open. In the
 * view, TransitionTab is the one place that sets curState; it shows and enters the chosen tab and
 * hides and exits the rest.
 */
namespace Tovrin;

/// <summary>The roster: every hero there is.</summary>
public class UIHeroManagementPopupParam : UIBasePopupParam<UIHeroManagementPopupParam>
{
    public override void Sample(SampleContent content) => HeroSamples.Load(content);
}

public class UIHeroManagementPopupModel : UIBasePopupModel<UIHeroManagementPopupParam>;

[OpenedBy(EventMessageKeys.OpenHeroManagementPopup, blur: true)]
public class UIHeroManagementPopupState : UIBasePopupState<UIHeroManagementPopupModel, UIHeroManagementPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Messages that come while there is no view get the base handling and nothing more.
        if (View is not { } view) return;
        switch (msg.Msg)
        {
            // The key must be a string; a message with anything else matches no case and is
            // dropped.
            case EventMessageKeys.UpdateHero when msg.InParams.TryCast<string>(out var key):
                view.Current.UpdateTarget(key);
                break;
            case EventMessageKeys.UpdateAllHero or EventMessageKeys.OpenFameAnimPopup:
                view.Current.UpdateNote();
                break;
            case EventMessageKeys.UpdateAncient or EventMessageKeys.OnCompletePubCharm or EventMessageKeys.OpenNewHeroPopup:
                view.Current.OnEnter();
                break;
            case EventMessageKeys.OnMoveHeroPosition when msg.InParams.TryCast<string>(out var key):
                view.uiManagement[(int)ManagementState.HERO].OnMoveHeroPosition(key);
                break;
        }
    }
}

/// <summary>
/// The values are positions in uiManagement and in Tabs, and OnBtnClick casts its index to them, so
/// the three orders must agree.
/// </summary>
public enum ManagementState
{
    HERO = 0,
    ANCIENT = 1,
}

public class UIHeroManagementPopupView : UIBasePopupView<UIHeroManagementPopupModel>
{
    private Label txtTitle = null!;
    private Choice Tabs = null!;

    /// <summary>In the order of <see cref="ManagementState"/>.</summary>
    public List<UIManagementBase> uiManagement { get; set; } = [];

    public ManagementState curState { get; private set; }

    public UIManagementBase Current => uiManagement[(int)curState];

    public override void OnEnter(UIHeroManagementPopupModel model)
    {
        WorldBehind.ReleaseJoystick();
        UIStateManager.Send(EventMessageKeys.Update_Resource);
        base.OnEnter(model);
        var lessons = UserDataManager.UserTutorial;
        // The tabs show once charms are unlocked. During a tutorial they show earlier, if the
        // PUB_POPUP lesson is complete and the level for charms is reached.
        Tabs.Object.SetActive(Logic_Charm.IsUnLock() || (lessons.IsPlaying() && lessons.IsComplete(TUTORIAL_CONDITION.PUB_POPUP) && Logic_Charm.IsUnLockLevel()));
        // Called directly because curState starts as HERO: OnBtnClick(0) would see no change and
        // leave the tab unentered.
        TransitionTab(ManagementState.HERO);

        // The click that opened it must not close it.
        IsCloseLock = true;
        UtilDunmere.WaitFrame(() => IsCloseLock = false, 2);
    }

    public void OnBtnClick(int idx)
    {
        if (idx != (int)curState) TransitionTab((ManagementState)idx);
    }

    public override void OnExit()
    {
        base.OnExit();
        // Reaches the hidden tabs too, which have already had their exit, so a tab's OnExit must
        // bear being called twice.
        uiManagement.ForEach(static tab => tab.OnExit());
        WorldBehind.RevealButtons();
    }

    private void TransitionTab(ManagementState state)
    {
        (curState, Tabs.Chosen) = (state, (int)state);
        // Current follows curState, so the title can be read only after the line above has set it.
        txtTitle.Key = Current.TitleKey;
        foreach (var tab in uiManagement)
        {
            tab.Object.SetActive(tab == Current);
            // On the first opening the other tab gets OnExit without ever having had OnEnter.
            if (tab == Current) tab.OnEnter();
            else tab.OnExit();
        }
    }
}
