using System.Globalization;

namespace Tovrin;

/// <summary>The hatchet or pick that a hero borrows for a swing. His clip says, frame by frame, where the hand is.</summary>
public abstract partial class UnitBody : IClipListener
{
    /// <summary>Of the tool's square picture, in the units of the figure's drawing.</summary>
    private const float ToolSize = 1.2f;

    /// <summary>The grip, in the hand.</summary>
    public SceneObject? GatherGo { get; set; }

    public SpriteRenderer? GatherToolImg { get; set; }

    public void SetGathering(bool enable) => GatherGo?.SetActive(enable);

    /// <summary>"Grip x y degrees".</summary>
    public void OnClipEvent(string name)
    {
        if (GatherGo is null || !name.StartsWith("Grip ", StringComparison.Ordinal)) return;
        var values = Array.ConvertAll(name.Split(' ')[1..], static value => float.Parse(value, CultureInfo.InvariantCulture));
        (GatherGo.LocalPosition, GatherGo.LocalRotation) = (new Vector2(values[0], values[1]), values[2]);
    }

    protected void ChooseTool(int index, RESOURCE_TYPE resourceType)
    {
        if (index != SkillSlot.Gathering) SetGathering(false);
        else if (GatherToolImg is { } tool && resourceType is RESOURCE_TYPE.TREE or RESOURCE_TYPE.STONE)
        {
            var party = HeroManager.Instance;
            tool.Sprite = ResourceManager.GetSprite(resourceType == RESOURCE_TYPE.STONE ? party.OREItemImgKey : party.WoodItemImgKey);
            // An event's tool is the picture of an item, drawn in pixels.
            (tool.Object.LocalScale, tool.Feet) = (new Vector2(ToolSize / (tool.Sprite?.Size.Y ?? 1)), Feet);
        }
    }
}
