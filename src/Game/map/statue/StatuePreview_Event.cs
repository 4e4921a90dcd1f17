namespace Tovrin;

/// <summary>A figure that belongs to an event: only its gear, and nothing where none is worn.</summary>
public sealed class StatuePreview_Event : StatuePreview
{
    /// <summary>The prefab of the same figure for the equipment screen.</summary>
    public string UIStatuePreview { get; set; } = "";

    public override void Initialize()
    {
        foreach (var part in EventSprite) part.Look = null;
        if (UIStatuePreview.Length > 0) MapManager.Instance.InstantiateEventStatuePreview(UIStatuePreview);
    }

    public override void OnEnter(FIELD_TYPE fieldType, bool preview)
    {
        if (preview) FrameFigure();
        WearEventGear(fieldType);
    }

    public override void OnEquipPart(EquipmentItemData equipmentItemData, bool preview) => EquipEventPart(equipmentItemData, preview);

    protected override string? BareEventPart(int slot) => null;
}
