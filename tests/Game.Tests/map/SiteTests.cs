/*
 * Checks building sites from the first payment to the finished building: how a price is split, how
 * the need and its label fall while wood is paid in, what survives a reload, and what a finished
 * site opens up. Payment tests mostly go through Needing, which fixes the need of the Crock site
 * and the wood held, and BeginPaying, which starts the instalments without a walk to the site.
 * Tests about walking, fog and completion move the party, click, or call ActionBuilding instead.
 * Sites are looked up once the world stands, and again after Rebuild.
 */
namespace Tovrin.Tests.Map;

public class SiteTests : TownTest
{
    /// <summary>
    /// In each row steps * size + rest gives the amount, and the rest is smaller than the size: 7 *
    /// 13 + 9 = 100 and 6 * 3 + 2 = 20. At 8 the size has to grow to 2, since eight steps of 1
    /// would pass the limit of seven.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 0)]
    [InlineData(7, 7, 1, 0)]
    [InlineData(8, 4, 2, 0)]
    [InlineData(20, 6, 3, 2)]
    [InlineData(100, 7, 13, 9)]
    public void A_price_is_cut_into_seven_steps_at_most(int amount, int steps, int size, int rest) =>
        Assert.Equal(new Instalments(steps, size, rest), Instalments.Of(amount));

    /// <summary>
    /// With 250 held the purse never limits a step, so the whole 100 goes: seven pieces of 13 and
    /// the 9 that are left, five frames apart, which leaves 150.
    /// </summary>
    [Fact]
    public void A_hundred_wood_go_in_seven_steps_and_a_rest()
    {
        StartWith();
        var site = Needing(100, held: 250);
        var (payments, first, before) = (new List<(long Frame, int Wood)>(), Clock.Frame, Wood);
        BeginPaying(site);
        // Notes the payment that BeginPaying has already made before another frame can pass, which
        // puts it at frame 0.
        Note();
        Until(() => Note() != BUILDING_STATE.ACTION, "the site is paid");
        Assert.Equal([(0, 13), (5, 13), (10, 13), (15, 13), (20, 13), (25, 13), (30, 13), (35, 9)], payments);
        Assert.Equal(150, Wood);
        Assert.True(site.IsFull());

        // Compares the purse with its last known value and books any change with its frame,
        // counted from the start. It also returns the state, so that one call serves Until both as
        // probe and as condition.
        BUILDING_STATE Note()
        {
            if (Wood != before) payments.Add((Clock.Frame - first, before - Wood));
            before = Wood;
            return site.GetState();
        }
    }

    /// <summary>
    /// Only 60 of the 100 can be paid, in seven pieces of 8 and one of 4, so the label passes 44
    /// and ends at 40.
    /// </summary>
    [Fact]
    public void The_label_counts_down_once_as_the_pieces_arrive()
    {
        StartWith();
        var site = Needing(100, held: 60);
        RunningGame.MoveTo(site.Object.Position);
        Play(0.2);
        var (label, shown) = (((WorldUIBuildInfo)site.BuildingUI!.WorldUI!).Items[0].AmountText, new HashSet<string>());
        BeginPaying(site);
        // The text is recorded on every check, because Add stands first in the condition. The wait
        // ends when the text has been seen before and the site is idle, so the last number can't
        // be missed.
        Until(() => !shown.Add(Amount(label)) && site.GetState() == BUILDING_STATE.IDLE, "the site is idle");
        Assert.Equal(["100", "92", "84", "76", "68", "60", "52", "44", "40"], shown);
    }

    /// <summary>
    /// The need stays 100 and is measured against what is held: 0 gives red, 40 white, and 100,
    /// which just covers it, green.
    /// </summary>
    [Theory]
    [InlineData(0, "FF5A5A")]
    [InlineData(40, "FFFFFF")]
    [InlineData(100, "0DFF2F")]
    public void A_need_is_red_with_nothing_white_with_some_and_green_with_enough(int held, string colour)
    {
        StartWith();
        var site = Needing(100, held);
        RunningGame.MoveTo(site.Object.Position);
        Play(0.2);
        var label = (WorldUIBuildInfo)site.BuildingUI!.WorldUI!;
        label.ResetDatas();
        Assert.Equal(colour, label.Items[0].AmountText.Color.ToHex());
    }

    /// <summary>Without the cross that marks a price that can't be paid.</summary>
    private static string Amount(Label label) => label.Text.Split('<')[0];

    /// <summary>
    /// One wood against a need of 3 makes a single step. The saved need is read straight after
    /// BeginPaying, so it must be 2 before the site is idle; after the reload the label of the
    /// newly fetched site has to agree.
    /// </summary>
    [Fact]
    public void What_was_paid_stays_paid_from_the_first_step_on()
    {
        StartWith();
        var site = Needing(3, held: 1);
        BeginPaying(site);
        Assert.Equal(2, Built.GetBaseBuildingData(site.Key)!.NeedDatas[0].Amount);
        Until(() => site.GetState() == BUILDING_STATE.IDLE, "the site is idle");
        Rebuild();
        Assert.Equal("2", Amount(Assert.IsType<WorldUIBuildInfo>(Site(BuildingKeys.Crock).BuildingUI!.WorldUI).Items[0].AmountText));
    }

    /// <summary>
    /// The table row of this site asks for TREE, so a saved need for STONE doesn't fit it, and the
    /// site falls back to the id and full amount of the row.
    /// </summary>
    [Fact]
    public void Saved_needs_of_another_row_are_dropped()
    {
        StartWith();
        var site = Site(BuildingKeys.Crock);
        site.SetData([new BuildingNeedData("STONE", 1)]);
        Assert.Equal(("TREE", site.TableWorldBuildingData.needAmount[0]), (site.CurrentDatas[0].NeedId, site.CurrentDatas[0].Amount));
    }

    /// <summary>
    /// The first piece of 13 is paid at once and leaves a need of 87. With the purse then set to 5
    /// the next 13 can't be met, so the site goes idle and leaves the 5 alone.
    /// </summary>
    [Fact]
    public void Wood_that_is_spent_meanwhile_pays_nothing()
    {
        StartWith();
        var site = Needing(100, held: 100);
        BeginPaying(site);
        SetWood(5);
        Until(() => site.GetState() == BUILDING_STATE.IDLE, "the site is idle");
        Assert.Equal((87, 5), (site.CurrentDatas[0].Amount, Wood));
    }

    /// <summary>
    /// The map is initialised while the payment still runs, so the party has to be released without
    /// the building being finished.
    /// </summary>
    [Fact]
    public void A_site_that_goes_with_its_map_lets_the_party_go()
    {
        StartWith();
        var site = Needing(100, held: 100);
        RunningGame.MoveTo(site.Object.Position);
        Party.Move(site);
        Until(() => site.GetState() == BUILDING_STATE.ACTION, "the party pays");
        Wait(Maps.Initialize());
        Assert.False(Party.IsMoving);
        Assert.False(Built.IsBuild(BuildingKeys.Crock));
    }

    /// <summary>
    /// The order of the two waits matters: the hearth must become the active fire while the party
    /// passes, and the walk must still go on to the lamp and build it.
    /// </summary>
    [Fact]
    public void A_fire_on_the_way_does_not_keep_the_party()
    {
        StartInWorld(static () =>
        {
            foreach (var key in (string[])[BuildingKeys.FirstLamp, BuildingKeys.Hearth, BuildingKeys.Yard, BuildingKeys.CoatStand]) UserDataManager.UserBuilding.AddBuilding(key, 0);
            foreach (var lesson in UserDataManager.UserTutorial.TutorialDatas) lesson.complete = true;
            User.GetResourceData(RESOURCE_TYPE.TREE).value = 100;
        });
        RunningGame.MoveTo(new Vector2(90, -3));
        Play(1);
        Party.Move(Maps.BaseBuildingActors.First(static site => site.Key == BuildingKeys.ButtonwoodLamp));
        Until(() => Maps.BonfireActor is { Key: BuildingKeys.Hearth, Activate: true }, "the party passes the fire");
        Until(() => Built.IsBuild(BuildingKeys.ButtonwoodLamp), "the lamp is lit");
    }

    /// <summary>
    /// The chain doesn't follow the numbers in the keys: ColdShelf (008000) comes before TipJar
    /// (006000). Granting Sawhorse removes its site and moves open, locked and hidden on by one.
    /// </summary>
    [Fact]
    public void A_chain_shows_one_locked_site_beyond_the_open_one()
    {
        StartWith(BuildingKeys.FirstLamp, BuildingKeys.Hearth, BuildingKeys.ButtonwoodLamp);
        Assert.Equal(["open", "locked", "hidden"], States(Sawhorse, CrumbPit, ColdShelf));
        Maps.GrantBuilding(Sawhorse);
        Play(0.1);
        Assert.Null(Maps.FindSite(Sawhorse));
        Assert.Equal(["open", "locked", "hidden"], States(CrumbPit, ColdShelf, TipJar));

        static string[] States(params string[] keys) => [.. keys.Select(Site).Select(site => !site.Object.IsActive ? "hidden" : site.baseActive ? "open" : "locked")];
    }

    [Fact]
    public void A_tap_on_a_lamp_lifts_its_sheet_for_good()
    {
        StartWith();
        var lamp = Site(BuildingKeys.FirstLamp);
        var covered = lamp.IncludeTiles[0];
        SetWood(500);
        RunningGame.MoveTo(lamp.Object.Position - new Vector2(0, 1));
        Until(() => lamp.BuildingUI!.WorldUI!.Object.IsActive, "the lamp shows its needs");
        Play(0.5);
        lamp.SetInteract(true);
        Assert.True(Maps.WorldMap.IsFog(covered.x, covered.y));
        Click(lamp.BuildingUI!.WorldUI!.InteractImg.Object);
        // Control has to be seen lost before its return is awaited; otherwise the second wait
        // might be judged before the show has begun.
        Until(() => !Party.Control, "the show begins");
        Until(() => Party.Control && !lamp.Object.IsActive, "the show is over");
        Assert.False(Maps.WorldMap.IsFog(covered.x, covered.y));
        Rebuild();
        Assert.False(Maps.WorldMap.IsFog(covered.x, covered.y));
        Assert.NotNull(Building(BuildingKeys.FirstLamp));
    }

    /// <summary>
    /// The effect's prefab is spoilt before ActionBuilding needs it, so the show fails on its way.
    /// Crock must join as the second hero all the same, and control must come back.
    /// </summary>
    [Fact]
    public void A_show_that_breaks_off_still_brings_the_helper_and_frees_the_player()
    {
        StartWith();
        var site = Site(BuildingKeys.Crock);
        WriteContent("Prefab/Pool/EffectPool/BuildCompleteEffect.xml", "<Nonsense/>");
        site.ActionBuilding();
        Until(() => Party.HeroUnits.Count == 2, "Crock has joined", 5);
        Assert.Contains(Logged, line => line.Contains("broke off"));
        Assert.True(Party.Control);
    }

    [Fact]
    public void With_a_beast_about_a_tap_sends_nobody()
    {
        StartWith();
        var site = Needing(10, held: 10);
        RunningGame.MoveTo(site.Object.Position - Vector2.UnitY);
        var beast = UnitActor.Spawn(TableAccess.GetTableUnitData("Unit000201")!, null, site.Object.Position, TEAM.ENEMY, 0)!;
        Play(0.2);
        site.BuildingUI!.WorldUI!.OnClick();
        Assert.False(Party.IsMoving);
        // The beast was spawned directly, so it is appended to what the spawners hold. ToList
        // takes a snapshot, so that felling can't disturb the lists while they are walked.
        foreach (var one in MapManager.Instance.ActiveMonsterSpawners.SelectMany(static spawner => spawner.ActorList).OfType<UnitActor>().Append(beast).ToList())
            one.Fell();
        Play(1.1);
        site.BuildingUI.WorldUI.OnClick();
        Assert.True(Party.IsMoving);
    }

    /// <summary>
    /// ActionBuilding runs twice for the same hearth, yet each of the three buildings may stand
    /// just once.
    /// </summary>
    [Fact]
    public void The_hearth_brings_yard_and_coat_stand_and_becomes_home()
    {
        StartWith(BuildingKeys.FirstLamp);
        var site = Site(BuildingKeys.Hearth);
        Built.AddBuilding(site.Key, 0);
        site.ActionBuilding();
        site.ActionBuilding();
        Play(2);
        Assert.All([BuildingKeys.Hearth, BuildingKeys.Yard, BuildingKeys.CoatStand], key => Assert.Single(Maps.BuildingActors, building => building.Key == key));
        Assert.True(User.trBtn && Built.IsBuild(BuildingKeys.Yard));
        Rebuild();
        Assert.Equal(BuildingKeys.Hearth, Maps.ReturnBonfireActor!.Key);
    }

    private static BaseBuildingActor Needing(int wood, int held)
    {
        var site = Site(BuildingKeys.Crock);
        site.SetData(wood);
        SetWood(held);
        return site;
    }

    /// <summary>
    /// The state is set to ACTION before the payment starts. AddResource takes the first instalment
    /// before it returns, and the others follow as frames pass.
    /// </summary>
    private static void BeginPaying(BaseBuildingActor site)
    {
        site.SetState(BUILDING_STATE.ACTION);
        site.AddResource();
    }
}
