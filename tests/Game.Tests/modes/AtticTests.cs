/*
 * Plays the climbs of the Attic and the runs of the Sewing Box in a started sample game: which row
 * a climb uses, what it costs, how the party moves by itself, and what the rooms hold. A test
 * loads its exhibits, enters, waits for IsRunning and only then touches CurrentMapData. Beasts are
 * felled, moved or made invincible by hand so that one situation remains to be checked. Tests of
 * the machine player run a whole chore and compare the resources before and after.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Modes;

public class AtticTests : ModeTest
{
    private static int Dust => User.GetResource(RESOURCE_TYPE.RUINS);

    /// <summary>
    /// The first two climbs share a row, the third has its own, and from then on the common row is
    /// used. The number is that of climbs already made.
    /// </summary>
    [Theory]
    [InlineData(0, "Dungeon906001")]
    [InlineData(1, "Dungeon906001")]
    [InlineData(2, "Dungeon906002")]
    [InlineData(3, "Dungeon906000")]
    public void The_first_climbs_have_rooms_of_their_own(int climbs, string row)
    {
        AtticExhibits.Load();
        UserDataManager.UserCharm.RuinsCnt = climbs;
        Assert.Equal(row, Attic.NextRow.Key);
    }

    [Fact]
    public void A_climb_that_the_server_never_heard_of_costs_nothing()
    {
        StartRanked();
        // Lets the start settle and clears its windows, so that dust read below changes through
        // the climb alone and a popup that opens later belongs to the failed save.
        Play(15);
        UIStateManager.Send(RemoveAllPopup);
        var dust = Dust;
        StopServer();
        var climb = Attic.Enter(3);
        Until(() => climb.IsCompleted || Eyes.Popup is not null, "the save has failed");
        Play(5);
        Assert.Equal(dust, Dust);
        Assert.Null(DungeonManager.CurrentSystem);
    }

    [Fact]
    public void A_party_that_goes_by_itself_walks_round_a_pillar_to_the_last_beast()
    {
        StartSample(AtticExhibits.Load);
        Wait(Attic.Enter(1));
        Until(() => IsRunning, "the run has begun");
        var (beasts, grid) = (DungeonManager.RuinsSystem!.CurrentMapData!.UnitActors, Ways.GridAt(Eyes.Here)!);
        var last = beasts[0];
        // The list is copied because felling a beast takes it out of UnitActors.
        foreach (var beast in beasts.Skip(1).ToList()) beast.Fell();
        var behind = new Vector2(0, 3);
        // Searches a grid of half units, from 15 below to 14.5 above the present place on both
        // axes. The place and the spot 3 units beyond must be free, the place within reach, and
        // something must block the view between them. First throws if the map has no such pillar.
        var place = Enumerable.Range(-30, 60).SelectMany(x => Enumerable.Range(-30, 60).Select(y => Eyes.Here + (new Vector2(x, y) / 2)))
            .First(place => grid.IsFree(place) && grid.IsFree(place + behind) && Eyes.CanGet(place) && !UtilDunmere.IsSeen(place, place + behind));

        RunningGame.MoveTo(place);
        last.Object.Position = place + behind;
        (UserDataManager.UserHero.AutoTime, UserDataManager.UserHero.AutoPlayType) = (APIManager.GetNowUnixTime() + 600, 1);
        Party.StartAutoPlay();

        Assert.True(Party.AutoMove);
        Until(last.IsDead, "the last beast has fallen");
    }

    /// <summary>
    /// The distance at which a fighting party sets out lies between 3.25 and 6 units.
    /// </summary>
    [Theory]
    [InlineData(3.25f, false)]
    [InlineData(6, true)]
    public void A_party_that_fights_sets_out_for_a_far_beast_only(float distance, bool setsOut)
    {
        StartSample(AtticExhibits.Load);
        Wait(Attic.Enter(1));
        Until(() => IsRunning, "the run has begun");
        var (beasts, grid) = (DungeonManager.RuinsSystem!.CurrentMapData!.UnitActors, Ways.GridAt(Eyes.Here)!);
        foreach (var beast in beasts.Skip(1).ToList()) beast.Fell();
        Stalemate();
        RunningGame.MoveTo(beasts[0].Object.Position);
        Until(() => Party.HeroUnits.TrueForAll(static hero => hero.Target is UnitActor), "all fight");
        Play(0.1);
        // Tries the directions round the party degree by degree until one has free ground at the
        // wanted distance.
        beasts[0].Object.Position = Enumerable.Range(0, 360).Select(turn => Party.Object.Position + (Vector2.UnitX.Turned(turn) * distance)).First(grid.IsFree);
        (UserDataManager.UserHero.AutoTime, UserDataManager.UserHero.AutoPlayType) = (APIManager.GetNowUnixTime() + 600, 1);
        Party.StartAutoPlay();
        Assert.Equal(setsOut, Frame.Run(1, () =>
        {
            // The target is set again right before AutoMove is read, so a change of target in
            // between cannot decide the result.
            Party.HeroUnits[0].Target = beasts[0];
            return Party.AutoMove;
        }));
    }

    [Fact]
    public void The_last_roll_of_the_last_beast_may_still_bring_the_hoard()
    {
        StartSample(AtticExhibits.Load);
        User.AddResource(RESOURCE_TYPE.RUINS, 1000, "TEST");
        // With the boss at distance 0 the first room is already the last, and a run without the
        // hoard would end there.
        Alter(Attic.NextRow, "bossDist", 0);
        var coins = TableAccess.GetTableDropItemData("DropItem737000")!.DropItemDatas;
        // This is the table's own list. Emptied, it keeps the beasts felled early from dropping a
        // coin; the entry added later reaches the same table.
        coins.Clear();
        Wait(Attic.Enter(10));
        Until(() => IsRunning, "the run has begun");
        var run = DungeonManager.RuinsSystem!;
        var last = run.CurrentMapData!.UnitActors.First(beast => beast.UnitData.EliteType != ELITE_TYPE.BOSS);
        UserDataManager.UserHero.InstantInVincibilityOn();
        // The last beast must outlive the party's attacks until the coin is in the table.
        last.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, 1);
        foreach (var beast in run.CurrentMapData.UnitActors.Where(beast => beast != last).ToList()) beast.Fell();
        Play(5);

        coins.Add(new DropItemData(RuinsSystem.Token, 1, 1));
        last.UnitData.SetStat(UNIT_STAT.INVINCIBILITY, 0);
        ModeExhibits.BeatAll();
        EndsByClick(() => run.IsEnd || (IsRunning && run.CurrentMap == 1), 2);
        // One coin counts 10 because the climb was entered with 10. The hoard then opens as map 1
        // instead of the run ending, and the saved count of coins stays at 0.
        Assert.Equal((false, 10, 0), (run.IsEnd, run.GoldCnt, UserDataManager.UserCharm.GoldCnt));
        Assert.True(DungeonManager.IsBoss(1));
        Assert.All(UIRuinsTop.Shown!.Object.GetAllBelow<Picture>().Where(picture => picture.Sprite?.Name == "i-coin"), coin => Assert.Equal(Color.White, coin.Tint));
        AssertQuiet();
    }

    [Fact]
    public void The_machine_player_spends_his_dust_and_the_third_climb_finds_the_hoard()
    {
        StartSample(AtticExhibits.Load);
        Play(15);
        // Spends down to exactly 350, whatever the sample began with. With two climbs behind him
        // the player's next one is the third.
        User.UseResource(RESOURCE_TYPE.RUINS, Dust - 350, "TEST", true);
        (UserDataManager.UserCharm.RuinsCnt, var keepsakes) = (2, User.GetResource(RESOURCE_TYPE.CHARM));
        DoChore<AtticChore>();
        Assert.Equal((3, 0, 3), (UserDataManager.UserCharm.RuinsCnt, UserDataManager.UserCharm.GoldCnt, UserDataManager.UserCharm.RuinsRate));
        // Of the 350 dust, between 180 and 299 are gone on balance.
        Assert.InRange(Dust, 51, 170);
        Assert.True(User.GetResource(RESOURCE_TYPE.CHARM) > keepsakes);
        AssertQuiet();
    }

    [Fact]
    public void The_beasts_of_the_Sewing_Box_grow_by_their_list_and_keepers_wait_on_the_way()
    {
        StartOutings();
        // Levels for the first three rooms; later rooms keep the last value, so the fourth and
        // fifth are 15 as well.
        Pin("Define_RUNE_LEVEL_NORMAL", 10, 12, 15);
        var row = TableAccess.GetTableDungeonData("Dungeon907001")!;
        Alter(row, "bossDist", 4);
        Wait(OutingExhibits.Enter(FIELD_TYPE.RUNE, row));
        var (run, rooms) = (DungeonManager.CurrentSystem!, new List<(int, bool)>());
        Assert.Equal(1, run.RsrtCnt);
        while (!run.IsEnd)
        {
            // Noted before the room is cleared, since clearing moves the run on to the next one.
            // The boss at distance 4 gives five rooms, with a keeper in the third and the fifth.
            rooms.Add((run.Level, run.CurrentMapData!.UnitActors.Exists(beast => beast.UnitData.EliteType == ELITE_TYPE.BOSS)));
            Wait(ModeExhibits.ClearRooms(1));
        }
        Assert.Equal([(10, false), (12, false), (15, true), (15, false), (15, true)], rooms);
        Assert.True(Screen.IsOpen(OpenResultPopup));
    }

    [Fact]
    public void The_machine_player_turns_a_key_of_the_Sewing_Box_for_thread()
    {
        StartSample(() =>
        {
            // Loading and outfitting happen inside the start, so the game begins with heroes of
            // level 80.
            OutingExhibits.Load();
            OutingExhibits.Outfit(level: 80);
        });
        var row = TableAccess.GetTableDungeonData("Dungeon907000")!;
        // Level limit and advised power are lowered so that neither keeps the machine player from
        // this row.
        Alter(row, "limitLv", 0);
        Alter(row, "power", 1);
        var thread = User.GetResource(RESOURCE_TYPE.RUNE_RARE);
        Bag.AddInventoryItem("Item737000", 0, 1, null, show: false);
        Play(15);
        DoChore<SewingBoxChore>();
        Assert.Equal(0, Bag.GetInventoryItemCount("Item737000"));
        Assert.True(User.GetResource(RESOURCE_TYPE.RUNE_RARE) > thread + 20);
    }
}
