/*
 * Spawns flyers from the button that was clicked and lets them fly to one target picture.
 * Switching on ties each button to the template at the same index; a click starts a routine that
 * creates the flyers one by one. Each flyer stays in the objects list until it arrives, so an
 * empty list means that nothing is in flight.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Twelve buttons, and for each a prefab whose steps fly it to the target in a way of its own.</summary>
public class SequenceObjectDemo : Component
{
    private const int Count = 10;
    private const float Gap = 0.1f;

    private Button btnStraight = null!, btnStraightScale = null!, btnSpreadStraight = null!, btnCurve = null!, btnCurveRand = null!, btnSpreadCurve = null!;
    private Button btnJumpStraight = null!, btnJumpCurve = null!, btnJumpDelayCurve = null!, btnSequenceCustom = null!, btnBurstSpread = null!, btnBurstJump = null!;
    private Picture targetImage = null!;

    private readonly List<Button> buttons = [];
    private Routine? co;

    /// <summary>In the order of the buttons.</summary>
    public Prefab[] Templates { get; set; } = [];

    public List<SequenceObject> objects { get; } = [];

    public void SpawnObjects(Prefab template, Vector2 start, Vector2 end, int count, float delay)
    {
        // A new click cuts off the flyers still to be spawned, from whichever button; those
        // already in flight go on.
        co?.Stop();
        co = StartRoutine(Spawn());

        IEnumerator Spawn()
        {
            // A gap of 0.1 puts the tenth flyer about 0.9 seconds after the first; a delay of 0
            // spawns one a frame.
            var wait = delay > 0 ? Wait.Seconds(delay) : Wait.Frames(1);
            for (var i = 0; i < count; i++)
            {
                SpawnSequenceObject(template, start, end);
                yield return wait;
            }
        }
    }

    public void SpawnSequenceObject(Prefab template, Vector2 start, Vector2 end)
    {
        var flyer = template.Create<SequenceObject>(Object);
        objects.Add(flyer);
        // Its place counts from where the layout puts it.
        Layouts.Refresh();
        flyer.Play(start, end, OnArrivedAsset);
    }

    public void OnArrivedAsset(SequenceObject flyer)
    {
        // A punch still running is finished first, so that quick arrivals don't pile one punch on
        // another.
        Tween.StopAll(targetImage.Object, finish: true);
        Tween.Punch(targetImage.Object, 0.3f, 0.2f, swings: 5);
        flyer.Object.Destroy();
        objects.Remove(flyer);
    }

    protected override void OnSwitchedOn()
    {
        // The order has to match Templates. Indexes 0 to 9 spawn with a gap, and the two burst
        // buttons at 10 and 11 get none.
        Button[] spaced = [btnStraight, btnStraightScale, btnSpreadStraight, btnCurve, btnCurveRand, btnSpreadCurve, btnJumpStraight, btnJumpCurve, btnJumpDelayCurve, btnSequenceCustom];
        // The target's position is read just below and kept for later clicks, so the layout must
        // be settled by now.
        Layouts.Refresh();
        foreach (var (index, button) in spaced.Concat([btnBurstSpread, btnBurstJump]).Index())
            AddSpawnAction(button, Templates[index], targetImage.Object.Position, Count, index < spaced.Length ? Gap : 0);
    }

    /// <summary>
    /// Switching on adds the handlers again; without this, a click after the second time would
    /// spawn twice.
    /// </summary>
    protected override void OnSwitchedOff() => buttons.ForEach(static button => button.Clicked = null);

    private void AddSpawnAction(Button button, Prefab template, Vector2 destination, int count, float delay)
    {
        // The button's position is read at the click, unlike the destination, which was fixed when
        // the handler was added.
        button.Clicked += () => SpawnObjects(template, button.Object.Position, destination, count, delay);
        buttons.Add(button);
    }
}
