/*
 * Keeps the stacks of the bag, found by key and level together. Stack begins or enlarges one,
 * UseInventoryItem spends from one and RemoveStacks takes out all that match; all three go through
 * ChangeStack, which keeps the count in range and notes the real change in SaveJournal. The
 * callback noted there leads into Restore, which changes the stack through ChangeStack again.
 */
namespace Tovrin;

/// <summary>Counting, spending and removing stacked items.</summary>
public partial class UserInventory
{
    public InventoryItemData? GetItem(string key, int level = 0) => InventoryItemDatas.Find(stack => stack.key == key && stack.level == level);

    /// <summary>
    /// Counts a single level, 0 unless told otherwise: a stack at level 2 isn't seen by a caller
    /// that gives only the key.
    /// </summary>
    public int GetInventoryItemCount(string key, int level = 0) => GetItem(key, level)?.count ?? 0;

    public bool HasDismensionStorn() => GetInventoryItemCount(ItemKeys.DimensionStone) > 0;

    /// <summary>
    /// Tests the count too, since stacks other than tickets can stay in the list at 0.
    /// </summary>
    public bool EmptyInventoryItemByType(ITEM_TYPE type) => !InventoryItemDatas.Exists(stack => stack.count > 0 && stack.TableItemData?.itemType == type);

    /// <summary>If there is too little, shows the player where to find more.</summary>
    public bool IsEnoughInventoryItem(string key, int count)
    {
        if (GetInventoryItemCount(key) >= count) return true;
        Logic_ItemNavigation.Open(key, count);
        return false;
    }

    /// <summary>Spends all or nothing. A count below 0 gives back.</summary>
    public bool UseInventoryItem(string key, int level, int count, string? rsn)
    {
        if (GetItem(key, level) is not { } stack) return false;
        if (stack.count < count)
        {
            Logic_ItemNavigation.Open(key, count);
            return false;
        }
        // Must come before ChangeStack, as it takes the count from before the spending.
        UserDataManager.UserEvent.OnSpending(key, stack.count);
        ChangeStack(stack, -count);
        UIStateManager.Send(EventMessageKeys.Update_Item);
        ItemLog.Spent(key, count, stack.count, rsn);
        return true;
    }

    /// <summary>Removes the stacks of all levels.</summary>
    public void RemoveInventoryItem(string key, bool update)
    {
        RemoveStacks(stack => stack.key == key);
        if (update) UIStateManager.Send(EventMessageKeys.Update_Item);
    }

    public void RemoveInventoryItemByType(ITEM_TYPE type)
    {
        RemoveStacks(stack => stack.TableItemData?.itemType == type);
        UIStateManager.Send(EventMessageKeys.Update_Item);
    }

    public bool UseSkillItem(InventoryItemData record) => SkillDatas.Remove(record);

    public void RemoveSkillItem()
    {
        // Skills can lie in this list or in the stacks, depending on where they were picked up, so
        // both are emptied.
        SkillDatas.Clear();
        RemoveInventoryItemByType(ITEM_TYPE.SKILL);
        UIStateManager.Send(EventMessageKeys.CLEAR_SKILL_ITEM);
    }

    /// <summary>Adds to the stack of this key and level, and begins one if need be.</summary>
    internal InventoryItemData Stack(string key, int level, int count)
    {
        if (GetItem(key, level) is not { } stack)
        {
            // Starts at 0 so that ChangeStack notes the full amount as the change; the callback
            // removes the stack only if it is empty again.
            InventoryItemDatas.Add(stack = new InventoryItemData(key, level, 0, APIManager.GetNowUnixTime()));
            SaveJournal.Note(stack, 1, _ => InventoryItemDatas.RemoveAll(other => other == stack && other.count == 0));
        }
        ChangeStack(stack, count);
        return stack;
    }

    private void RemoveStacks(Predicate<InventoryItemData> match)
    {
        // FindAll returns a new list, so removing inside the loop is allowed. Emptying first lets
        // the journal learn of the loss; a ticket has then already left the list, and Remove finds
        // nothing.
        foreach (var stack in InventoryItemDatas.FindAll(match))
        {
            ChangeStack(stack, -stack.count);
            InventoryItemDatas.Remove(stack);
        }
    }

    /// <summary>The one place where a stack's count changes. A used-up ticket leaves no empty stack behind.</summary>
    private void ChangeStack(InventoryItemData stack, long change)
    {
        var before = stack.count;
        // The sum is a long, so it doesn't wrap at the int range: 2147483000 + 1000 stops at
        // 2147483647, and the journal gets 647.
        stack.count = (int)Math.Clamp(before + change, 0, int.MaxValue);
        if (stack is { count: 0, TableItemData.IsTicket: true }) InventoryItemDatas.Remove(stack);
        SaveJournal.Note((this, stack.key, stack.level), stack.count - before, back => Restore(stack, back));
    }

    private void Restore(InventoryItemData stack, long change)
    {
        // The stack may have left the list since. Then a positive change puts it back, while zero
        // or less has nothing to act on.
        var present = GetItem(stack.key, stack.level);
        if (present is null && change <= 0) return;
        if (present is null) InventoryItemDatas.Add(present = stack);
        ChangeStack(present, change);
        UIStateManager.Send(EventMessageKeys.Update_Item);
    }
}
