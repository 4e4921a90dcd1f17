/*
 * Uses up one key per run: it picks the key from the inventory, puts it into the Cupboard, enters,
 * fights and goes home. Key drives both IsDue and Do, and a subclass can redirect the whole chore
 * to other dungeons by overriding Opens.
 */
namespace Tovrin;

/// <summary>One key after the other: that of the hardest Cupboard which the screen doesn't call hard.</summary>
public class CupboardChore : Chore
{
    public override bool IsDue => Sees("Challenge") && Challenge.Of(CHALLENGE_TYPE.DUNGEON).CanOpen && Key is not null;

    public override double Rest => 420;

    public override ChoreOrder Order => ChoreOrder.Fight;

    protected virtual bool Opens(TableDungeonData dungeon) => dungeon.category != RuneSystem.Category;

    /// <summary>
    /// Null when no stack leads to a dungeon that Opens accepts, that his level allows and that is
    /// at most NORMAL; among the rest the greatest power wins.
    /// </summary>
    private string? Key =>
    (
        from stack in UserDataManager.UserInventory.InventoryItemDatas
        let item = TableAccess.GetTableItemData(stack.key)
        where stack.count > 0 && item?.itemType == ITEM_TYPE.MAP
        let dungeon = TableAccess.GetTableDungeonData(item.itemDetailKey)
        where dungeon is not null && Opens(dungeon) && User.Level >= dungeon.limitLv && Difficulty.Of(dungeon) <= DIFFICULTY_TYPE.NORMAL
        orderby dungeon.power descending
        select stack.key
    ).FirstOrDefault();

    protected override async Task Do()
    {
        // Read once, as each read searches the inventory again; the null-forgiving mark leans on
        // IsDue having been true.
        var key = Key!;
        await Press("Challenge", "Cupboard");
        await Await<UIDungeonPopupView>();
        await Press(static button => button.Name is "Choose" or "Slot", "the place for a key");
        await Press(key);
        await Await<UIDungeonPopupView>();
        // The popup can be open and still locked, so Enter has to wait for the lock to go.
        await Until(static () => Open<UIDungeonPopupView>()?.IsCloseLock == false, "the key is turned");
        await Press("Enter");
        await Fight<UIBaseResultPopupView>(600);
        await Press("Done");
        await Home();
    }
}
