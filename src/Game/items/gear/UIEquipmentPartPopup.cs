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
public class UIEquipmentPartPopupParam : UIBasePopupParam<UIEquipmentPartPopupParam>
{
    /// <summary>The category of the gear.</summary>
    public int Index { get; private set; }

    /// <summary>The number of a crest's slot; -1 for all other slots.</summary>
    public int Special { get; private set; }

    /// <summary>The others are compared with it.</summary>
    public EquipmentItemData? EquipmentItemData { get; private set; }

    public UIEquipPopupType type { get; private set; }

    /// <summary>Runs when the piece was locked or unlocked.</summary>
    public Action? onRefresh { get; private set; }

    public FIELD_TYPE FieldType { get; private set; }

    public static UIEquipmentPartPopupParam Create(int index, int special, EquipmentItemData? item, UIEquipPopupType type, FIELD_TYPE fieldType)
    {
        var param = Create();
        (param.Index, param.Special, param.EquipmentItemData, param.type, param.FieldType) = (index, special, item, type, fieldType);
        return type == UIEquipPopupType.Inventory ? param.SetPopupName("UIEquipInventoryPopup") : param;
    }

    public static UIEquipmentPartPopupParam Create(int category, EquipmentItemData item, UIEquipPopupType type, Action? onRefresh, FIELD_TYPE fieldType)
    {
        var param = Create(category, -1, item, type, fieldType);
        param.onRefresh = onRefresh;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Index, Special, EquipmentItemData, type, onRefresh, FieldType) = (0, -1, null, UIEquipPopupType.Parts, null, FIELD_TYPE.MAIN);
    }

    public override void OnExit()
    {
        onRefresh = null;
        base.OnExit();
    }

    public override void Sample(SampleContent content)
    {
        EquipmentItemData = BagSamples.Piece(content);
        Index = EquipmentItemData.TableEquipData.category;
    }
}

public class UIEquipmentPartPopupModel : UIBasePopupModel<UIEquipmentPartPopupParam>;

[OpenedBy(EventMessageKeys.OpenEquipmentPartPopup)]
public class UIEquipmentPartPopupState : UIBasePopupState<UIEquipmentPartPopupModel, UIEquipmentPartPopupBaseView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        switch (msg.Msg)
        {
            case EventMessageKeys.Update_Equip:
                View?.ResetCell();
                break;
            case EventMessageKeys.FOCUS_PART:
                (View as UIEquipmentPartPopupView)?.FocusTutorial();
                break;
            case EventMessageKeys.Update_Equip_Cell when msg.InParams.TryCast<UIEquipCell>(out var cell):
                (View as UIEquipmentPartPopupView)?.UpdateCurrentEquipItemData(cell);
                break;
        }
    }
}
