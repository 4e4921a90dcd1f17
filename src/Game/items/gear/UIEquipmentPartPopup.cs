namespace Tovrin;

/// <summary>From where the popup of a piece is opened.</summary>
public enum UIEquipPopupType
{
    /// <summary>From the bag: only this piece.</summary>
    Inventory,

    /// <summary>From a slot: with all that could go there.</summary>
    Parts,
}

/// <summary>One piece of gear in detail, with all that can be done to it.</summary>
public class UIEquipmentPartPopupParam : UIPieceParam<UIEquipmentPartPopupParam>
{
    public UIEquipPopupType type { get; private set; }

    public static UIEquipmentPartPopupParam Create(int index, int special, EquipmentItemData? item, UIEquipPopupType type, FIELD_TYPE fieldType) =>
        Create(index, special, item, null, fieldType).As(type);

    public static UIEquipmentPartPopupParam Create(int category, EquipmentItemData item, UIEquipPopupType type, Action? onRefresh, FIELD_TYPE fieldType) =>
        Create(category, -1, item, onRefresh, fieldType).As(type);

    public override void Sample(SampleContent content)
    {
        EquipmentItemData = BagSamples.Piece(content);
        Index = EquipmentItemData.TableEquipData.category;
    }

    private UIEquipmentPartPopupParam As(UIEquipPopupType variant) => (type = variant) == UIEquipPopupType.Inventory ? this.SetPopupName("UIEquipInventoryPopup") : this;
}

public class UIEquipmentPartPopupModel : UIBasePopupModel<UIEquipmentPartPopupParam>;

[OpenedBy(EventMessageKeys.OpenEquipmentPartPopup)]
public class UIEquipmentPartPopupState : UIPieceState<UIEquipmentPartPopupParam, UIEquipmentPartPopupModel, UIEquipmentPartPopupBaseView>;

/// <summary>A piece that was touched in the bag.</summary>
public sealed class UIEquipmentInventoryPopupView : UIEquipmentPartPopupBaseView;
