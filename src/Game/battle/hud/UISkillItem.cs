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
        var party = HeroManager.Instance;
        party.GlobalUnit.Object.Position = WorldCamera.Main?.Object.Position ?? party.Object.Position;
        party.GlobalSkill = new ActorSkill(party.GlobalUnit, TableAccess.GetTableSkillData(_row?.itemDetailKey));
        party.GlobalSkill.SetOrigin();
        party.GlobalSkill.StartSkill(0, () => party.GlobalSkill = null, 0);
        UIStateManager.Send(EventMessageKeys.USE_SKILL_ITEM, this);
    }
}
