/*
 * Covers the managers that exist once and the content they read. The singleton tests compare one
 * that makes itself on first use with one that must be placed in the scene, and the state test
 * notes in Heard which sub state got each message.
 */
namespace Tovrin.Tests.Framework;

public class ManagerTests : GameTest
{
    private sealed class Kept : MonoSingletonWithCreateDontDestory<Kept>;

    private sealed class Placed : MonoSingleton<Placed>;

    /// <summary>
    /// Shared by all sub states because it is static, so a test has to clear it before it sends
    /// anything.
    /// </summary>
    private static readonly List<string> Heard = [];

    private class Sub : BaseGameSubState
    {
        public override void OnEvent(EventMessage msg) => Heard.Add($"{GetType().Name} {msg.Msg}");
    }

    private sealed class S1 : Sub;

    private sealed class S2 : Sub;

    [Fact]
    public void A_creating_singleton_lives_through_scene_changes()
    {
        // IsValid only asks and makes nothing; the object comes into being with the first read of
        // Instance.
        Assert.False(Kept.IsValid());
        var made = Kept.Instance;
        Assert.Equal("Singleton of " + typeof(Kept).FullName, made.Name);
        Scene.Change();
        Assert.Same(made, Kept.Instance);
    }

    [Fact]
    public void A_second_component_never_takes_the_place_but_its_end_leads_to_a_new_search()
    {
        Assert.False(Placed.IsValid());
        var first = new SceneObject("first").Add<Placed>();
        var second = new SceneObject("second").Add<Placed>();
        Assert.Same(first, Placed.Instance);
        // The end of a component that never held the place must not empty it. Only when the first
        // is gone too does the search find nothing.
        second.Object.DestroyNow();
        Assert.Same(first, Placed.Instance);
        first.Object.DestroyNow();
        Assert.False(Placed.IsValid());
    }

    [Fact]
    public void A_message_reaches_what_is_current_now()
    {
        Heard.Clear();
        // Sending without a manager is allowed and must not create one, which the next line
        // checks.
        GameStateManager.Send("nobody");
        Assert.False(GameStateManager.IsValid());

        var manager = GameStateManager.Instance;
        manager.AddSubStateImmediately<S1>();
        // Removal and addition wait for the next step, unlike AddSubStateImmediately. So X still
        // reaches S1, and Y reaches S2 after one step.
        manager.RemoveSubState<S1>();
        manager.AddSubState<S2>();
        GameStateManager.Send("X");
        Steps(1);
        GameStateManager.Send("Y");

        Assert.Equal(["S1 X", "S2 Y"], Heard);
    }

    [Fact]
    public void Theme_and_version_come_from_the_content()
    {
        // The content has to be written before Initialize, so that the button and the version can
        // take their values from it.
        WriteContent("QuenrikTheme.json", """{ "buttonInScale": 0.5 }""");
        WriteContent("quenrik_version.json", """{ "versionCode": 102003, "versionName": "1.2.3" }""");
        QuenrikContext.Initialize();
        Assert.Equal(0.5f, new SceneObject("button").Add<Button>().PressScale);
        Assert.Equal((102003, "1.2.3"), (QuenrikVersion.VersionCode, QuenrikVersion.VersionName));
    }
}
