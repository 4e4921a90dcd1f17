/*
 * Runs a popup of tab pages of which one shows at a time. The param names the tab to begin with;
 * the view settles it into curState, enters each page, then walks them in ShowTabs, which
 * refreshes the visible page and sets red dots on the others. Pages, red dots and the values of
 * UIFameTabType share one index, so their order must agree. While it is open, messages that reach
 * the state class redraw the visible page only. OnExit brings back the world view's top tab and
 * the field's music, both of which OnEnter replaced.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

public enum UIFameTabType
{
    Status,
    Office,

    /// <summary>Whichever has something waiting.</summary>
    None,
}

/// <summary>The Office of Good Standing: the heroes' fame, and the counter.</summary>
public class UIPopFameUpgradeParam : UIBasePopupParam<UIPopFameUpgradeParam>
{
    public UIFameTabType tab { get; set; }

    public static UIPopFameUpgradeParam Create(UIFameTabType tab)
    {
        var param = Create();
        param.tab = tab;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        tab = UIFameTabType.Status;
    }

    public override void Sample(SampleContent content)
    {
        QuestSamples.Office(content);
        if (content == SampleContent.Longest) tab = UIFameTabType.Office;
    }
}

public class UIPopFameUpgradeModel : UIBasePopupModel<UIPopFameUpgradeParam>;

[OpenedBy(OpenFamePopup)]
public class UIPopFameUpgradeState : UIBasePopupState<UIPopFameUpgradeModel, UIPopFameUpgradeView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg is OnRefreshContributionPopup or Purchase_Package or ChangeDay) View?.OnRefresh();
        else if (msg.Msg == OpenContributionLvUpPopup) View?.OnRefreshCurLevel();
    }
}

public class UIPopFameUpgradeView : UIBasePopupView<UIPopFameUpgradeModel>
{
    private List<UIPopFameTabBase> tabs = [];
    private List<SceneObject> redDots = [];

    private Choice TabBar = null!;

    public UIFameTabType curState { get; private set; }

    private UIPopFameTabBase Shown => tabs[(int)curState];

    public override void OnEnter(UIPopFameUpgradeModel model)
    {
        base.OnEnter(model);
        curState = GetCurState();
        SoundManager.OnPlay("BGM_0017");
        UIWorldMainView.Current?.UITopTab.Object.SetActive(false);
        // Comes before the pages are entered, so that they already see whatever this changes in
        // the grade.
        if (UserDataManager.UserHero.fameGrade < 1) UserDataManager.UserHero.AutoLvUp(true);
        foreach (var tab in tabs) tab.OnEnter();
        ShowTabs();
        TabBar.Changed = OnBtnTabTransition;
    }

    /// <summary>
    /// For None, FindIndex gives -1 when no page has anything waiting, and Math.Max turns that into
    /// 0, the Status tab.
    /// </summary>
    public UIFameTabType GetCurState() =>
        Model.Param.tab != UIFameTabType.None ? Model.Param.tab : (UIFameTabType)Math.Max(0, tabs.FindIndex(static tab => tab.OnNote()));

    public void OnBtnTabTransition(int idx)
    {
        // ShowTabs sets TabBar.Chosen to curState; should that raise Changed, the call ends here
        // instead of going round.
        if (idx == (int)curState) return;
        // With the popup locked and no tutorial playing, curState stays as it was. ShowTabs runs
        // all the same, which puts the bar back on the page that is really shown.
        if (!IsCloseLock || UserDataManager.UserTutorial.IsPlaying()) curState = (UIFameTabType)idx;
        ShowTabs();
    }

    public void TabTransition(int idx)
    {
        var (tab, isShown) = (tabs[idx], idx == (int)curState);
        tab.Object.SetActive(isShown);
        redDots[idx].SetActive(!isShown && tab.OnNote());
        if (!isShown) return;
        tab.OnOnceOpenInfo();
        tab.OnTransition();
    }

    public override void OnRefresh() => Shown.OnRefresh();

    /// <summary>
    /// Does nothing while another tab shows, since the cast then gives null.
    /// </summary>
    public void OnRefreshCurLevel() => (Shown as UIPopFameOfficeTab)?.OnRefreshCurLevel();

    public override void OnExit()
    {
        base.OnExit();
        foreach (var tab in tabs) tab.OnExit();
        UIWorldMainView.Current?.UITopTab.Object.SetActive(true);
        LiveField.Map?.ResetWorldUIBuildingInfo();
        SoundManager.OnPlay(LiveField.Map?.BGM);
    }

    private void ShowTabs()
    {
        TabBar.Chosen = (int)curState;
        for (var i = 0; i < tabs.Count; i++) TabTransition(i);
    }
}
