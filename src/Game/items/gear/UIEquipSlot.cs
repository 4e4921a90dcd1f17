namespace Tovrin;

/// <summary>One hook of the Coat Stand: what hangs there, and the way to all that could.</summary>
public sealed class UIEquipSlot : Component
{
    private GearPlate Plate = null!;
    private Label LvText = null!;
    private SceneObject NoteObj = null!;
    private EquipmentItemData? _piece;
    private FIELD_TYPE _fieldType;

    /// <summary>The category of its gear.</summary>
    public int equipIndex { get; set; }

    public void OnEnter(EquipmentItemData? piece, int index, FIELD_TYPE fieldType)
    {
        (_piece, equipIndex, _fieldType) = (piece, index, fieldType);
        if (piece is null) Plate.ShowEmpty(index);
        else Plate.Show(piece);
        LvText.Text = piece?.LevelText() ?? "";
        NoteObj.SetActive(GearChoice.Candidates(index, fieldType).Exists(other => piece is null || (other.IsHide && other.IsInBagOf(fieldType))));
    }

    public void OnClickItem()
    {
        NoteObj.SetActive(false);
        if (GearChoice.Candidates(equipIndex, _fieldType) is not [var first, ..]) Toast.Show("LocalizeUIToast000012");
        else UIStateManager.Send(EventMessageKeys.OpenEquipmentPartPopup, UIEquipmentPartPopupParam.Create(equipIndex, -1, _piece ?? first, UIEquipPopupType.Parts, _fieldType));
    }
}
