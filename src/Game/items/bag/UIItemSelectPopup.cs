/*
 * Lets the player pick one entry of a box and trades a number of boxes for that many times the
 * entry. OnEnter fills the cells through Show and ties each to its entry; a click stores the entry
 * in _choice and calls OnRefresh, which redraws marks and amounts. OnClickConfirm spends the
 * boxes, grants the pick and hands over to SaveAndClose.
 */
namespace Tovrin;

/// <summary>Opens boxes from which the player picks one thing.</summary>
public class UIItemSelectPopupParam : UIBasePopupParam<UIItemSelectPopupParam>
{
    public string Key { get; set; } = "";

    /// <summary>The reason under which the box is spent and the pick granted.</summary>
    public string RSN { get; set; } = "";

    public static UIItemSelectPopupParam Create(string key)
    {
        var param = Create();
        param.Key = key;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Key, RSN) = ("", RSN_KEY.IT_SEL);
    }

    public override void Sample(SampleContent content)
    {
        BagSamples.Load(content);
        Key = BagSamples.Hatbox;
    }
}

public class UIItemSelectPopupModel : UIBasePopupModel<UIItemSelectPopupParam>;

[OpenedBy(EventMessageKeys.OpenItemSelectPopup)]
public class UIItemSelectPopupState : UIBasePopupState<UIItemSelectPopupModel, UIItemSelectPopupView>;

public class UIItemSelectPopupView : UIItemBoxPopupView<UIItemSelectPopupModel>
{
    private DItemData? _choice;

    public override void OnEnter(UIItemSelectPopupModel model)
    {
        base.OnEnter(model);
        if (TableAccess.GetTableItemData(model.Param.Key) is not { } box) return;
        Show(box, TableAccess.GetTableDropItemData(box.itemDetailKey)?.GetAllItemDatas() ?? [], Bag.GetInventoryItemCount(box.Key));
        // Show adds the cells in the order of Contents, so Zip pairs each cell with its own entry,
        // here and in OnRefresh.
        foreach (var (cell, entry) in Cells.Zip(Contents))
        {
            cell.onClick = () =>
            {
                _choice = entry;
                OnRefresh();
                cell.OnClickPopoverOnly();
            };
        }
    }

    public override void OnRefresh()
    {
        base.OnRefresh();
        ShowConfirm(_choice is not null);
        foreach (var (cell, entry) in Cells.Zip(Contents))
        {
            cell.SetCheck(entry == _choice);
            cell.SetLimitEffect(entry == _choice);
            // Shows the whole yield: 3 boxes with 20 each show 60, the amount that OnClickConfirm
            // grants.
            cell.SetCount(Count * entry.Count);
        }
    }

    public void OnClickConfirm()
    {
        if (IsCloseLock) return;
        if (_choice is not { } choice)
        {
            Toast.Show("LocalizeBag_PickOne");
            return;
        }
        PopoverManager.Instance.Close();
        // Spending comes first and is all or nothing, so a failure ends here before anything is
        // granted. With no box in the bag Count is still 1, and this call is what refuses it.
        if (!Bag.UseInventoryItem(Model.Param.Key, 0, Count, Model.Param.RSN))
        {
            Toast.Show("LocalizeUICommon000077");
            return;
        }
        Bag.AddInventoryItem(choice.Key, 0, Count * choice.Count, Model.Param.RSN, sequence: true);
        SaveAndClose("ITEM_SELECT").Forget();
    }
}
