/*
 * Plays through camps and defeats in the running field. The constructor brings the party afield, a
 * test sends a message or fells the heroes, and Play or Until lets game time pass until the next
 * step can be seen. The camp tests follow the day's time, the camera, the controls and what may
 * interrupt a camp. The defeat tests follow the way from the fall over the offered revival to the
 * defeat and back to the player's control.
 */
namespace Tovrin.Tests.World;

public class CampAndDefeatTests : FieldTest
{
    public CampAndDefeatTests() => GoAfield();

    /// <summary>
    /// Null while no revival is on offer, so tests can wait for it to appear.
    /// </summary>
    private static UIResurrectionPopupView? Offer => Popup<UIResurrectionPopupState>()?.View;

    private static void FellAll()
    {
        // Goes over a copy, so that a fall may change the party's list meanwhile.
        foreach (var hero in Party.HeroUnits.ToArray()) hero.Fell();
    }

    [Theory]
    [InlineData(59, false)]
    [InlineData(62, true)]
    public void A_camp_uses_up_the_days_time_and_has_a_result_when_it_lasted_over_a_minute(int seconds, bool hasResult)
    {
        UserDataManager.UserHero.InstantInVincibilityOn();
        var left = User.rCTime;
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
        Play(seconds);
        // One second more is allowed for the frames around the camp itself.
        Assert.InRange(left - User.rCTime, seconds, seconds + 1);
        Click(Eyes.Named("Exit")!.Object);
        Until(() => !Party.IsCamp, "the camp is struck", 2);
        Assert.Equal(hasResult, Screen.IsOpen(EventMessageKeys.OpenResultPopup));
        // Leaving has to give back both the usual camera size and the joystick.
        Assert.Equal((CameraManager.DEFAULT_CAMERA, true), (CameraManager.Instance.GetCameraSize(), Party.Joystick.IsActive));
    }

    [Fact]
    public void A_click_on_the_ground_during_a_camp_leaves_the_arrow_keys_to_the_party()
    {
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
        Play(2);
        // The click lands on the bare ground and must not take the keys away from the party for
        // good.
        Hand.Click(Canvas.FullSize / 2);
        Play(0.5);
        Click(Eyes.Named("Exit")!.Object);
        Until(() => !Party.IsCamp, "the camp is struck", 2);
        Hand.Hold(Key.Left);
        Until(() => Party.Joystick.isPointDown, "the party walks", 1);
        // Lifted again, so that the key doesn't stay held after the test.
        Hand.Lift(Key.Left);
    }

    [Fact]
    public void Nobody_stands_in_the_fire_or_on_the_tent()
    {
        // Without beasts nobody has a reason to leave his place, so the distances below come from
        // the camp alone.
        foreach (var spawner in Maps.ActiveMonsterSpawners.ToArray()) spawner.Object.SetActive(false);
        var (fire, tent) = (Party.Object.Position, Party.Object.Position + new Vector2(-1.9f, 1));
        // The two heroes start on the very spots that the camp is going to take.
        Party.HeroUnits[0].WarpPosition(fire);
        Party.HeroUnits[1].WarpPosition(tent);
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
        Play(5);
        Assert.All(Party.HeroUnits, hero => Assert.True(Vector2.Distance(hero.Object.Position, fire) > 1 && Vector2.Distance(hero.Object.Position, tent) > 1.2f));
    }

    [Fact]
    public void A_camp_ends_by_itself_when_the_time_is_up()
    {
        User.rCTime = 3;
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
        Until(() => !Party.IsCamp, "the camp is struck", 5);
        Assert.Equal(0, User.rCTime);
    }

    /// <summary>The doorstep, the map and the bag have ways into a run, and all three open during a camp.</summary>
    [Theory]
    [InlineData(FIELD_TYPE.TOWER)]
    [InlineData(FIELD_TYPE.STORY)]
    public void A_run_that_begins_during_a_camp_ends_it_first_and_its_minutes_count(FIELD_TYPE mode)
    {
        UserDataManager.UserHero.InstantInVincibilityOn();
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
        Play(125);
        // A story run starts through its own sub state, a tower through DungeonManager. Neither is
        // awaited here; the Until below waits for the loading.
        if (mode == FIELD_TYPE.STORY) StorySubState.Begin(TableAccess.GetTableStoryDungeonDictionary()!.Values.First());
        else DungeonManager.Instance.ReadyDungeonSystem(mode, Towers.NextFloor(UNIT_ATTRIBUTE.NONE), true, -1).Forget();
        Until(() => Maps.CurrentField == mode && DungeonManager.Instance.isCompleteLoading, "the run is on", 15);
        // The camp lasted over two minutes and would show a result if left by the button, but here
        // it would lie over the run.
        Assert.False(Screen.IsOpen(EventMessageKeys.OpenResultPopup));
        Assert.Equal((false, true), (Party.IsCamp, Party.Joystick.IsActive));
        var left = User.rCTime;
        Play(2);
        // The day's time stands still during the run, which proves that the camp has stopped using
        // it up.
        Assert.Equal(left, User.rCTime);
        // 125 seconds count as 2 whole minutes.
        Assert.Equal(2, UserDataManager.UserQuest.DailyQuest.Single(static quest => quest.TableInstantQuest!.questType == INSTANT_QUEST.CAMP_TIME).value);
    }

    [Fact]
    public void What_has_to_wait_for_the_camp_says_so()
    {
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
        Play(2);
        var view = UIManager.Instance.MainView;
        foreach (var press in new Action[] { view.UIMainQuest.OnClickHint, view.UIResource.UIPackage.OnClickShop, view.UIResource.UIPackage.OnClickNewbieShop, view.UIRightTab.OnClickGuideQuest })
        {
            var before = Logged.Count(static line => line.Contains("Toast: "));
            press();
            Assert.EndsWith(UtilDunmere.Localize("LocalizeHudCamping"), Logged.Last(static line => line.Contains("Toast: ")));
            // The text is the same for each press, so the last line alone could stem from the one
            // before; the count shows that this press spoke too.
            Assert.True(Logged.Count(static line => line.Contains("Toast: ")) > before);
            Play(3);
        }
    }

    [Fact]
    public void The_way_to_the_rooms_locks_no_camping_party_into_the_map()
    {
        UserDataManager.UserMainWorldBuilding.AddBuilding(BuildingKeys.Ship, 0);
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
        Play(2);
        Assert.True(ItemRoutes.Follow("INFINITY_BOSS_NONE"));
        Play(0.5);
        PressBack();
        // One step back has to lead out: a map still open here would hold the party while it
        // camps.
        Assert.False(Screen.IsOpen(EventMessageKeys.OpenWorldMapPopup));
    }

    /// <summary>
    /// The leader comes first, then the other hero, then the party as a whole, and the fourth look
    /// starts over.
    /// </summary>
    [Theory]
    [InlineData(0, "0 1 party 0")]
    [InlineData(1, "1 0 party 1")]
    public void The_camps_camera_goes_from_the_leader_round_the_heroes_and_back_to_the_party(int leader, string looks)
    {
        UnitManager.Instance.LeaderHero = Party.HeroUnits[leader];
        Assert.Equal(looks, string.Join(' ', Enumerable.Range(0, 4).Select(_ =>
        {
            Party.SetFollowTargetIdx();
            // FindIndex gives -1 when the camera follows no hero, and that is read as the party.
            return Party.HeroUnits.FindIndex(hero => hero.Object == Party.GetFollowTargetTr()) is >= 0 and var index ? $"{index}" : "party";
        })));
    }

    [Fact]
    public void A_party_that_declines_the_revival_sees_its_defeat_through_wakes_at_the_fire_and_is_comforted()
    {
        FellAll();
        Until(() => Offer is not null, "a revival is offered", 5);
        PressBack();
        Until(() => Popup<UIDefeatPopupState>() is not null, "the defeat shows", 1);
        PressBack();
        // A press of back right after the defeat appears is ignored; two seconds later the same
        // press closes it.
        Assert.NotNull(Popup<UIDefeatPopupState>());
        Play(2);
        PressBack();
        Assert.Null(Popup<UIDefeatPopupState>());

        Until(() => Party.Control && !Party.IsDefeating, "the player steers again", 10);
        Assert.Equal(2, Party.GetHeroCount());
        // The party wakes at the fire, so the camera has to be near it and not where the heroes
        // fell.
        Assert.InRange(Vector2.Distance(Camera, Fire), 0, 3);
        Assert.NotNull(UserDataManager.UserHero.FindHero("Unit000017"));
        Assert.False(User.recodingData.CheckLTV_Get_IVY());
    }

    /// <summary>Now and then he strikes at a beast that comes by, and each time he comes back.</summary>
    [Fact]
    public void A_party_that_is_left_alone_at_the_fire_stays_there()
    {
        RunningGame.MoveTo(Fire);
        var farthest = 0f;
        for (var beast = 0; beast < 8; beast++)
        {
            // Eight beasts, each 45 degrees further on and 5 away, so the party is tempted once
            // from all round.
            var (spawner, side) = (Maps.ActiveMonsterSpawners.OfType<MonsterSpawner>().First(), new Vector2(5, 0).Turned(beast * 45));
            spawner.SpawnUnit(TableAccess.GetTableUnitData("Unit000201")!, 0)!.WarpPosition(Fire + side);
            Play(10);
            // Keeps the worst distance of the eight rounds, measured after he has had ten seconds
            // to return.
            farthest = MathF.Max(farthest, Vector2.Distance(Party.Object.Position, Fire));
        }
        Assert.InRange(farthest, 0, 1);
    }

    /// <summary>
    /// A revival costs 50 gems. With 50 none are left, one revival is counted and both heroes
    /// stand; with 49 the gems stay and nobody rises.
    /// </summary>
    [Theory]
    [InlineData(50, true)]
    [InlineData(49, false)]
    public void Gems_revive_the_party_where_it_fell_and_without_enough_the_countdown_runs_out(int gems, bool revived)
    {
        User.GetResourceData(RESOURCE_TYPE.DIA).value = gems;
        // Whoever lacks gems is asked to the shop, once there is one.
        User.Level = UtilDunmere.DefineInt("Define_UNLOCK_SHOP");
        FellAll();
        Until(() => Offer is not null, "a revival is offered", 5);
        Offer!.OnClickDia();
        // Turns down the way to the shop, after which only the countdown can decide.
        if (!revived) PressInTurn("CancelBtn");
        // Eleven seconds cover the whole countdown of the offer.
        Until(() => Party.Control || Popup<UIDefeatPopupState>() is not null, "it is decided", 11);
        Assert.Equal(revived ? (0, 1, 2) : (gems, 0, 0), (User.GetResource(RESOURCE_TYPE.DIA), UserDataManager.UserHero.RsrtCnt, Party.GetHeroCount()));
    }

    [Fact]
    public void An_offer_that_is_closed_while_its_advertisement_runs_answers_only_once()
    {
        // Collects the answers in order, so that a second one would show up as a longer list.
        var answers = new List<bool>();
        UserDataManager.UserHero.InstantInVincibilityOn();
        UserDataManager.UserShop.watchAD = true;
        UIStateManager.Send(EventMessageKeys.OpenResurrectionPopup, UIResurrectionPopupParam.Create(FIELD_TYPE.NORMAL, answers.Add));
        var offer = Offer!;
        offer.OnClickAD();
        // Closed while the advertisement is on its way: this gives the answer false, and the
        // advertisement's end must neither add another nor count as a revival.
        offer.OnCloseClick();
        Until(() => Popup<UIAnnouncementPopupState>() is not null, "the advertisement runs", 2);
        Play(20);
        PressBack();
        Play(2);
        Assert.Equal([false], answers);
        Assert.Equal(0, UserDataManager.UserHero.AdRsrtCnt);
    }

    [Fact]
    public void A_defeat_that_ends_by_an_error_gives_the_game_back()
    {
        // Lets the error be counted instead of failing the test at once.
        Faults.Strict = false;
        // With so many revivals behind it the party gets no new offer, and the defeat goes
        // straight on to its popup.
        UserDataManager.UserHero.RsrtCnt = 99;
        UIStateManager.Instance.AddSubStateImmediately<Stumbler>();
        Party.DefeatStart();
        Play(1);
        Assert.Equal((1, true, false), (Faults.Count, Party.Control, Party.IsDefeating));
    }

    /// <summary>
    /// Throws when the defeat popup is asked for, which breaks off the defeat in the middle.
    /// </summary>
    private sealed class Stumbler : BaseUISubState
    {
        public override void OnEvent(EventMessage msg)
        {
            if (msg.Msg == EventMessageKeys.OpenDefeatPopup) throw new InvalidOperationException("Mind the step");
        }
    }
}
