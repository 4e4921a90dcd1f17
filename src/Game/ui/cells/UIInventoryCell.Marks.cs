/*
 * Holds the cell's marks, which are scene objects switched on and off, and one pooled effect
 * behind it. Every initialiser runs InitObj before it shows anything, so marks and effect have to
 * be set after the initialiser or they are lost. The marks themselves are the only record of their
 * state.
 */
namespace Tovrin;

public partial class UIInventoryCell
{
    private const string CouponKey = ItemKeys.Coupon;

    private SceneObject LimitEffect = null!;
    private Picture SymbolBgFront = null!;
    private SceneObject BonusObj = null!;
    private SceneObject DisableObj = null!;
    private SceneObject objEquip = null!;
    private SceneObject objLock = null!;
    private SceneObject objSeason = null!;
    private SceneObject objAddItemIcon = null!;
    private SceneObject imgItemLock = null!;
    private SceneObject NoteObj = null!;
    private Particles? _pubAbyssParticle;

    /// <summary>
    /// The tick is the same object that marks a worn piece, so IsCheck is also true for a piece
    /// that InitializeEquipItemData showed as worn.
    /// </summary>
    public void SetCheck(bool check) => objEquip.SetActive(check);

    public bool IsCheck() => objEquip.IsSwitchedOn;

    public void SetBonus(bool bonus) => BonusObj.SetActive(bonus);

    public void SetDisable(bool disable) => DisableObj.SetActive(disable);

    public void SetLocked(bool isLocked) => imgItemLock.SetActive(isLocked);

    public void SetNote(bool isNote) => NoteObj.SetActive(isNote);

    public void SetLimitEffect(bool flag) => LimitEffect.SetActive(flag);

    /// <summary>The bag's note: there is enough to use it, or a coupon hasn't been looked at.</summary>
    public void SetInvenConsumeNote()
    {
        // With 10 needed, 9 owned gives no note and 10 does; without a stack the comparison with
        // null is false, which switches the note off.
        if (CountForOneUse() is { } needed) SetNote(OwnedCount() >= needed);
        if (Key == CouponKey) SetNote(Logic_InventoryCheck.HasMonthlyTicket);
    }

    /// <summary>An effect behind the cell, until the cell shows something else.</summary>
    public void SpawnPubAbyssParticle(string name, float size)
    {
        PoolManager.EffectPool.Despawn(_pubAbyssParticle);
        _pubAbyssParticle = PoolManager.EffectPool.Spawn<Particles>(name, Object);
        if (_pubAbyssParticle?.Object is not { } effect) return;
        // First among its siblings, the effect is drawn behind the rest of the cell.
        effect.SiblingIndex = 0;
        effect.LocalScale = new Vector2(size);
    }

    /// <summary>
    /// ItemObj goes off too: Show switches it on again, while ShowEmpty leaves it off. The count's
    /// text is not touched here.
    /// </summary>
    private void InitObj()
    {
        if (_pubAbyssParticle != null) PoolManager.EffectPool.Despawn(_pubAbyssParticle);
        (_pubAbyssParticle, equipmentItemData) = (null, null);
        ReadOnlySpan<SceneObject> marks =
            [NoteObj, ItemObj, BonusObj, DisableObj, objSeason, objLock, objEquip, imgItemLock, objAddItemIcon, LimitEffect, SymbolBgFront.Object];
        foreach (var mark in marks) mark.SetActive(false);
    }
}
