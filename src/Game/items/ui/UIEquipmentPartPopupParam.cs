namespace Tovrin;

/// <summary>From where the popup of a piece is opened.</summary>
public enum UIEquipPopupType
{
    Inventory,
}

/// <summary>What a cell hands to the popup of one piece of equipment.</summary>
public class UIEquipmentPartPopupParam : UIBasePopupParam<UIEquipmentPartPopupParam>
{
    public int Category { get; private set; }

    public EquipmentItemData? Piece { get; private set; }

    public UIEquipPopupType PopupType { get; private set; }

    /// <summary>Runs when the piece has changed.</summary>
    public Action? OnRefresh { get; private set; }

    public FIELD_TYPE FieldType { get; private set; }

    public static UIEquipmentPartPopupParam Create(int category, EquipmentItemData piece, UIEquipPopupType type, Action? refresh, FIELD_TYPE fieldType)
    {
        var param = Create();
        (param.Category, param.Piece, param.PopupType, param.OnRefresh, param.FieldType) = (category, piece, type, refresh, fieldType);
        return param;
    }
}
