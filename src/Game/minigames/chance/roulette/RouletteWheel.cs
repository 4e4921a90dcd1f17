/*
 * Turns a disc of plates and tells which one is at the spoon. OnCreated sets the slots in a
 * circle, Show fills them, and Turn animates the disc and flicks Arrow whenever another plate
 * arrives.
 */
namespace Tovrin;

/// <summary>A tier of the cake stand. Plate i lies i eighths against the clock from the spoon, and what is on it stays upright.</summary>
public sealed class RouletteWheel : Component
{
    private const float Step = 360f / RouletteTable.Plates;

    private SceneObject Disc = null!;
    private SceneObject trFocus = null!;

    public List<UIRouletteRewardSlot> slots { get; set; } = [];

    public UIRouletteArrow Arrow { get; set; } = null!;

    /// <summary>From the middle to a plate's middle.</summary>
    public float Radius { get; set; }

    /// <summary>
    /// A plate takes 45 degrees: 100 / 45 is 2.2 and gives plate 2, while 350 / 45 rounds to 8,
    /// which the remainder turns into 0.
    /// </summary>
    public int PlateAtSpoon => (int)MathF.Round(Disc.LocalRotation / Step) % RouletteTable.Plates;

    public void Show(List<RouletteData> plates)
    {
        // Zip stops at the shorter list, so slots beyond the last plate keep what they showed.
        foreach (var (slot, plate) in slots.Zip(plates))
            if (plate.key.Length == 0) slot.ResetData();
            else slot.OnEnter(plate.key, plate.rewardCount);
    }

    /// <summary>
    /// Full turns are cut from the start, or an earlier spin's rounds would be missing from this
    /// one: a disc at 1530 starts from 90.
    /// </summary>
    public Tween Turn(int rounds, int index, float seconds) =>
        Tween.Value(Disc.LocalRotation % 360, RouletteTable.GetTargetAngle(rounds, index), seconds, angle =>
        {
            var before = PlateAtSpoon;
            SetAngle(angle);
            if (PlateAtSpoon != before) Arrow.Flick();
        }, this).With(Ease.OutCirc);

    public void SetAngle(float angle)
    {
        Disc.LocalRotation = angle;
        foreach (var slot in slots) slot.Object.LocalRotation = -angle;
    }

    public void Focus(int index)
    {
        trFocus.LocalPosition = slots[index].Object.LocalPosition;
        trFocus.SetActive(true);
        slots[index].Jump();
    }

    public void HideFocus() => trFocus.SetActive(false);

    protected override void OnCreated()
    {
        foreach (var (i, slot) in slots.Index()) slot.Object.LocalPosition = new Vector2(0, -Radius).Turned(-Step * i);
    }
}
