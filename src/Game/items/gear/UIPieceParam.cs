namespace Tovrin;

/// <summary>What the popups of a piece of gear and of a crest are told.</summary>
public abstract class UIPieceParam<T> : UIBasePopupParam<T> where T : UIPieceParam<T>, new()
{
    /// <summary>The category of the gear.</summary>
    public int Index { get; protected set; }

    /// <summary>The number of a crest's slot; -1 for all other slots.</summary>
    public int Special { get; protected set; }

    /// <summary>The others are compared with it.</summary>
    public EquipmentItemData? EquipmentItemData { get; protected set; }

    /// <summary>Runs when the piece was locked or unlocked.</summary>
    public Action? onRefresh { get; protected set; }

    public FIELD_TYPE FieldType { get; protected set; }

    public override void Initialize()
    {
        base.Initialize();
        (Index, Special, EquipmentItemData, onRefresh, FieldType) = (0, -1, null, null, FIELD_TYPE.MAIN);
    }

    public override void OnExit()
    {
        onRefresh = null;
        base.OnExit();
    }

    protected static T Create(int index, int special, EquipmentItemData? item, Action? onRefresh, FIELD_TYPE fieldType)
    {
        var param = Create();
        (param.Index, param.Special, param.EquipmentItemData, param.onRefresh, param.FieldType) = (index, special, item, onRefresh, fieldType);
        return param;
    }
}
