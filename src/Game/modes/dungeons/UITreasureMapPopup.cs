/*
 * Lists the dungeon keys in the bag as pooled cells, to choose one from. Opening the popup fills
 * the list through OnRefresh. The choice is not handled here: a cell sends Click_Map_Item, on
 * which the state merely closes this popup, while the dungeon popup reads the key from the same
 * message.
 */
namespace Tovrin;

/// <summary>The Cupboard keys in the bag, to choose one from.</summary>
public class UITreasureMapPopupParam : UIBasePopupParam<UITreasureMapPopupParam>
{
    public override void Sample(SampleContent content) => SampleGame.Load();
}

public class UITreasureMapPopupModel : UIBasePopupModel<UITreasureMapPopupParam>;

[OpenedBy(EventMessageKeys.OpenTresureMapPopup, blur: true)]
public class UITreasureMapPopupState : UIBasePopupState<UITreasureMapPopupModel, UITreasureMapPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.Click_Map_Item) View?.OnCloseClick();
    }
}

public class UITreasureMapPopupView : UIBasePopupView<UITreasureMapPopupModel>
{
    private const string FirstKey = "Item000000";

    private readonly List<UITreasureMapCell> _cells = [];

    private SceneObject Root = null!;

    public override void OnEnter(UITreasureMapPopupModel model)
    {
        base.OnEnter(model);
        UtilDunmere.WaitFrame(static () => UIStateManager.Send(EventMessageKeys.COMPLETE_POPUP), 5);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        // The old cells go back to the pool first, or a second refresh would list the keys twice.
        OnClear();
        // A stack whose key has no item row compares as null, not as MAP, and drops out.
        var keys = UserDataManager.UserInventory.InventoryItemDatas.Where(static stack => stack.count > 0 && TableAccess.GetTableItemData(stack.key)?.itemType == ITEM_TYPE.MAP);
        // False sorts before true, so FirstKey leads; the sort is stable, and the others keep
        // their order in the bag.
        foreach (var stack in keys.OrderBy(static stack => stack.key != FirstKey))
        {
            _cells.Add(PoolManager.UIPool.Spawn<UITreasureMapCell>(Root)!);
            _cells[^1].Initialize(stack.key);
        }
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(_cells);
}
