/*
 * Runs the game on its real map and checks what fights need from it: sight, walls, fog, spawners,
 * the way home, bars, tools and the picture on the screen. Most tests start a game, move the party
 * to a chosen spot and put heroes or beasts at exact places. They then let time pass and look at
 * states and positions. Spawn and GoToMeadow serve several of them; Spawn picks its spawner by the
 * party's position, so the party has to be moved first.
 */
using Tovrin.Tests.Modes;

namespace Tovrin.Tests.Battle;

/// <summary>What fights need of the map and of the screen.</summary>
public class InTheFieldTests : ModeTest
{
    private static UnitActor Spawn(string key, int level)
    {
        // MinBy gives null if the map has no monster spawner, and the test then fails at the next
        // line.
        var spawner = Maps.ActorSpawners.OfType<MonsterSpawner>().MinBy(one => Vector2.Distance(one.Object.Position, Party.Object.Position))!;
        return spawner.SpawnUnit(TableAccess.GetTableUnitData(key)!, level)!;
    }

    private static void GoToMeadow()
    {
        RunningGame.MoveTo(new Vector2(102, -25));
        Play(1);
        // Control is taken away only after a second of play, when the party has been moved; a test
        // that needs it back sets it itself.
        Party.Control = false;
    }

    [Theory]
    [InlineData(4)]
    [InlineData(10)]
    public void A_fight_stays_in_the_picture_and_can_be_read(int heroes)
    {
        var seen = FieldFight.Gallery.Play(heroes);
        // The other figures are shares, which mean little if hardly anything was looked at, so at
        // least 600 sights are asked for.
        Assert.InRange(seen.HeroesInPicture.Count, 600, 9999);
        Assert.InRange(seen.HeroesBetweenButtons.Value, 0.85, 1);
        Assert.InRange(seen.FoesInPicture.Value, 0.85, 1);
        Assert.InRange(seen.Covered.Value, 0, 0.15);
        Assert.InRange(seen.CoveredWithEffects.Value, 0, 0.3);
        Assert.InRange(seen.NumbersApart.Value, 0.95, 1);
    }

    [Fact]
    public void A_higher_level_of_the_Hall_pays_more_jam()
    {
        StartSample(() =>
        {
            TravelExhibits.InHall();
            User.CurInfLv = 3;
        });
        Party.Control = false;
        var jam = User.GetResource(RESOURCE_TYPE.INF_NONE);
        // The drop is called for directly, without a fight, so that the 12 jam come from this one
        // beast at level 3 of the Hall. Eight seconds let it reach the store.
        Spawn("Unit000240", 0).DropResource();
        Play(8);
        Assert.Equal(12, User.GetResource(RESOURCE_TYPE.INF_NONE) - jam);
    }

    [Fact]
    public void An_elite_is_higher_larger_and_worth_more_and_wears_its_number()
    {
        Start();
        GoToMeadow();
        User.Level = 14;
        var (elite, plain) = (Spawn("Unit000264", 10), Spawn("Unit000237", 14));
        // The elite is asked for at 10 and comes out at 14, like the plain beast. Both are then
        // equally far from the player's level, and the factor 5 below isn't blurred by that
        // distance.
        Assert.Equal((14, 1.2f, true), (elite.Level, elite.UnitBody!.Scale, elite.UnitBody.Badge!.IsActive));
        Assert.Equal(5 * plain.ExpForKill(), elite.ExpForKill(), 3.0);
    }

    [Fact]
    public void A_hero_shows_the_tool_for_the_job_and_only_while_he_swings()
    {
        Start();
        var (hero, shown) = (Party.HeroUnits[0], new HashSet<(RESOURCE_TYPE?, string)>());
        foreach (var (kind, grove) in new[] { (RESOURCE_TYPE.STONE, new Vector2(111, 5.5f)), (RESOURCE_TYPE.TREE, new Vector2(91, -22)) })
        {
            // Using up the whole stock leaves room for what is gathered next.
            User.UseResource(kind, User.GetResource(kind), null);
            RunningGame.MoveTo(grove);
            Frame.Run(10, () =>
            {
                if (hero.UnitBody is not { GatherToolImg: { IsActive: true } tool } body) return false;
                // Frames in which no tool shows are passed over; in the others the hero must be
                // standing. The callback returns false throughout, so the full ten seconds are
                // watched.
                Assert.False(body.NavAgent!.IsWalking);
                if (hero.Target is ResourceActor resource) shown.Add((resource.ResourceData.ResourceType, tool.Sprite!.Name));
                return false;
            });
        }
        // A set has no order of its own, so the pairs are sorted by tool name, "Pick_01" before
        // "Ax_01". A wrong tool seen in even one frame would be an extra pair and fail the test.
        Assert.Equal([(RESOURCE_TYPE.STONE, "Pick_01"), (RESOURCE_TYPE.TREE, "Ax_01")], shown.OrderByDescending(static one => one.Item2));
    }

    [Fact]
    public void The_party_axe_strikes_with_an_effect_and_the_pick_only_while_an_event_lends_it()
    {
        Start();
        foreach (var tool in (string[])["Item009101", "Item009102"]) UserDataManager.UserInventory.AddInventoryItem(tool, 0, 1, null);
        UserDataManager.UserEvent.eData.Clear();
        Party.SetDirty();
        // Stone goes first, because both checks ask for the same effect name, and the axe's effect
        // would still be there when the pick is tried.
        Party.SpawnGatheringEffect(RESOURCE_TYPE.STONE, Party.GroupPoint);
        Assert.False(PoolManager.EffectPool.IsSpawned("Fx_Gather_Party"));
        Party.SpawnGatheringEffect(RESOURCE_TYPE.TREE, Party.GroupPoint);
        Assert.True(PoolManager.EffectPool.IsSpawned("Fx_Gather_Party"));
    }

    [Fact]
    public void A_beast_whose_bar_was_taken_back_gets_one_of_its_own_again()
    {
        Start();
        GoToMeadow();
        var (first, second) = (Spawn("Unit000201", 9), Spawn("Unit000201", 9));
        // SingleOrDefault gives null if no shown bar marks the unit, and throws if two do.
        WorldUIHPBar? BarOf(UnitActor unit) => Scene.Roots.SelectMany(static root => root.GetAllBelow<WorldUIHPBar>())
            .SingleOrDefault(bar => bar.IsActive && bar.IsShown && bar.Get<WorldMark>()!.Target == unit.UI!.Object);
        void Scratch(UnitActor unit) => unit.Damage(1, critical: false, CC_TYPE.NONE, show: true, trueDamage: true, addDps: false);

        Scratch(first);
        // Takes the first beast's bar back behind its back, so the second may be handed the very
        // same one. The first must then get another instead of sharing it.
        PoolManager.WorldUIPool.DespawnAll("WorldUIHPBar");
        Scratch(second);
        Scratch(first);
        Assert.NotNull(BarOf(first));
        // If both beasts held one bar, clearing the first would take away the second's as well.
        first.ClearUI();
        Assert.NotNull(BarOf(second));
    }

    [Theory]
    [InlineData(GroundLayer.Barrier, true)]
    [InlineData(GroundLayer.Block, false)]
    public void A_fence_stops_feet_but_hides_nobody(GroundLayer between, bool isSeen)
    {
        Start();
        GoToMeadow();
        // Whoever is leaping lands first.
        Play(0.5);
        var (map, hero, beast) = (Maps.WorldMap, Party.HeroUnits[0], Spawn("Unit000201", 0));
        // With the other beasts gone, only this one can become the target. The list is copied
        // first, as releasing may change the lists that are being walked.
        foreach (var other in Maps.ActiveMonsterSpawners.SelectMany(static spawner => spawner.ActorList).OfType<UnitActor>().ToArray())
            if (other != beast) other.Release();
        var cell = map.GetCell(Party.Object.Position);
        hero.WarpPosition(map.GetCellPosition(cell.X - 1, cell.Y));
        beast.WarpPosition(map.GetCellPosition(cell.X + 1, cell.Y));
        map.Cells[between, cell.X, cell.Y] = GroundTile.Find("rise");
        // The way is blocked for both layers, so the two cases differ only in whether the tile
        // between hides the beast.
        Ways.GridAt(hero.Object.Position)!.SetCell(cell.X, cell.Y, blocked: true);
        // Drops whatever the heroes were about, so that the target read below comes from the one
        // call of Think.
        foreach (var one in Party.HeroUnits) one.BreakOff();
        Play(0.1);

        hero.Think();

        Assert.Equal(isSeen, hero.Target == beast);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_pushed_flies_as_far_as_the_wall(bool grounded)
    {
        Start();
        GoToMeadow();
        var (map, beast) = (Maps.WorldMap, Spawn("Unit000201", 0));
        var cell = map.GetCell(Party.Object.Position);
        var grid = Ways.GridAt(Party.Object.Position)!;
        for (var x = -4; x <= 4; x++)
            for (var y = -4; y <= 4; y++)
                grid.SetCell(cell.X + x, cell.Y + y, blocked: Math.Max(Math.Abs(x), Math.Abs(y)) > 2);
        var place = map.GetCellPosition(cell.X, cell.Y);
        beast.WarpPosition(place);
        beast.UnitBody!.SetGrounded(grounded);
        for (var i = 0; i < 40; i++)
        {
            // The goal moves on with the beast, always one unit ahead, so only the wall can end
            // the flight. Forty steps of pushing must leave it on free ground, more than one unit
            // from its start.
            beast.UnitBody.ForceMove(beast.Object.Position + Vector2.UnitX, 9);
            Play(Clock.StepSeconds);
        }
        Assert.True(grid.IsFree(beast.Object.Position));
        Assert.True(beast.Object.Position.X - place.X > 1);
    }

    [Fact]
    public void Heroes_who_are_steered_against_a_dust_sheet_stay_before_it()
    {
        StartSample(static () => SampleGame.Load());
        var map = Maps.WorldMap;
        var start = new Vector2(96, -18);
        // Lays a sheet of fog 24 wide, from 2 to 6.5 above the start, in steps of half a unit so
        // that no row is skipped. "is var cell" holds for any result and only gives it a name.
        foreach (var x in Enumerable.Range(-12, 25))
            foreach (var y in Enumerable.Range(0, 10))
                if (map.GetCell(start + new Vector2(x, 2 + (y * 0.5f))) is var cell) map.CreateFog(new Vector3Int(cell.X, cell.Y, 0));
        RunningGame.MoveTo(start - new Vector2(0, 2));
        Hand.Hold(Key.Up);
        // Frame.Run tells whether its condition came true, so false means that no hero was under
        // the fog in any frame of the five seconds.
        Assert.False(Frame.Run(5, () => Party.HeroUnits.Exists(hero => map.Ground.Covers(hero.Object.Position))));
    }

    [Fact]
    public void A_change_of_world_takes_the_time_over_sign_away()
    {
        Start();
        UIStateManager.Send(EventMessageKeys.OpenTimeOverPopup);
        Maps.ChangeMap(1);
        // The map change has to be over before looking, and the party under control again.
        Until(() => !Maps.mapChange && Party.Control, "the party has arrived");
        Assert.Null(Popup<UITimeoverPopupState>());
    }

    [Fact]
    public void Heroes_figures_fight_on_the_towers_side()
    {
        Start();
        Press("Challenge");
        Press("Tower");
        GameStateManager.Send(EventMessageKeys.PLAY_TOWER, FIELD_TYPE.TOWER, TableAccess.GetTableTowerData("Tower000025"), false);
        Until(() => IsRunning && DungeonManager.CurrentSystem is TowerSystem, "the floor has begun");
        // The floor's own units are searched for one whose row is a hero's. It must be an enemy,
        // larger than usual, and must also come to strike.
        var figure = Modes.CurrentMapData!.UnitActors.Find(static unit => unit.TableUnitData.IsHero)!;
        Assert.Equal((TEAM.ENEMY, 1.5f), (figure.Team, figure.UnitBody!.Scale));
        Until(() => figure.GetCurrentState() == UNIT_STATE.ACTION, "it strikes");
    }

    [Theory]
    [InlineData(5)]
    [InlineData(10)]
    public void After_a_fight_everybody_is_home_soon_however_large_the_party(int heroes)
    {
        StartSample(() =>
        {
            ModeExhibits.Load();
            FieldFight.Seat(heroes);
            // Full stores and switched-off spawners leave the heroes nothing to gather or fight,
            // so whoever still walks is looking for his place.
            foreach (var kind in new[] { RESOURCE_TYPE.TREE, RESOURCE_TYPE.STONE, RESOURCE_TYPE.MEAT }) User.GetResourceData(kind).value = User.GetMaxResource(kind);
        });
        GoToMeadow();
        foreach (var spawner in Maps.ActiveMonsterSpawners.ToArray()) spawner.Object.SetActive(false);
        // Forty degrees apart, nine heroes fill the circle; the tenth starts where the first does.
        foreach (var (i, hero) in Party.HeroUnits.Index()) hero.WarpPosition(Party.Object.Position + new Vector2(7, 0).Turned(i * 40));
        Party.Control = true;
        Play(5);

        // Five seconds are allowed for coming home, and in the next five nobody may walk. The keys
        // are gathered so that a failure names those who did.
        var running = new HashSet<string>();
        Frame.Run(5, () =>
        {
            running.UnionWith(Party.HeroUnits.Where(static hero => hero.UnitBody!.NavAgent!.IsWalking || hero.GetCurrentState() == UNIT_STATE.RETURN_BASE).Select(static hero => hero.Key));
            return false;
        });
        Assert.Empty(running);

        // The leader comes last, from all sides, and the others stand where he belongs.
        var leader = UnitManager.Instance.LeaderHero!;
        // Twelve directions, from 0 to 330 degrees. The leader has five seconds each time and up
        // to three more before the test fails.
        for (var turn = 0; turn < 360; turn += 30)
        {
            leader.WarpPosition(Party.Object.Position + new Vector2(6, 0).Turned(turn));
            Play(5);
            Until(() => !leader.UnitBody!.NavAgent!.IsWalking, $"the leader stands, from {turn} degrees", 3);
        }
    }

    [Theory]
    [InlineData(108.1f, -11.3f)]
    [InlineData(103.5f, -14.4f)]
    [InlineData(63.5f, 4)]
    public void Ten_heroes_find_their_places_in_a_nook_too(float x, float y)
    {
        StartSample(static () =>
        {
            ModeExhibits.Load();
            FieldFight.Seat(10);
        });
        RunningGame.MoveTo(new Vector2(x, y));
        Play(0.3);
        foreach (var spawner in Maps.ActiveMonsterSpawners.Concat(Maps.ActiveResourceSpawners).ToArray()) spawner.Object.SetActive(false);
        // Ten heroes at 36 degrees fill the circle evenly, whatever walls the nook has there.
        // Eight seconds later none may still be on his way back.
        foreach (var (i, hero) in Party.HeroUnits.Index()) hero.WarpPosition(Party.Object.Position + new Vector2(4, 0).Turned(i * 36));
        Play(8);
        Assert.DoesNotContain(Party.HeroUnits, static hero => hero.GetCurrentState() == UNIT_STATE.RETURN_BASE);
    }
}
