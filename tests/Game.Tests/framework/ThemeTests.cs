/*
 * Writes small theme and prefab files, loads them through the game's own loaders and checks the
 * resulting objects. It covers easing curves, fields filled by attributes and cloning, and adds
 * checks of the music after a device change and of packing archives. Content has to be written
 * before the call that loads it.
 */
namespace Tovrin.Tests;

/// <summary>What a theme and a prefab may say: curves, and fields that fill themselves.</summary>
public class ThemeTests : GameTest
{
    [Theory]
    [InlineData("{}", 1.04f)]
    [InlineData("""{ "buttonOutCurve": "0 0 1 1, 1 1 1 1" }""", 0.98f)]
    public void A_released_button_follows_the_themes_curve_while_the_game_stands_still(string theme, float halfway)
    {
        WriteContent("QuenrikTheme.json", theme);
        QuenrikContext.Initialize();
        // Steps go on while game time stands still, so the button's movement must not depend on
        // the scaled clock.
        Clock.Scale = 0;
        var button = new SceneObject("Button").Add<Button>();
        button.OnPress(default!);
        Steps(10);
        button.OnRelease(default!);
        Steps(6);
        Assert.Equal(halfway, button.Scale, 0.001f);
        Steps(7);
        Assert.Equal(1, button.Scale);
    }

    [Fact]
    public void A_flight_with_a_drawn_curve_is_twice_its_way_along_at_half_time()
    {
        WriteContent("Prefab/Flyer.xml", """<SequenceObject world="true"><SequenceMoveStraight ease="0 0, 0.5 2, 1 1"/></SequenceObject>""");
        var flyer = Util.LoadInstantiate<SequenceObject>("Prefab/Flyer")!;
        flyer.Play(Vector2.Zero, new Vector2(10, 0), null);
        Steps(30);
        // The drawn curve has the value 2 at time 0.5. Thirty steps are half the flight, so a way
        // of 10 puts the flyer at 20.
        Assert.Equal(20, flyer.Object.Position.X, 0.1f);
    }

    [Fact]
    public void Marked_fields_need_no_id()
    {
        WriteContent("Prefab/Marked.xml", """<MarkedView><Picture name="Off" active="false"/><Picture name="On"/></MarkedView>""");
        var view = Util.LoadInstantiate<MarkedView>("Prefab/Marked")!;
        Assert.Equal(("On", "Off"), (view.Shown.Name, view.Named.Name));
        Assert.Same(view.Get<Sway>(), view.Added);
    }

    [Fact]
    public void A_clone_stands_on_its_own()
    {
        WriteContent("Prefab/Shelf.xml", """<Picture><Picture name="Sock"/></Picture>""");
        var copy = Util.Clone(Util.LoadInstantiate("Prefab/Shelf")!.Find("Sock"), new Vector2(3, 4))!;
        // The copied child is not hung below the shelf it came from: it has no parent, and the
        // given position becomes its local one.
        Assert.Equal((null, new Vector2(3, 4)), (copy.Parent, copy.LocalPosition));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void After_a_change_of_the_sound_device_the_music_begins_anew_unless_it_is_off(bool isOn)
    {
        SampleGame.NewPlayer();
        UserDataManager.UserOption.IsBGM = isOn;
        SoundManager.OnPlay("BGM_0002");
        // The music is stopped before the device changes, yet with the switch on it must be
        // playing afterwards.
        SoundManager.OnStopBGM();
        AudioDevice.TellChanged(true);
        Assert.Equal(isOn, SoundManager.Instance.Object.Get<Jukebox>()!.IsPlaying);
    }

    [Theory, InlineData(""), InlineData("/")]
    public void An_archive_unpacks_whichever_way_its_folder_is_written(string ending)
    {
        var (source, zip, target) = (Directory.CreateDirectory(DataFolder.File("source")).FullName, DataFolder.File("a.zip"), DataFolder.File("x"));
        File.WriteAllText(Path.Combine(source, "y"), "sock");
        ZipHelper.Zip(zip, source);
        // The target folder does not exist yet, so unpacking has to create it, with or without the
        // closing slash.
        ZipHelper.UnZip(zip, target + ending);
        Assert.Equal("sock", File.ReadAllText(Path.Combine(target, "y")));
    }
}

public sealed class MarkedView : Component
{
    /// <summary>
    /// Without a name the search passes over the inactive picture, although it comes first, and
    /// takes the active one.
    /// </summary>
    [GetComponentInChildren]
    public Picture Shown { get; set; } = null!;

    /// <summary>
    /// With a name the inactive picture is found too.
    /// </summary>
    [GetComponentInChildren("Off")]
    public Picture Named { get; set; } = null!;

    /// <summary>
    /// The prefab has no Sway; it is added on loading, and the field holds the same object that Get
    /// returns.
    /// </summary>
    [AddComponent]
    public Sway Added { get; set; } = null!;
}
