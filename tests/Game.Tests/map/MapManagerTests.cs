/*
 * Covers journeys between worlds, the camp fire that heals the party, and what buildings add to
 * storage. ChangeMap only begins a journey; mapChange stays set while it runs, so the tests let
 * the game play on with Until before they look at the outcome. The camp tests move the party and
 * its leader separately, because the fire reacts to both. The storage tests work on the player's
 * data alone, without starting a map.
 */
namespace Tovrin.Tests.Map;

public class MapManagerTests : TownTest
{
    private static bool IsFading => Screen.IsOpen(EventMessageKeys.OpenFadeSoftPopup);

    [Fact]
    public void One_journey_at_a_time_and_control_only_after_the_fade()
    {
        StartWith();
        // Counted before the journey: an equal count afterwards shows that the old world's objects
        // went when the new ones came.
        var standing = Maps.Object.Children.Count;
        Maps.ChangeMap(0);
        // This second call comes while the first journey is under way and is dropped, so the party
        // ends in world 1 with no run begun, not in 900.
        Maps.ChangeMap(900, 3);
        Until(() => Party.Control, "the party has arrived");
        // Looked at in the very step in which control returns, so the fade has to be over by then.
        Assert.False(IsFading);
        Assert.Equal((1, 0, false), (User.CurrentWorld, User.CurInfWorld, Maps.mapChange));
        Assert.Equal(standing, Maps.Object.Children.Count);
    }

    [Fact]
    public void A_world_without_a_row_is_never_entered()
    {
        StartSample(() =>
        {
            TownExhibits.NewPlayerWith([]);
            // The saved world has no row either, so the start must fall back to world 1 before the
            // journey to 56 is refused.
            User.CurrentWorld = 55;
        });
        Maps.ChangeMap(56);
        Assert.Equal((1, false, true), (User.CurrentWorld, Maps.mapChange, Party.Control));
        Assert.Contains(Logged, line => line.Contains("world 56"));
    }

    [Fact]
    public void A_journey_that_fails_gives_picture_and_control_back()
    {
        StartWith();
        // The handler throws as soon as the cells of the world change, which breaks the journey
        // off after the fade has begun.
        Maps.WorldMap.Cells.Changed += (_, _) => throw new IOException("The floor gave way");
        Maps.ChangeMap(1);
        Until(() => !Maps.mapChange && !IsFading, "the fade has ended");
        // Control, the loading mark and the fade all have to be released on the failing path too,
        // or the player would be stuck behind a dark picture.
        Assert.True(Party.Control && !Maps.Loading);
        Assert.Contains(Logged, line => line.Contains("The floor gave way"));
    }

    [Fact]
    public void A_map_without_the_default_camp_begins_at_its_first_fire()
    {
        // A world of a single ground cell with no buildings, so there is no default camp to arrive
        // at.
        WriteContent("Data/World/World900.json", """{"mapData": [{"n": "ground_mat", "x": 0, "y": 0}]}""");
        StartWith();
        Maps.ChangeMap(900, 3);
        Until(() => !Maps.mapChange, "the party has arrived");
        // Level 3 is kept as the level of the run, while the cleared level stays 0, as entering a
        // world clears nothing.
        Assert.Equal((BuildingKeys.FirstFire, 3, 0), (Maps.ReturnBonfireActor!.Key, User.CurInfLv, User.GetWorldLv(CC_TYPE.NONE)));
    }

    [Fact]
    public void A_camp_heals_while_the_leader_stands_in_its_light()
    {
        StartWith();
        var (camp, hero) = (Maps.BonfireActor!, Party.HeroUnits[0]);
        Until(() => camp.Activate, "the camp is lit");
        // Half of the health is taken as true damage, so the hero lives and has something to heal.
        hero.Damage(hero.GetHP() / 2, critical: false, CC_TYPE.NONE, show: false, trueDamage: true, addDps: false);
        Until(() => hero.GetHPRate() >= 1, "the hero is whole");
        // Camera, party and units are all moved. A unit left behind in the light could keep the
        // camp burning.
        CameraManager.Instance.Object.Position = Party.Object.Position = Site(BuildingKeys.FirstLamp).Object.Position;
        UnitManager.Instance.WarpPos(Party.Object.Position);
        Until(() => !camp.Activate, "the camp is left", 2);
    }

    [Fact]
    public void The_fire_burns_for_a_party_at_its_edge_whose_leader_strikes_beyond_until_he_is_led_there()
    {
        StartWith();
        var camp = Maps.BonfireActor!;
        Until(() => camp.Activate, "the camp is lit");
        // The rightmost tile that belongs to the camp; two cells further right is outside its
        // light.
        var edge = camp.IncludeTiles.MaxBy(static tile => tile.x);
        CameraManager.Instance.Object.Position = Party.Object.Position = Maps.WorldMap.GetCellPosition(edge.x, edge.y);
        StandOutside();
        // The party's own position is still on the edge tile, and that is enough while the leader
        // stands beyond it.
        Assert.True(camp.Activate);
        Party.Move(camp);
        StandOutside();
        // On the way to the camp the fire burns on, although the leader has been set outside
        // again.
        Assert.Equal((true, true), (Party.IsMoving, camp.Activate));
        // Steering by hand takes over from the walk to the camp, and with the leader outside the
        // fire then goes out.
        Hand.Hold(Key.Right);
        StandOutside();
        Assert.False(camp.Activate);

        void StandOutside()
        {
            // The leader is put back before each short play, since he may have walked in the
            // meantime.
            UnitManager.Instance.LeaderHero!.WarpPosition(Maps.WorldMap.GetCellPosition(edge.x + 2, edge.y));
            Play(0.1);
        }
    }

    [Fact]
    public void Who_taps_a_fire_from_afar_finds_it_lit_when_he_is_there_and_not_before()
    {
        StartWith();
        var camp = Maps.BonfireActor!;
        RunningGame.MoveTo(Site(BuildingKeys.FirstLamp).Object.Position);
        Play(0.5);
        // The tap on the camp comes later, so distance alone must have put the fire out by now.
        Assert.False(camp.Activate);
        Party.Move(camp);
        Until(() => camp.Activate, "the party is home");
        Assert.InRange(Vector2.Distance(UnitManager.Instance.LeaderHero!.Object.Position, camp.Object.Position), 0, 4);
    }

    [Fact]
    public void Storage_is_raised_once_and_only_at_home()
    {
        SampleGame.NewPlayer();
        var before = User.GetMaxResource(RESOURCE_TYPE.TREE);
        Built.AddBuilding(BuildingKeys.Hearth, 0);
        // The same building a second time adds no room, and neither does the one added in world
        // 900 below. The expected gain is therefore one single addStorageAmount.
        Built.AddBuilding(BuildingKeys.Hearth, 0);
        User.CurrentWorld = 900;
        Built.AddBuilding(BuildingKeys.Hearth, 0);
        // The limit is read at home, like the one it is compared with.
        User.CurrentWorld = 1;
        Assert.Equal(before + TableAccess.GetTableWorldBuildingData(BuildingKeys.Hearth)!.addStorageAmount[0], User.GetMaxResource(RESOURCE_TYPE.TREE));
    }

    [Fact]
    public void The_room_that_the_towns_fires_make_is_there_after_the_next_start_and_holds_the_wood_for_the_ship()
    {
        SampleGame.NewPlayer();
        var fires = TableAccess.RowsOf(TableAccess.GetTableWorldBuildingDictionary()).Where(static site => site.addStorageAmount.Count > 0).Select(static site => site.Key).ToList();
        var ship = TableAccess.GetTableWorldBuildingData(BuildingKeys.Ship)!.needAmount[0];
        foreach (var (i, fire) in fires.Index())
        {
            var before = User.GetMaxResource(RESOURCE_TYPE.TREE);
            // Before the last of the fires is built, the wallet must already have room for the
            // wood the ship costs; otherwise the ship would have to wait for that fire.
            if (i == fires.Count - 1) Assert.True(before >= ship);
            Built.AddBuilding(fire, 0);
            var room = User.GetMaxResource(RESOURCE_TYPE.TREE);
            // OnStart works the limit out anew from the saved buildings, so it has to give the
            // same room that AddBuilding had just made.
            User.OnStart();
            Assert.Equal((true, room), (room > before, User.GetMaxResource(RESOURCE_TYPE.TREE)));
        }
    }

    [Fact]
    public void The_tenth_level_brings_the_cupboard_where_it_has_a_site()
    {
        StartWith();
        User.Level = 9;
        var site = Site(BuildingKeys.Cupboard);
        // Without its site the cupboard has nowhere to stand. The level is the same in both
        // announcements, so the site alone decides.
        Maps.BaseBuildingActors.Remove(site);
        Announce();
        Assert.False(Built.IsBuild(BuildingKeys.Cupboard));
        Maps.BaseBuildingActors.Add(site);
        Announce();
        Assert.True(Built.IsBuild(BuildingKeys.Cupboard) && Building(BuildingKeys.Cupboard) is not null);

        static void Announce()
        {
            UIStateManager.Send(EventMessageKeys.OpenLevelupPopup, UILevelupPopupParam.Create());
            // Waiting for the popup to appear comes first, as a wait for its absence would be met
            // at once, before it had opened.
            Until(() => Popup<UILevelupPopupState>() is not null, "the level is announced");
            Until(() => Popup<UILevelupPopupState>() is null, "the announcement has gone", 5);
        }
    }
}
