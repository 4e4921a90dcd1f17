namespace Tovrin;

/// <summary>The bar of skills that no hero owns: those picked up in a dungeon, and the abyss's own.</summary>
public sealed class UIGlobalSkill : Component
{
    [ByCode]
    public List<UISkillItem> SkillItems { get; } = [];

    public void AddSkillItem(InventoryItemData inventoryItemData)
    {
        if (PoolManager.UIPool.Spawn<UISkillItem>(Object) is { } button) SkillItems.Add(button.SetData(inventoryItemData));
    }

    public void UseSkillItem(UISkillItem item)
    {
        if (SkillItems.Remove(item)) PoolManager.UIPool.Despawn(item);
    }

    public void ClearSkillItem()
    {
        while (SkillItems.Count > 0) UseSkillItem(SkillItems[^1]);
    }
}
