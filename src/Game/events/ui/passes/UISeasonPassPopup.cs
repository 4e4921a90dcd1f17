/*
 * Runs the popup of pass tabs. The number of a PASS_TYPE is also the index into view, TabObjs and
 * noti, so their order must match the enum. OnEnter picks the first tab, OnTabTransition swaps
 * pages, and purchase messages refresh the marks and the open page. When the open page's clock
 * runs out, the shop checks the season and the popup closes.
 */
namespace Tovrin;

/// <summary>The passes of the season, of the Underfloor and of growth, a tab for each.</summary>
public class UISeasonPassPopupParam : UIBasePopupParam<UISeasonPassPopupParam>
{
    /// <summary>The page that is shown first; without one, the season's or the Underfloor's, whichever has something to take.</summary>
    public PASS_TYPE type { get; set; }

    public static UISeasonPassPopupParam Create(PASS_TYPE type)
    {
        var param = Create();
        param.type = type;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        type = PASS_TYPE.NONE;
    }

    public override void Sample(SampleContent content)
    {
        EventSamples.Passes(isBought: content == SampleContent.Longest);
        if (content == SampleContent.Empty) type = PASS_TYPE.GROWTH;
    }
}

public class UISeasonPassPopupModel : UIBasePopupModel<UISeasonPassPopupParam>;

[OpenedBy(EventMessageKeys.OpenSeasonPassPopup, blur: true)]
public class UISeasonPassPopupState : UIBasePopupState<UISeasonPassPopupModel, UISeasonPassPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg is EventMessageKeys.Update_SeasonPass or EventMessageKeys.Purchase_Package) View?.OnRefresh();
    }
}

public class UISeasonPassPopupView : UIBasePopupView<UISeasonPassPopupModel>
{
    private List<UIPassView> view = [];
    private List<SceneObject> TabObjs = [];
    private List<SceneObject> noti = [];
    private Choice Tabs = null!;
    private SceneObject SaleObj = null!;
    private SceneObject InfoObj = null!;
    /// <summary>
    /// It stays NONE until a page is opened, and OnRefresh does nothing until then.
    /// </summary>
    private PASS_TYPE type = PASS_TYPE.NONE;

    public override void OnEnter(UISeasonPassPopupModel model)
    {
        WorldBehind.ReleaseJoystick();
        base.OnEnter(model);
        var shown = Enumerable.Range(0, view.Count).Where(page => PassOf(page).IsShown).ToList();
        if (shown.Count == 0)
        {
            Object.SetActive(false);
            // With no pass to show, the popup hides at once and closes a frame later, outside its
            // own OnEnter.
            UtilDunmere.WaitFrame(CloseSelf, 1);
            return;
        }
        foreach (var (page, tab) in TabObjs.Index()) tab.SetActive(shown.Contains(page));
        // True sorts first here: the requested page wins if it is shown, then a page other than
        // growth with a reward, then the lowest index. If nothing is requested and only page 1 of
        // two such pages has a reward, page 1 opens.
        Tabs.Chosen = shown.OrderByDescending(page => page == (int)model.Param.type).ThenByDescending(page => page != (int)PASS_TYPE.GROWTH && PassOf(page).HasReward).First();
        OnTabTransition(Tabs.Chosen);
        Tabs.Changed = OnTabTransition;
    }

    public override void OnRefresh()
    {
        if (type == PASS_TYPE.NONE) return;
        ShowMarks();
        view[(int)type].OnRefresh();
    }

    public void OnTabTransition(int idx)
    {
        type = (PASS_TYPE)idx;
        foreach (var (i, page) in view.Index())
        {
            // The page about to be shown is stopped too; TabTransition below starts its clock
            // again, so only one clock runs.
            page.OnExit();
            page.Object.SetActive(i == idx);
        }
        view[idx].TabTransition(OnPassEnded);
        ShowMarks();
    }

    public void OnClickPassExp()
    {
        CloseSelf();
        UIStateManager.Send(EventMessageKeys.OpenInstantQuestPopup, UIInstantQuestPopupParam.Create(true));
    }

    public void OnClickInfo() => InfoObj.SetActive(!InfoObj.IsSwitchedOn);

    public override void OnExit()
    {
        // A clock left running could still call OnPassEnded after the popup has gone.
        view.ForEach(static page => page.OnExit());
        base.OnExit();
        UIStateManager.Send(EventMessageKeys.UpdateSeasonPassNote);
    }

    /// <summary>
    /// A page whose pass is not a TwoTierPass would throw here.
    /// </summary>
    private TwoTierPass PassOf(int page) => (TwoTierPass)view[page].Pass;

    private void ShowMarks()
    {
        foreach (var (page, dot) in noti.Index()) dot.SetActive(PassOf(page).HasReward);
        SaleObj.SetActive(UserDataManager.UserShop is { IsPassSale: true, CurrentPassActive: false });
    }

    private void OnPassEnded()
    {
        UserDataManager.UserShop.CheckSeasonPass();
        CloseSelf();
    }
}
