/*
 * Draws one piece as a candidate for a slot and sends itself as the message when clicked.
 * Initialize has to run first, because the lock icon, the worn mark and the power arrow are all
 * worked out from the piece and field that it stores.
 */
namespace Tovrin;

/// <summary>One candidate in the list of a slot.</summary>
public sealed class UIEquipCell : UIBaseCell
{
    private GearPlate Plate = null!;
    private SceneObject CheckObj = null!;
    private SceneObject LimitObj = null!;
    private SceneObject CurrentObj = null!;
    private SceneObject UpObj = null!;
    private SceneObject UnlockImg = null!;
    private SceneObject imgItemLock = null!;
    private Label LvText = null!;
    private Label RefinementText = null!;
    private FIELD_TYPE _fieldType;

    [ByCode]
    public EquipmentItemData EquipmentItemData { get; private set; } = null!;

    public UIFocusKey UIFocusKey => Get<UIFocusKey>()!;

    public void Initialize(EquipmentItemData item, FIELD_TYPE fieldType)
    {
        (EquipmentItemData, _fieldType, UIFocusKey.DetailKey) = (item, fieldType, item.Key);
        Plate.Show(item);
        CheckObj.SetActive(false);
        UpObj.SetActive(false);
        // A hidden piece and one above the player's level share this cover, but only the latter,
        // once revealed, also shows the level it asks for. Levels are stored from 0, so a limitLv
        // of 9 reads LV.10.
        LimitObj.SetActive(item.IsHide || item.IsAboveLevel());
        UnlockImg.SetActive(item.IsHide);
        LvText.Object.SetActive(!item.IsHide && item.IsAboveLevel());
        LvText.Text = GearTexts.Level(item.TableEquipData.limitLv);
        RefinementText.Text = item.RefinementText() ?? "";
        OnRefreshItemLockIMG();
    }

    public void SetCheck(bool isChosen) => CheckObj.SetActive(isChosen);

    public void OnRefreshItemLockIMG() => imgItemLock.SetActive(EquipmentItemData is { IsLock: true, IsHide: false });

    /// <param name="power">What it has to beat to get an arrow.</param>
    public void UpdateCurrent(int power)
    {
        CurrentObj.SetActive(EquipmentItemData.IsEquip(_fieldType));
        // Equal power earns no arrow, and neither does a hidden piece.
        UpObj.SetActive(!EquipmentItemData.IsHide && EquipmentItemData.Power > power);
    }

    public void OnClickCell() => UIStateManager.Send(EventMessageKeys.Update_Equip_Cell, this);
}
