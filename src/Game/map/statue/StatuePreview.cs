namespace Tovrin;

/// <summary>The figure that wears the gear: one picture for each part. An event world has gear of its own.</summary>
public class StatuePreview : Component
{
    private const int EventWorld = 800;
    private const int LastWornPart = (int)EQUIP_TYPE.SHIELD;
    private const int LastEventPart = 2;
    private const float PreviewSize = 2.5f;
    private const float FlashSeconds = 0.4f;

    private static readonly string[] BareParts = ["Head_00", "Body_00", "Leg_00"];
    private static readonly string[] BareEventParts = ["evt_head_00", "evt_body_00", "evt_leg_00"];

    /// <summary>The pedestal.</summary>
    public SpriteRenderer? BaseRenderer { get; set; }

    /// <summary>By the category of the gear.</summary>
    public List<SpriteRenderer> SpriteRenderer { get; set; } = [];

    /// <summary>By the last digit of the event gear's category.</summary>
    public List<SpriteRenderer> EventSprite { get; set; } = [];

    /// <summary>It stands in a town, where nothing flashes.</summary>
    public bool IsBuilding { get; set; }

    private static bool IsEventWorld => UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT;

    public virtual void Initialize()
    {
        if (IsBuilding) return;
        foreach (var part in SpriteRenderer.Concat(EventSprite)) part.Look = null;
    }

    /// <summary>Puts on all that is worn in a kind of field.</summary>
    /// <param name="preview">It is seen through the preview camera.</param>
    public virtual void OnEnter(FIELD_TYPE fieldType, bool preview)
    {
        if (preview) FrameFigure();
        BaseRenderer?.Sprite = ResourceManager.GetSprite(fieldType == FIELD_TYPE.ABYSS ? "UI_Abyss_14" : "Statue_00");
        foreach (var part in SpriteRenderer) part.Object.SetActive(!IsEventWorld);
        foreach (var part in EventSprite) part.Object.SetActive(IsEventWorld);
        if (IsEventWorld) WearEventGear(fieldType);
        else
            for (var i = 0; i < SpriteRenderer.Count; i++)
                Wear(SpriteRenderer[i], UserDataManager.UserInventory.GetEquipItemData((EQUIP_TYPE)i, fieldType), BareParts.ElementAtOrDefault(i));
    }

    /// <param name="preview">The new piece flashes and bounces.</param>
    public virtual void OnEquipPart(EquipmentItemData equipmentItemData, bool preview)
    {
        var category = equipmentItemData.TableEquipData.category;
        if (IsEventWorld) EquipEventPart(equipmentItemData, preview);
        else if (SpriteRenderer.ElementAtOrDefault(category) is { } part)
            Wear(part, category <= LastWornPart ? equipmentItemData : null, BareParts.ElementAtOrDefault(category), preview);
    }

    protected static void FrameFigure() => PreviewStage.Instance.Camera.HalfHeight = PreviewSize;

    /// <summary>What shows where no event gear is worn.</summary>
    protected virtual string? BareEventPart(int slot) => BareEventParts.ElementAtOrDefault(slot);

    protected void WearEventGear(FIELD_TYPE fieldType)
    {
        for (var i = 0; i < EventSprite.Count; i++) Wear(EventSprite[i], UserDataManager.UserInventory.GetEquipItemData(EventWorld, i, fieldType), BareEventPart(i));
    }

    protected void EquipEventPart(EquipmentItemData gear, bool flashes)
    {
        var category = gear.TableEquipData.category;
        var slot = category % 10;
        if (IsEventWorld && category is >= 8000 and <= 8999 && slot < EventSprite.Count)
            Wear(EventSprite[slot], slot <= LastEventPart ? gear : null, BareEventPart(slot), flashes);
    }

    private static void Wear(SpriteRenderer part, EquipmentItemData? gear, string? bare, bool flashes = false)
    {
        Tween.StopAll(part, finish: true);
        Tween.StopAll(part.Object);
        part.Object.LocalScale = Vector2.One;
        part.Sprite = ResourceManager.GetSprite(gear?.TableEquipData.statueImg is { Length: > 0 } own ? own : bare);
        if (!flashes) return;
        part.Look = new SpriteLook { Flash = 1 };
        Tween.Value(1, 0, FlashSeconds, flash => part.Look = new SpriteLook { Flash = flash }, part);
        Tween.Punch(part.Object, 0.3f, FlashSeconds, 10);
    }
}
