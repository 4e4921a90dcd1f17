/*
 * Fills one entry of the key list from the item's row and, by its itemDetailKey, from the
 * dungeon's row. A click goes out as Click_Map_Item, on which the list closes and the dungeon
 * popup takes over the key.
 */
namespace Tovrin;

/// <summary>One kind of key: where it leads, and how hard that is.</summary>
public sealed class UITreasureMapCell : UIBaseCell
{
    private UIInventoryCell InventoryCell = null!;
    private Picture DungeonImg = null!;
    private Label ItemNameText = null!;
    private Label DifficultyText = null!;
    private Label DescText = null!;
    private Label NeededText = null!;
    private Label HeldText = null!;

    public override void Initialize(string key)
    {
        base.Initialize(key);
        Get<UIFocusKey>()!.DetailKey = key;
        InventoryCell.Initialize(key);
        // The cell and the icon inside it share one handler, so a click on either chooses the key.
        InventoryCell.onClick = onClick = () => UIStateManager.Send(EventMessageKeys.Click_Map_Item, key);
        // Without an item or dungeon row the texts below stay untouched, but the click is already
        // wired.
        if (TableAccess.GetTableItemData(key) is not { } item || TableAccess.GetTableDungeonData(item.itemDetailKey) is not { } dungeon) return;
        (ItemNameText.Key, DungeonImg.Sprite) = (item.name, ResourceManager.GetSprite(dungeon.image));
        DifficultyText.Show(Difficulty.Of(dungeon));
        NeededText.Text = $"{dungeon.power:N0}";
        // Equal power counts as enough.
        HeldText.ShowPrice($"{Difficulty.PartyPower:N0}", Difficulty.PartyPower >= dungeon.power);
        DescText.Text = UtilDunmere.LocalizeFormat("LocalizeCupboardOpens", UtilDunmere.Localize(dungeon.name));
    }
}
