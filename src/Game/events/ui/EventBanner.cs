namespace Tovrin;

/// <summary>The head of an event's screen: its place, its keeper and what he has to say. What the preset leaves empty stays as the layout has it.</summary>
public sealed class EventBanner : Component
{
    private Picture Stage = null!;

    public Picture? Keeper { get; set; }

    public Label? Saying { get; set; }

    public void Show(TableEventPresetData preset)
    {
        if (preset.stage.Length > 0) Stage.Sprite = ResourceManager.GetSprite(preset.stage);
        if (preset.keeper.Length > 0) Keeper?.Sprite = ResourceManager.GetSprite(preset.keeper);
        if (preset.sayingKey.Length > 0) Saying?.Key = preset.sayingKey;
    }
}
