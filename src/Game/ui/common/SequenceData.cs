namespace Tovrin;

/// <summary>One flight of icons to a counter.</summary>
/// <param name="key">An item's key or a resource's name.</param>
/// <param name="amount">How many icons fly.</param>
/// <param name="spend">What they add to the counter together; below 0 for a loss.</param>
/// <param name="startPos">On the canvas; <see cref="UIManager.ToCanvas"/> gives it for a place in the world.</param>
/// <param name="destPos">The counter.</param>
public readonly record struct SequenceData(string key, int amount, int spend, Vector2 startPos, SceneObject destPos);

public enum SEQUENCE_TYPE
{
    SPREAD,
    STRAIGHT,
    JUMP_CURVE,
}
