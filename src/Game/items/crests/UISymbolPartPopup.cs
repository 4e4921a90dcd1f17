namespace Tovrin;

/// <summary>From where the popup of a crest is opened.</summary>
public enum UISymbolPopupType
{
    /// <summary>From the bag: only this crest.</summary>
    Inventory,

    /// <summary>From a slot: with all crests.</summary>
    Parts,
}

/// <summary>One crest in detail, with its engravings.</summary>
public class UISymbolPartPopupParam : UIPieceParam<UISymbolPartPopupParam>
{
    public UISymbolPopupType type { get; private set; }

    public static UISymbolPartPopupParam Create(int index, int special, EquipmentItemData? item, UISymbolPopupType type, FIELD_TYPE fieldType) =>
        Create(index, special, item, null, fieldType).As(type);

    public static UISymbolPartPopupParam Create(int category, EquipmentItemData item, UISymbolPopupType type, Action? onRefresh, FIELD_TYPE fieldType) =>
        Create(category, -1, item, onRefresh, fieldType).As(type);

    public override void Sample(SampleContent content)
    {
        (Index, Special, EquipmentItemData) = ((int)EQUIP_TYPE.LEGEND_CHARM, 0, TreasureSamples.Crest(content));
        if (content == SampleContent.Longest) WaxOffer.Make();
    }

    private UISymbolPartPopupParam As(UISymbolPopupType variant) => (type = variant) == UISymbolPopupType.Inventory ? this.SetPopupName("UISymbolInventoryPopup") : this;
}

public class UISymbolPartPopupModel : UIBasePopupModel<UISymbolPartPopupParam>;

[OpenedBy(EventMessageKeys.OpenSymbolPartPopup)]
public class UISymbolPartPopupState : UIPieceState<UISymbolPartPopupParam, UISymbolPartPopupModel, UISymbolPartPopupBaseView>;

/// <summary>A crest that was touched in the bag.</summary>
public sealed class UISymbolInventoryPopupView : UISymbolPartPopupBaseView;

/// <summary>All crests, below the details of the chosen one.</summary>
public sealed class UISymbolPartPopupView : UISymbolPartPopupBaseView
{
    protected override bool MayEngraveNow => !APIManager.Instance.AsynServer;

    public override void UpdateCurrentEquipItemData(UIEquipCell cell)
    {
        if (!IsCloseLock) ShowDetailsTab();
        base.UpdateCurrentEquipItemData(cell);
    }
}
