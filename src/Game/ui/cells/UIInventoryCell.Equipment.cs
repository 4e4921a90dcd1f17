/*
 * Fits the cell to one owned piece of equipment and opens the popup for it.
 * InitializeEquipItemData reads the row that an initialiser left in TableItemData, and must come
 * after it, because InitObj forgets the piece and switches its marks off. OpenEquipment needs both
 * the row and the piece, and passes the popup a callback that keeps the cell's lock mark true.
 */
namespace Tovrin;

public partial class UIInventoryCell
{
    public EquipmentItemData? equipmentItemData { get; private set; }

    /// <summary>After an initialiser for its item: shows whether this very piece is worn, hidden, locked or improved.</summary>
    public void InitializeEquipItemData(EquipmentItemData data)
    {
        equipmentItemData = data;
        var isEquipment = TableItemData?.itemType == ITEM_TYPE.ITEM;
        var isHidden = isEquipment && data.IsHide;
        objLock.SetActive(isHidden);
        objEquip.SetActive(isEquipment && data.IsEquip(UtilDunmere.GetFieldType()));
        objAddItemIcon.SetActive(data.AddMains.Count > 0);
        imgItemLock.SetActive(data.IsLock);
        // A hidden piece counts as having no options, so its symbol mark stays off and gives
        // nothing away.
        ChangeSymbolIcon(isHidden ? 0 : Logic_SymbolOptions.GetOptionCount(data));
    }

    private void ChangeSymbolIcon(int options)
    {
        if (options > 2) return;
        SymbolBgFront.Object.SetActive(options > 0);
        SymbolBgFront.Sprite = ResourceManager.GetSprite(options == 2 ? "UI_Item_Symbol_02" : "UI_Item_Symbol_01");
        // Replaces the plate that Show chose by grade, while Grade keeps its value; the next
        // initialiser sets a plate by grade again.
        if (options == 2) BgImg.Sprite = ResourceManager.GetSprite("UI_Item_Symbol_04");
    }

    /// <returns>False when the cell holds no piece.</returns>
    private bool OpenEquipment()
    {
        if (TableItemData is not { itemType: ITEM_TYPE.ITEM } row || equipmentItemData is not { } piece) return false;
        var isSymbol = row.category == SymbolCategory;
        var message = isSymbol ? EventMessageKeys.OpenSymbolPartPopup : EventMessageKeys.OpenEquipmentPartPopup;
        var (category, field) = (piece.TableEquipData.category, UtilDunmere.GetFieldType());
        if (isSymbol) UIStateManager.Send(message, UISymbolPartPopupParam.Create(category, piece, UISymbolPopupType.Inventory, RefreshLock, field));
        else UIStateManager.Send(message, UIEquipmentPartPopupParam.Create(category, piece, UIEquipPopupType.Inventory, RefreshLock, field));
        return true;

        void RefreshLock()
        {
            // The cell may have been given another piece while the popup was open; then the
            // callback must not touch its mark.
            if (equipmentItemData == piece) imgItemLock.SetActive(piece.IsLock);
        }
    }
}
