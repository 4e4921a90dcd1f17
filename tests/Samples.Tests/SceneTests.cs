/*
 * Plays the sample scenes frame by frame and checks when a loaded scene appears and how its
 * objects fly. The tests open a scene with Start, act through a loader or a button, and let frames
 * run before they look at the result. Load is their shared way to put a SceneLoadState on the
 * game's state manager.
 */
namespace Tovrin.Tests;

public class SceneTests : SampleTest
{
    private static SceneLoadState Load(IEventParam scene) => GameStateManager.Instance.AddSubStateImmediately<SceneLoadState>(scene)!;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_loaded_scene_waits_until_it_is_let_in_or_its_loader_leaves(bool isLetIn)
    {
        Start(SampleScene.Menu);
        var loader = Load(EventParam.Create("Flights"));
        Frame.Run(2);
        Assert.Equal((true, false, null), (loader.IsLoad, loader.IsActiveScene(), Scene.Find<SequenceObjectDemo>()));
        // Both ways bring the scene in, but only SetAfterLoading completes the loader; one that is
        // removed leaves IsCompleted false.
        if (isLetIn) loader.SetAfterLoading();
        else loader.RemoveStateImmediately();
        Steps(3);
        Assert.NotNull(Scene.Find<SequenceObjectDemo>());
        Assert.Equal(isLetIn, loader.IsCompleted);
    }

    [Fact]
    public void A_scene_can_be_loaded_at_once()
    {
        Start(SampleScene.Menu);
        var loader = Load(EventParam.Create("LocalSave", false));
        Frame.Run(0.15);
        Assert.True(loader.IsCompleted && Scene.Find<LocalSaveDemo>() is not null);
    }

    [Theory]
    [InlineData("btnStraight", 54)]
    [InlineData("btnBurstSpread", 9)]
    public void Ten_objects_set_out_and_all_arrive(string button, int frames)
    {
        Start("Flights");
        var demo = Visitor.Await<SequenceObjectDemo>();
        var seen = new Dictionary<SequenceObject, (long Frame, float LastY)>();
        // Runs late in each frame. The frame of the first sighting is kept while the height is
        // overwritten, so an object that has since left demo.objects still has its start and its
        // last height here.
        Frame.AddLate(() => demo.objects.ForEach(flyer => seen[flyer] = (seen.TryGetValue(flyer, out var before) ? before.Frame : Clock.Frame, flyer.Object.Position.Y)));
        Visitor.Press(button);
        Frame.Run(3);
        // Ten objects have nine gaps between their starts: 54 frames make six a gap on average, 9
        // make one.
        Assert.Equal((10, frames), (seen.Count, seen.Values.Max(flight => flight.Frame) - seen.Values.Min(flight => flight.Frame)));
        Assert.All(seen, flight => Assert.True(flight.Key.IsDestroyed && Math.Abs(flight.Value.LastY - 180) < 80));
        Assert.Empty(demo.objects);
    }
}
