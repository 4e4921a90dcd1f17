/*
 * Checks that a click cuts short what the player merely watches, and that the outcome is still
 * seen. The tests bring the game to a quiet state, start a show through a manager, an actor or a
 * message, and then click in its course. EndsByClick is given a condition that tells when a show
 * is over, mostly that the party can be steered again. Where a show has several stages, a test
 * clicks by itself and checks how far each click leads.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Ui;

/// <summary>Whatever the player only watches for more than two seconds is ended by a click. Lessons have their own way.</summary>
public class ShowTests : PlayTest
{
    /// <summary>
    /// Pairs the start of each show with the condition for its end. The starts are lambdas, so the
    /// managers and buildings are looked up when a test begins the show and not when the table is
    /// built, before a game is running. They do not wait for the show, or there would be nothing
    /// left to click away.
    /// </summary>
    private static readonly Dictionary<string, (Action Begin, Func<bool> IsOver)> InTown = new()
    {
        ["a journey"] = (static () => UnitManager.Instance.CorTeleporTargetPos(Party.Object.Position + new Vector2(6, 0), null, true, null, 0.25f, 1).Forget(), static () => Party.Control),
        ["the way to another bell pull"] = (static () => UnitManager.Instance.CorTeleportAll("", MapManager.Instance.BuildingActors[0].Key).Forget(), static () => Party.Control),
        ["a change of field"] = (static () => MapManager.Instance.ChangeState(MapManager.Instance.CurrentField).Forget(), static () => !OpenPopups.Any(OpenFadeSoftPopup) && Party.Control),
        ["the box with the light"] = (SpinTreasure, static () => Eyes.Named("Spin") is null && Eyes.Named("Keep") is not null),
    };

    /// <summary>
    /// The theory gets the names and looks up the rest by them, as a plain string can be shown and
    /// told apart in a test run while a delegate can't.
    /// </summary>
    public static TheoryData<string> Names => [.. InTown.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_click_ends_it_at_once(string name)
    {
        StartCalm();
        InTown[name].Begin();
        EndsByClick(InTown[name].IsOver);
    }

    [Fact]
    public void A_click_opens_what_a_boss_leaves_and_what_is_in_it_is_seen()
    {
        StartCalm();
        UIStateManager.Send(OpenBKPopup, UIBossKillPopupParam.Create(TableAccess.RowsOf(TableAccess.GetTableBKDictionary()).First(), Party.Object.Position));
        Play(0.4);
        var chest = Popup<UIBossKillPopupState>()!.View!;
        // The first click opens the chest, the second shows what is in it. The point lies at the
        // left edge, for the click need not hit the chest.
        Hand.Click(new Vector2(8, 1000));
        Play(0.1);
        Assert.True(chest.IsClickReward);
        Hand.Click(new Vector2(8, 1000));
        Play(0.7);
        // 0.7 seconds after the second click the cells have their full size while the popup is
        // still open, so the click did not skip the sight of the reward.
        Assert.All(chest.Object.GetAllBelow<UIInventoryCell>(), static cell => Assert.Equal(Vector2.One, cell.Object.LocalScale));
        Assert.True(OpenPopups.Any(OpenBKPopup));
        Until(static () => !OpenPopups.Any(OpenBKPopup), "it has closed", 1);
    }

    [Fact]
    public void A_click_sends_a_new_button_home_and_its_flight_is_seen()
    {
        StartCalm();
        var button = UIWorldMainView.Current!.UIBottomTab.ManageRect;
        // Remembered before the show, which hangs the button under another parent; being back
        // under this one is how the landing is known.
        var home = button.Parent;
        UIStateManager.Send(OpenBtnAnimPopup, UIBtnAnimPopupParam.Create(button, ""));
        // It grows for half a second, and can't be sent back before.
        Play(0.2);
        // This click comes 0.2 seconds into the growth and must have no effect: half a second
        // later the size is still the full 2.
        Hand.Click(new Vector2(8, 1000));
        Play(0.5);
        Assert.Equal(new Vector2(2), button.Parent!.LocalScale);
        Hand.Click(new Vector2(8, 1000));
        Play(0.3);
        // On the way home the size shrinks from 2. A value between 1.1 and 1.9 after 0.3 seconds
        // shows that the button is in flight and has not jumped.
        Assert.InRange(button.Parent!.LocalScale.X, 1.1f, 1.9f);
        Until(() => button.Parent == home, "it is home", 1.5);
    }

    [Fact]
    public void Escape_asks_to_quit_also_while_nobody_steers_unless_it_ends_a_show()
    {
        StartCalm();
        // Nobody steers in either half, so the difference between the two presses comes from the
        // show alone.
        Party.Control = false;
        // The show lasts until the end of this block, and there the back key belongs to it and
        // asks nothing.
        using (Tovrin.Engine.Shows.Begin())
        {
            Play(0.4);
            PressBack();
            Assert.False(OpenPopups.Any(OpenOkCancelPopup));
        }
        PressBack();
        Assert.True(OpenPopups.Any(OpenOkCancelPopup));
    }

    [Theory]
    [InlineData(BuildingKeys.FirstLamp)]
    [InlineData("WorldBuilding001000")]
    public void A_click_ends_what_celebrates_a_building(string key)
    {
        // The town starts with nothing built, so the sites looked for are still there.
        StartSample(static () => TownExhibits.NewPlayerWith([]));
        var site = MapManager.Instance.FindSite(key)!;
        Until(() => site.Init, "the site stands");
        // The party is placed beside the site and given a second before the building begins.
        RunningGame.MoveTo(site.Object.Position + new Vector2(0, -3));
        Play(1);
        site.ActionBuilding();
        // A finished building no longer has a site, so a missing one shows that it stands.
        EndsByClick(() => Party.Control && MapManager.Instance.FindSite(key) is null);
    }

    [Fact]
    public void A_click_ends_what_celebrates_a_new_level()
    {
        StartSample(static () => TownExhibits.NewPlayerWith(["WorldBuilding001000"]));
        var producer = MapManager.Instance.BuildingActors.OfType<ResourceBuildingActor>().First();
        Until(() => producer.Init, "the producer stands");
        // With init false the new level is an event in the game and not the mere setting up of a
        // building that already has it.
        producer.Levelup(producer.tableBuildingUpgradeData!, init: false);
        EndsByClick(() => Party.Control);
    }

    [Fact]
    public void The_Hearth_brings_its_neighbours_one_after_the_other_and_is_talked_about_when_all_is_seen()
    {
        StartSample(static () =>
        {
            TownExhibits.NewPlayerWith([BuildingKeys.Crock]);
            // The lesson is marked as not yet done; otherwise it would not play after the
            // building.
            UserDataManager.UserTutorial.TutorialDatas.Find(static lesson => lesson.StartsAt(TUTORIAL_CONDITION.TRAIN_BTN_FOCUS))!.complete = false;
        });
        var map = MapManager.Instance;
        var site = map.FindSite(BuildingKeys.Hearth)!;
        Until(() => site.Init, "the site stands");
        site.ActionBuilding();
        Play(0.1);
        // Both neighbours count as built in the player's data at once, while their sites are still
        // to be seen. The data must not wait for the show.
        Assert.True(UserDataManager.UserBuilding.IsBuild(BuildingKeys.CoatStand) && UserDataManager.UserBuilding.IsBuild(BuildingKeys.Yard));
        Assert.Equal((false, false, false), Seen());
        // 0.7 seconds after the start the CoatStand has risen, but the Yard and the lesson have
        // not begun.
        Play(0.6);
        Assert.Equal((true, false, false), Seen());
        Until(() => Seen() == (true, true, true), "the Yard has risen and is explained", 3);

        // A ribbon, the town's sign and then the first words: none lies on another.
        HashSet<string> said = [];
        // Goes on frame by frame for at most 600 frames, ten seconds, so that an overlap of a
        // single frame is caught too.
        for (var steps = 0; steps < 600 && Popup<UIDialogPopupState>() is null; steps++)
        {
            Play(1 / 60d);
            string[] now = [.. Scene.Roots.SelectMany(static root => root.GetAllBelow<UIToastPopup>(alsoInactive: false)).Select(static toast => toast.Object.GetBelow<Label>()!.Text)];
            // A dialog counts as one more thing on the screen, so a toast may not overlap the
            // first words either.
            Assert.True(now.Length + (Popup<UIDialogPopupState>() is null ? 0 : 1) <= 1, string.Join(" and ", now));
            said.UnionWith(now);
        }
        Assert.NotNull(Popup<UIDialogPopupState>());
        // The set holds each text once however many frames it stayed, so two means the ribbon and
        // the sign.
        Assert.Equal(2, said.Count);

        (bool CoatStand, bool Yard, bool Lesson) Seen() =>
            (map.FindSite(BuildingKeys.CoatStand) is null, map.FindSite(BuildingKeys.Yard) is null, UserDataManager.UserTutorial.IsPlaying());
    }

    private static void StartCalm()
    {
        StartSample(static () => SampleGame.Load());
        // Fifteen seconds let what the start brings with it come up, and then it is all cleared
        // away, so a later click meets the show under test and nothing else.
        Play(15);
        UIStateManager.Send(RemoveAllPopup);
        Play(1);
    }

    private static void SpinTreasure()
    {
        UIStateManager.Send(OpenTreasureRoulettePopup);
        // The popup gets time to open before its button is looked for and pressed.
        Play(0.6);
        Eyes.Named("Spin")!.Click();
    }
}
