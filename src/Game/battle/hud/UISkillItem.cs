namespace Tovrin;

/// <summary>A skill found in a dungeon: a tap casts it in the middle of the view, once.</summary>
public sealed class UISkillItem : Component
{
    private InventoryItemData? _item;
    private TableItemData? _row;

    public Picture IconImg { get; set; } = null!;

    public UISkillItem SetData(InventoryItemData inventoryItemData)
    {
        (_item, _row) = (inventoryItemData, TableAccess.GetTableItemData(inventoryItemData.key));
        IconImg.Sprite = ResourceManager.GetSprite(_row?.image);
        return this;
    }

    public void OnClickItem()
    {
        if (_item is null || !UserDataManager.UserInventory.UseSkillItem(_item)) return;
        SoundManager.OnPlay("SFX_0001");
        HeroManager.Instance.CastGlobalSkill(TableAccess.GetTableSkillData(_row?.itemDetailKey));
        UIStateManager.Send(EventMessageKeys.USE_SKILL_ITEM, this);
    }
}
