namespace Tovrin;

/// <summary>From where the popup of a symbol is opened.</summary>
public enum UISymbolPopupType
{
    Inventory,
}

/// <summary>What a cell hands to the popup of one symbol.</summary>
public class UISymbolPartPopupParam : UIBasePopupParam<UISymbolPartPopupParam>
{
    public int Category { get; private set; }

    public EquipmentItemData? Piece { get; private set; }

    public UISymbolPopupType PopupType { get; private set; }

    /// <summary>Runs when the piece has changed.</summary>
    public Action? OnRefresh { get; private set; }

    public FIELD_TYPE FieldType { get; private set; }

    public static UISymbolPartPopupParam Create(int category, EquipmentItemData piece, UISymbolPopupType type, Action? refresh, FIELD_TYPE fieldType)
    {
        var param = Create();
        (param.Category, param.Piece, param.PopupType, param.OnRefresh, param.FieldType) = (category, piece, type, refresh, fieldType);
        return param;
    }
}
