namespace Tovrin;

/// <summary>One hook of the Coat Stand, or one place of a service: what is there, and the way to all that could be.</summary>
public sealed class UIEquipSlot : Component
{
    private const int CrestCategory = (int)EQUIP_TYPE.LEGEND_CHARM;

    private GearPlate Plate = null!;
    private Label LvText = null!;
    private SceneObject NoteObj = null!;
    private FIELD_TYPE _fieldType;

    /// <summary>The category of its gear.</summary>
    public int equipIndex { get; set; }

    /// <summary>Lies over the slot, and takes its clicks, until the player may use it.</summary>
    public SceneObject? objLock { get; set; }

    [ByCode]
    public EquipmentItemData? EquipmentItemData { get; private set; }

    private int OpeningLevel => (EQUIP_TYPE)equipIndex switch
    {
        EQUIP_TYPE.RING => 29,
        EQUIP_TYPE.NECKLACE => 39,
        _ => GearChoice.CrestLevel,
    };

    public void OnEnter(EquipmentItemData? piece, int index, FIELD_TYPE fieldType)
    {
        (EquipmentItemData, equipIndex, _fieldType) = (piece, index, fieldType);
        objLock?.SetActive(UserDataManager.User.Level < OpeningLevel);
        if (piece is null) Plate.ShowEmpty(index);
        else Plate.Show(piece);
        LvText.Text = piece?.LevelText() ?? "";
        ShowNote(GearChoice.Candidates(index, fieldType).Exists(other =>
            piece is null ? !other.IsEquip(fieldType) : index != CrestCategory && other.IsHide && other.IsInBagOf(fieldType)));
    }

    public void ShowNote(bool isShown) => NoteObj.SetActive(isShown && objLock?.IsSwitchedOn != true);

    public void OnClickItem()
    {
        NoteObj.SetActive(false);
        if (GearChoice.Candidates(equipIndex, _fieldType) is not [var first, ..]) Toast.Show("LocalizeUIToast000012");
        else UIStateManager.Send(EventMessageKeys.OpenEquipmentPartPopup, UIEquipmentPartPopupParam.Create(equipIndex, -1, EquipmentItemData ?? first, UIEquipPopupType.Parts, _fieldType));
    }

    /// <param name="index">The number of the crest's slot.</param>
    public void OnClickSpecialItem(int index)
    {
        NoteObj.SetActive(false);
        if (GearChoice.OfCategory(CrestCategory).Count == 0) Toast.Show("LocalizeUIToast000012");
        else UIStateManager.Send(EventMessageKeys.OpenSymbolPartPopup, UISymbolPartPopupParam.Create(CrestCategory, index, EquipmentItemData, UISymbolPopupType.Parts, _fieldType));
    }

    public void OnClickLock() => Toast.Show("LocalizeGoods_CrestsFrom", OpeningLevel + 1);
}
