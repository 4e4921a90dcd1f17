/*
 * Runs the pub window, which keeps its tabs in pubTabs and hands most of the work to the current
 * one. The param names the tab to start on; OnEnter checks the connection, settles on that tab or
 * the hero tab, then enters them all. OnEvent passes messages on to the view only while IsEntered
 * holds. OnExit gives the world behind its control, bar and music back, and does so only if
 * OnEnter got past the connection check.
 */
namespace Tovrin;

/// <summary>
/// The numbers serve as indexes into pubTabs and as the idx of the tab buttons, so a new or moved
/// value needs the same change in both.
/// </summary>
public enum PubState
{
    HERO = 0,
    CHARM = 1,
    ABYSS = 2,
}

/// <summary>The pub: a frame round its tabs.</summary>
public class UIPubPopupParam : UIBasePopupParam<UIPubPopupParam>
{
    public PubState state { get; set; }

    /// <summary>Where the player came from, for the log.</summary>
    public string PopRsn { get; set; } = "";

    public static UIPubPopupParam Create(PubState state, string popRsn)
    {
        var param = Create();
        (param.state, param.PopRsn) = (state, popRsn);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (state, PopRsn) = (PubState.HERO, "");
    }

    public override void Sample(SampleContent content) => HeroSamples.Load(content);
}

public class UIPubPopupModel : UIBasePopupModel<UIPubPopupParam>;

[OpenedBy(EventMessageKeys.OpenPubPopup, blur: true)]
public class UIPubPopupState : UIBasePopupState<UIPubPopupModel, UIPubPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // Messages that come before the tabs are entered, or after OnExit, stop here; the base has
        // already had them.
        if (View is not { IsEntered: true } view) return;
        switch (msg.Msg)
        {
            case EventMessageKeys.SHOP_PURCHASE:
                // Goes to the hidden tabs as well, while most other cases reach the current one
                // alone.
                view.pubTabs.ForEach(static tab => tab.ResetBonus());
                break;
            case EventMessageKeys.OnRefreshPub or EventMessageKeys.OnRefreshContributionPopup:
                view.OnRefresh();
                break;
            case EventMessageKeys.OnCompletePubCharm:
                view.Current.OnCompleteCharmAnim();
                break;
            // On another tab the season's end passes without effect. Here the tab is asked
            // directly, so the IsCloseLock test in OnCloseClick is not made.
            case EventMessageKeys.EndAbyssSeason when view.curState == PubState.ABYSS:
                view.Current.OnClickClose();
                break;
            case EventMessageKeys.COMPLETE_DRAW:
                // Overrides what OnEnter remembered: after a finished draw the bar may come back
                // even if it was hidden on entry.
                view.isActiveTopBar = true;
                break;
            case EventMessageKeys.Update_Resource or EventMessageKeys.Sequence_Resource:
                view.Current.OnRefreshResource();
                break;
            case EventMessageKeys.CloseShopPopup:
                view.Current.SetCloseLock(false);
                break;
            case EventMessageKeys.NEW_HERO_PARTICLE when msg.InParams.TryCast<bool>(out var isNew):
                view.ActiveNewHeroParticle(isNew);
                break;
        }
    }
}

public class UIPubPopupView : UIBasePopupView<UIPubPopupModel>
{
    public const float SlideSeconds = 0.5f;

    /// <summary>What the window grows by for the row of tabs.</summary>
    private const float TabsHeight = 62;

    private SceneObject TitleObj = null!;
    private Choice objTransition = null!;
    private List<SceneObject> TabObjs = [];

    /// <summary>In the order of <see cref="PubState"/>.</summary>
    public List<UIPubBase> pubTabs { get; set; } = [];

    /// <summary>
    /// Whoever changes this must call ShowCurrentTab afterwards, or the old tab stays on screen
    /// while Current already means the new one.
    /// </summary>
    public PubState curState { get; private set; }

    public UIPubBase Current => pubTabs[(int)curState];

    /// <summary>Whether the bar at the top of the world comes back afterwards.</summary>
    public bool isActiveTopBar { get; set; } = true;

    /// <summary>
    /// Tells OnExit whether there is anything to undo, and OnEvent whether the tabs can be spoken
    /// to.
    /// </summary>
    public bool IsEntered { get; private set; }

    /// <summary>
    /// Goes by the type of the state, so tabs can close the pub without holding its view.
    /// </summary>
    public static void Close() => UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIPubPopupState));

    public override void OnEnter(UIPubPopupModel model)
    {
        base.OnEnter(model);
        // Offline, nothing below runs and IsEntered stays false, so OnExit leaves the world behind
        // as it was.
        if (!APIManager.IsInternetConnected(true))
        {
            // Not from within the opening itself.
            Object.SetActive(false);
            UtilDunmere.WaitFrame(Close, 1);
            return;
        }
        LogManager.Send(LogData.Create("Log_PUB_START").Add(ParameterKey.PLAY_CAT, "PUB").Add(ParameterKey.TYPE, model.Param.PopRsn));
        isActiveTopBar = WorldBehind.IsTopBarShown;
        SoundManager.OnPlay(UIPubBase.Music);
        WorldBehind.SetControl(false);
        // The lock holds back closing and changing tabs from the start; only a running tutorial
        // may still change tabs.
        IsCloseLock = IsEntered = true;

        // A request for ABYSS (2) while that tab is closed ends at HERO (0). An index past the end
        // of the list gives null, which fails the pattern in the same way.
        curState = pubTabs.ElementAtOrDefault((int)model.Param.state) is { IsOpen: true } ? model.Param.state : PubState.HERO;
        ShowTabButtons();
        // Hidden tabs are entered too, so that a later change of tab needs no more than
        // ShowCurrentTab.
        pubTabs.ForEach(tab => tab.OnEnter(this));
        ShowCurrentTab();
        // Comes last because OnEvent answers this message through Current, which has to be chosen
        // and entered by then.
        UIStateManager.Send(EventMessageKeys.Update_Resource);
    }

    public override void OnRefresh() => Current.OnRefresh();

    public void OnBtnTabTransition(int idx)
    {
        if (idx == (int)curState) return;
        var isFree = !IsCloseLock || UserDataManager.UserTutorial.IsPlaying();
        if (isFree && pubTabs[idx].IsOpen)
        {
            curState = (PubState)idx;
            ShowCurrentTab();
        }
        else if (isFree) Toast.Show("LocalizeAbyssUI000030");
        // Runs after a refusal too. If button 2 is pressed while tab 0 is shown and tab 2 is
        // closed, curState stays 0 and the mark goes back to button 0.
        objTransition.Chosen = (int)curState;
    }

    /// <summary>
    /// Relies on a UIPubHero standing at index 0; the cast throws for another kind of tab.
    /// </summary>
    public void ActiveNewHeroParticle(bool active) => ((UIPubHero)pubTabs[(int)PubState.HERO]).ActiveNewParticle(active);

    public override void OnCloseClick()
    {
        if (!IsCloseLock) Current.OnClickClose();
    }

    /// <summary>The window is taken away while a tab puts on its show.</summary>
    public void ShowFrame(bool directing)
    {
        // A slide still under way is stopped first, or two would pull the title in opposite
        // directions when a show ends within SlideSeconds.
        Tween.StopAll(TitleObj);
        Tween.Move(TitleObj, new Vector2(0, directing ? -GameView.Height : 0), SlideSeconds).With(Ease.InOutCubic);
    }

    public override void OnExit()
    {
        base.OnExit();
        if (!IsEntered) return;
        // Cleared before the rest, so that messages sent while leaving no longer reach the tabs.
        IsEntered = false;
        WorldBehind.SetControl(true);
        pubTabs.ForEach(static tab => tab.OnExit());
        WorldBehind.IsTopBarShown = isActiveTopBar && !WorldBehind.IsOpen(EventMessageKeys.OpenRuinsPopup);
        WorldBehind.ResumeMusic();
        UIStateManager.Send(EventMessageKeys.EXIT_PUB);
    }

    private void ShowTabButtons()
    {
        objTransition.Chosen = (int)curState;
        objTransition.Object.SetActive(Logic_Charm.IsUnLockLevel());
        if (Logic_Charm.IsUnLockLevel()) InnerRect!.Layout!.Height = InnerRect.Layout.WantedSize.Y + TabsHeight;
        // Pairs by position and ends with the shorter list, so TabObjs must keep the order of
        // pubTabs.
        foreach (var (tab, button) in pubTabs.Zip(TabObjs))
        {
            // A tab that is not offered loses its button; one that is offered but closed keeps it
            // in grey, and OnBtnTabTransition explains with a toast.
            button.SetActive(tab.IsOffered);
            button.GetOrAdd<GroupTint>().SetGrey(!tab.IsOpen);
        }
    }

    private void ShowCurrentTab()
    {
        foreach (var tab in pubTabs)
        {
            // Switched on before OnTransition, so the tab that appears is already active when it
            // starts its work.
            tab.Object.SetActive(tab == Current);
            tab.OnTransition(tab == Current);
        }
    }
}
