/*
 * Edits maps, saves the edits into a temporary folder and checks what comes back when the level is
 * opened again. Some tests work the editor by mouse and keyboard, others change an EditedMap
 * directly; both end in a save that writes differences, not a whole map. The first test goes the
 * whole way: its edits are built into a level by the map tool, and a game started on that level
 * has to fill the new spawner. The remaining tests check markers, spawn keys and seeds without
 * saving anything.
 */
using System.Diagnostics;
using System.Text.Json;
using LevelDesign;

namespace Tovrin.Workshop.Tests;

public sealed class LevelEditorTests : PlayTest
{
    private const string World = "World1", Room = "Dungeon/BroomShelf";

    private readonly string _edits = Directory.CreateTempSubdirectory("tovrin-edits-").FullName;

    /// <summary>
    /// Made anew at each use, so that what a test reads back doesn't rest on what an earlier
    /// MapFiles object still holds.
    /// </summary>
    private MapFiles Files => new(_edits);

    private string[] Written => Directory.GetFiles(_edits, "*", SearchOption.AllDirectories);

    public override void Dispose()
    {
        Directory.Delete(_edits, recursive: true);
        base.Dispose();
    }

    private static string TextOf<T>(T value) => JsonSerializer.Serialize(value, MapFiles.Json);

    /// <summary>
    /// ChangeTile only starts the sweep, which goes on over later steps. Waiting for its end keeps
    /// the next replacement or save from meeting a half-changed map.
    /// </summary>
    private static void Replace(EditedMap map, string from, string to)
    {
        (map.Tiles.prevKey, map.Tiles.nextKey) = (from, to);
        map.Tiles.ChangeTile();
        Until(() => !map.Tiles.IsRunning, "the sweep has ended");
    }

    [Fact]
    public void A_spawner_painted_by_mouse_is_in_the_rebuilt_level_and_the_game_fills_it()
    {
        // Read before the tour makes its edits, as the measure for everything that must stay the
        // same.
        var before = Files.Open(World).level;
        var tour = new EditorTour(LevelEditor.Open(Files, World), null);
        tour.Start();
        Until(() => tour.IsOver, "the tour is over", 300);
        Assert.Null(tour.Failure);

        // The result goes beside the folder of edits and not into it, as that folder is the tool's
        // input.
        var built = Path.Combine(_edits, "..", Path.GetFileName(_edits) + "-built");
        using (var build = Process.Start("node", [Repository.PathOf("tools/maps/build.mjs"), built, _edits])) build.WaitForExit();
        var text = File.ReadAllText(Path.Combine(built, "Data/World/World1.json"));
        Directory.Delete(built, recursive: true);
        var after = JsonSerializer.Deserialize<LevelDesignSave>(text, MapFiles.Json)!;
        // The new spawner is expected at the end of the list, with five tiles and one entry, the
        // tour's beast at level 3.
        var added = after.Spawners[^1];
        Assert.Equal((5, EditorTour.Beast, 3), (added.IncludeTiles.Count, added.SpawnerDatas.Single().key, added.SpawnerDatas[0].level));
        // With the new spawner taken out again, both levels must give the same text. They are
        // written with the same options, so a difference in the text is one in the data.
        after.Spawners.Remove(added);
        Assert.True(TextOf(before) == TextOf(after), "Something else has changed too");

        Holders.Reset();
        Faults.Strict = true;
        WorldScene.Prepare();
        // The rebuilt level has to be in place before StartSample, so that the game starts on it.
        WriteContent("Data/World/World1.json", text);
        StartSample();
        var first = new Vector3Int(added.IncludeTiles[0].x, added.IncludeTiles[0].y, 0);
        // It is not enough that the spawner is there: it must cover the painted tile and have
        // brought forth at least one actor.
        Until(() => Scene.Roots.SelectMany(root => root.GetAllBelow<MonsterSpawner>()).Any(spawner => spawner.IncludeTiles.Contains(first) && spawner.ActorList.Count > 0), "it is filled");
    }

    [Fact]
    public void The_mouse_selects_erases_and_deletes_and_a_refused_key_stops_the_saving()
    {
        var editor = LevelEditor.Open(Files, Room);
        var (spawner, count) = (editor.Map.Spawners[0], editor.Map.Spawners.Count);
        var (cell, cells) = (spawner.IncludeTiles[0], spawner.IncludeTiles.Count);
        // Puts the camera over the spawner's first cell, so that a click in the middle of the
        // screen hits that cell.
        WorldCamera.Main!.Object.Position = GroundCells.PlaceOf(cell.X, cell.Y);
        var middle = Canvas.FullSize / 2;
        Do(Hand.Click(middle));
        // The middle is clicked again with Erase chosen, which takes one cell away. MaxCount
        // becomes 7, and the "x" typed into the key makes it invalid, so Save refuses and says
        // why.
        Do(Hand.Click(Part("Erase")).Click(middle).Click(Part("MaxCount")).Type("7").Click(Part("Key")).Type("x").Click(Part("Save")));
        Assert.Equal((cells - 1, 7, "Not saved. An entry has no valid key."), (spawner.IncludeTiles.Count, spawner.MaxCount, editor.Said));

        // Deleting the selected spawner takes its bad key along, so this Save goes through. The
        // click with Camp and Paint chosen puts the camp on the same cell.
        Do(Hand.Click(Part("Delete")).Click(Part("Camp")).Click(Part("Paint")).Click(middle).Click(Part("Save")));
        var level = Files.Open(Room).level;
        Assert.Equal((count - 1, cell.X, cell.Y), (level.Spawners.Count, level.BonfireIncludeTiles.Single().x, level.BonfireIncludeTiles[0].y));
        // Everything has been saved, so the editor closes at once.
        editor.AskToClose();
        Assert.True(editor.IsClosed);

        // Finds active parts only. The parts of a chain are looked up while the chain is being
        // built, before the hand moves, so a part that appears after a click needs a Do of its own
        // for that click.
        SceneObject Part(string name) => editor.Object.GetAllBelow<Layout>(alsoInactive: false).First(part => part.Name == name).Object;

        static void Do(Hand hand) => Until(() => hand.IsIdle, "the hand rests");
    }

    [Theory]
    [InlineData(World)]
    [InlineData(Room)]
    public void An_untouched_map_writes_nothing_and_a_spawner_out_of_reach_is_not_saved(string name)
    {
        var map = new EditedMap(Files, name);
        Steps(1);
        Assert.All(map.Spawners, spawner => Assert.NotNull(spawner.IconImg?.Sprite));
        map.Save();
        // The message below names this cell as 1,1, with the y of -1 given without its sign.
        var spawner = map.AddSpawner(new Vector3Int(1, -1, 0));
        spawner.ChangeDatas(0, ACTOR_TYPE.UNIT, "TREE", 0);
        Assert.Contains("can't make TREE", Assert.Throws<MapException>(map.Save).Message);
        // With a valid beast in the entry the key no longer stands in the way, and the save fails
        // at the next hurdle, the cell that can't be reached.
        spawner.ChangeDatas(0, ACTOR_TYPE.UNIT, EditorTour.Beast, 1);
        Assert.Contains("at 1,1 cannot be reached", Assert.Throws<MapException>(map.Save).Message);
        // A refused save leaves no file behind, and the changes still count as unsaved.
        Assert.Empty(Written);
        Assert.True(map.HasChanges);
    }

    [Fact]
    public void Changes_are_saved_as_differences_and_can_be_taken_back()
    {
        var map = new EditedMap(Files, Room);
        var (changed, gone) = (map.Spawners[0], map.Spawners[1]);
        changed.MaxCount = 9;
        map.Delete(gone);
        map.Camp.AddTile(map.Camp.Anchor!.Value);
        map.Save();
        // The first and last lines are the brackets of the list, and each line between is one
        // entry whose first quoted word tells its kind. The changed spawner is a remove and an
        // add, the deleted one a remove, and the camp has an entry of its own.
        Assert.Equal(["remove", "remove", "add", "camp"], File.ReadAllLines(Written.Single())[1..^1].Select(line => line.Split('"')[1]));
        var level = Files.Open(Room).level;
        Assert.Equal((map.Spawners.Count, 9, 1), (level.Spawners.Count, level.Spawners[0].MaxCount, level.BonfireIncludeTiles.Count));

        changed.MaxCount = 0;
        // It returns at the end of the list and not to its old place, yet the file comes out
        // empty, so the order of spawners is no difference.
        map.Spawners.Add(gone);
        map.Camp.RemoveTile(map.Camp.Anchor.Value);
        map.Save();
        Assert.Equal("[]\n", File.ReadAllText(Written.Single()));

        // An edit that fits no spawner of the map stops the opening with a message and isn't
        // passed over.
        File.WriteAllText(Written.Single(), """[{"remove":[3,-4]}]""");
        Assert.Contains("no spawner begins at 3,-4", Assert.Throws<MapException>(() => Files.Open(Room)).Message);
    }

    [Fact]
    public void Replaced_tiles_survive_a_rebuild_on_all_four_layers()
    {
        var before = Files.Open(World).level;
        var map = new EditedMap(Files, World);
        // A tile name that doesn't exist changes nothing, not even the mark for unsaved changes.
        Replace(map, before.mapData[0].n, "no_such_tile");
        Assert.False(map.HasChanges);

        Replace(map, before.mapData[0].n, "lava");
        // The same tiles are replaced twice before the save, so the file has to lead from the
        // first name to "snow" and not stop at "lava".
        Replace(map, "lava", "snow");
        foreach (var name in new[] { before.blockData[0].n, before.roadData[0].n, before.decoData[0].n }) Replace(map, name, "snow");
        map.Save();
        var after = Files.Open(World).level;
        Assert.All([after.mapData, after.blockData, after.roadData, after.decoData], layer => Assert.Equal("snow", layer[0].n));
        // The map in memory has to agree with the one read back from the file.
        Assert.Equal("snow", map.Cells[GroundLayer.Road, before.roadData[0].x, before.roadData[0].y]!.Name);
    }

    [Fact]
    public void A_marker_keeps_to_the_map_and_lists_nothing_twice()
    {
        var spawner = new SceneObject("Spawner").Add<LevelDesignSpawner>();
        // x must not be below 0 nor y above 0, so the first two cells are dropped; the last is a
        // repeat and is dropped too. The mark for 3,-2 is painted one further along each axis, at
        // 4,-1,1.
        foreach (var cell in new Vector3Int[] { new(-1, 0, 0), new(0, 1, 0), new(3, -2, 0), new(3, -2, 0) }) spawner.AddTile(cell);
        Assert.Equal([new Vector3Int(3, -2, 0)], spawner.IncludeTiles);
        Assert.Equal([new Vector3Int(4, -1, 1)], spawner.Tilemap.Painted);
        foreach (var level in new[] { 1, 1, 2 }) spawner.AddDatas(ACTOR_TYPE.UNIT, EditorTour.Beast, level);
        // There is no entry 7, so the change adds one. With the repeated level 1 dropped before
        // it, the levels are 1, 2 and 3.
        spawner.ChangeDatas(7, ACTOR_TYPE.UNIT, EditorTour.Beast, 3);
        Assert.Equal([1, 2, 3], spawner.spawnerDatas.Select(entry => entry.level));
    }

    /// <summary>
    /// TREE is a resource at level 1 but nothing at 999, whereas the monster group counts as a unit
    /// even at 999. An item is neither.
    /// </summary>
    [Theory]
    [InlineData("TREE", 1, ACTOR_TYPE.RESOURCE)]
    [InlineData("TREE", 999, ACTOR_TYPE.NONE)]
    [InlineData("MonsterGroup013000", 999, ACTOR_TYPE.UNIT)]
    [InlineData("Item009105", 0, ACTOR_TYPE.NONE)]
    public void A_resource_is_known_only_at_a_level_of_its_table(string key, int level, ACTOR_TYPE kind) => Assert.Equal(kind, SpawnKeys.KindOf(key, level));

    [Fact]
    public void A_seed_is_drawn_only_where_none_is_given()
    {
        // A given seed wins over the number passed in; without one the number becomes the seed, as
        // text.
        Assert.Equal(("abc", "5"), (new RandMapGenData { seed = "abc" }.Seed(5), new RandMapGenData().Seed(5)));
        Assert.True(new SceneObject("Watched").Add<CheckLog>().IsActive);
    }
}
