/*
 * Shows the recipes on offer by category, with an equipment filter for two of the tabs. The state
 * closes the bag on entry and listens for events: a finished craft rebuilds the list, a change of
 * day closes all three crafting popups. In the view, CurrentType and the drop-down decide what
 * OnRefresh reads into _recipes, and the scroller draws its rows from that list by index. A
 * separate routine redraws the rows each second for their timers.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The recipes that are on offer. It takes the bag's place.</summary>
public class UICraftPopupParam : UIBasePopupParam<UICraftPopupParam>
{
    /// <summary>The bag comes back when the player closes it.</summary>
    public bool IsOpenBag { get; set; }

    public static UICraftPopupParam Create(bool isBag)
    {
        // Create runs first and isBag is written last, so the caller's value stands over the
        // preset of Initialize.
        var param = Create();
        param.IsOpenBag = isBag;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        IsOpenBag = true;
    }

    public override void Sample(SampleContent content)
    {
        BagSamples.Load(content);
        if (content == SampleContent.Longest) UserDataManager.User.Craft.AddCraftCount("Craft000000", 3);
    }
}

public class UICraftPopupModel : UIBasePopupModel<UICraftPopupParam>;

[OpenedBy(EventMessageKeys.OpenCraftPopup, blur: true)]
public class UICraftPopupState : UIBasePopupState<UICraftPopupModel, UICraftPopupView>
{
    public override void OnEnter()
    {
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenInventoryPopup);
        base.OnEnter();
    }

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.OnCraftComplete) View?.OnRefresh();
        else if (msg.Msg == EventMessageKeys.ChangeDay)
            WorldBehind.CloseIfOpen(EventMessageKeys.OpenUICraftItemSelectPopup, EventMessageKeys.OpenCraftInfoPopup, EventMessageKeys.OpenCraftPopup);
    }
}

public class UICraftPopupView : UIBasePopupView<UICraftPopupModel>
{
    /// <summary>The categories of table Craft.</summary>
    public enum INVEN_TAB
    {
        /// <summary>
        /// The numbers matter, not just the names: they index Tabs, are passed to Recipes.OnOffer
        /// and are compared with a row's category. Reordering the members would mix up the tabs.
        /// </summary>
        Currency,
        Consume,
        Event,
        Equipment,
        Abyss,
    }

    /// <summary>In the order of the drop-down.</summary>
    private static readonly int[] Filters = [Recipes.AnyType, .. Enum.GetValues<EQUIP_TYPE>().Cast<int>()];

    private List<SceneObject> Tabs = [];
    private DropDown equipDropdown = null!;
    private LongList Scroller = null!;
    private SceneObject objEmpty = null!;
    /// <summary>
    /// The scroller's callback indexes this list, so Scroller.Count has to be set again whenever
    /// the list is replaced.
    /// </summary>
    private List<TableCraftData> _recipes = [];

    public INVEN_TAB CurrentType { get; private set; }

    public override void OnEnter(UICraftPopupModel model)
    {
        base.OnEnter(model);
        // The first tab stays even without recipes, as CurrentType starts there; the others need
        // at least one on offer. This is decided once, on entry.
        foreach (var (category, tab) in Tabs.Index()) tab.SetActive(category == 0 || Recipes.OnOffer(category, null).Count > 0);
        Scroller.Show = (cell, index) => cell.Get<UICraftCell>()!.InitCell(_recipes[index]);
        OnRefresh();
        StartRoutine(CountDown());
    }

    public override void OnRefresh()
    {
        var hasFilter = CurrentType is INVEN_TAB.Equipment or INVEN_TAB.Abyss;
        equipDropdown.Object.SetActive(hasFilter);
        // Without a choice, a negative Chosen becomes 0, which is AnyType; Chosen 1 is the first
        // EQUIP_TYPE. Tabs without the drop-down pass null.
        _recipes = Recipes.OnOffer((int)CurrentType, hasFilter ? Filters[Math.Max(equipDropdown.Chosen, 0)] : null);
        Scroller.Count = _recipes.Count;
        Scroller.View.Offset = Vector2.Zero;
        objEmpty.SetActive(_recipes.Count == 0);
    }

    public void OnClickType(int tab)
    {
        // The cast is unchecked, so the number must be one of INVEN_TAB.
        CurrentType = (INVEN_TAB)tab;
        OnRefresh();
    }

    /// <summary>Only the player's own closing brings the bag back: not a fight or a journey that clears the screen.</summary>
    public override void OnCloseClick()
    {
        // Read before CloseSelf, so that the decision does not depend on the model of a closed
        // view.
        var opensBag = Model.Param.IsOpenBag;
        CloseSelf();
        if (opensBag) UIStateManager.Send(EventMessageKeys.OpenInventoryPopup);
    }

    private IEnumerator CountDown()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            // Only the rows are redrawn. OnRefresh would put the scroll position back to the top
            // each second.
            Scroller.RefreshRows();
        }
    }
}
