namespace Tovrin.Tests.Map;

public sealed class RoomTests : TravelTest
{
    [Fact]
    public void The_party_sails_to_the_Long_Hall_beats_the_Count_and_comes_home()
    {
        StartTraveller();
        UserDataManager.UserTutorial.TutorialDatas.Find(lesson => lesson.StartsAt(TUTORIAL_CONDITION.NEW_WORLD))!.complete = false;
        Visit(Building(BuildingKeys.Ship)!);
        Assert.True(Chart!.RegionObj.IsActive && UserDataManager.UserTutorial.IsPlaying());
        Until(() =>
        {
            Hand.Click(Canvas.FullSize / 2);
            Play(0.5);
            return !UserDataManager.UserTutorial.IsPlaying();
        }, "the ship's lesson is over");
        Play(1);
        Click(Chart.WorldImg.Object);
        ClickWorld(901);
        AssertToast("LocalizeUIWorldMap000003");
        ClickWorld(1);
        Assert.False(Maps.mapChange);
        ClickWorld(LongHall);
        Click(Door!.EnterBtn);
        ArriveIn(LongHall);
        Assert.True(Screen.IsEmptyPopup());
        Assert.Equal(("WorldBuilding000006", "Quest900000"), (Maps.ReturnBonfireActor!.Key, UserDataManager.UserQuest.CurrentQuest!.key));

        Clear(index: 1);
        RunningGame.MoveTo(new Vector2(238, 15));
        Until(() => Maps.BossMonster is not null, "the Count is up");
        OpenChart();
        Assert.Single(Chart!.Icons, icon => icon.MapIconType == MAP_ICON_TYPE.BOSS);
        Assert.Equal([0.5f, 1, 1], Chart.Icons.Where(icon => icon.MapIconType == MAP_ICON_TYPE.M_BOSS).Select(icon => icon.IconImg.Tint.R));
        PressBack();

        Clear(index: 4);
        Visit(Maps.RedPortal[1]!);
        Confirm();
        Assert.Equal(1, User.InfinityLv[CC_TYPE.NONE]);
        Click(Door.InventoryCelll.Object);
        Assert.True(User.CheckInfinityReward(CC_TYPE.NONE, 0));
        Until(() =>
        {
            PressBack();
            return Door is null;
        }, "the reward and the room's door are closed");

        // The player counts as home by now, and the map can't be closed.
        PressBack();
        ClickWorld(1);
        ArriveIn(1);
        Assert.Null(Chart);
        Assert.DoesNotContain(Logged, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void A_map_that_is_locked_at_home_closes_on_the_grounds()
    {
        StartTraveller();
        UIStateManager.Send(EventMessageKeys.OpenWorldMapPopup, UIWorldMapPopupParam.Create(false, 1, false, forceCloseLock: true));
        Play(0.3);
        ClickWorld(1);
        Assert.Null(Chart);
        Assert.False(Maps.mapChange);
    }

    [Fact]
    public void Another_level_begins_anew_after_a_question()
    {
        StartSample(TravelExhibits.InHall);
        User.InfinityLv[CC_TYPE.NONE] = 1;
        Built.CompleteSpawner(1, WORLD_TYPE.INFINITY);
        OpenChart();
        Click(Chart!.WorldImg.Object);
        ClickWorld(LongHall);
        Click(Door!.EnterBtn);
        Assert.False(Maps.mapChange);

        Click(Door.RightBtn);
        Click(Door.EnterBtn);
        Confirm();
        ArriveIn(LongHall);
        Assert.Equal(1, User.CurInfLv);
        Assert.False(Built.CheckSpawnerComplete(1));
    }

    [Fact]
    public void The_door_opens_at_the_level_that_waits()
    {
        StartTraveller();
        (int? Cleared, int[] Taken, int Level, bool Right, bool Reward)[] cases =
            [(null, [], 0, false, false), (0, [], 0, false, false), (3, [0, 1], 2, true, true), (3, [2], 3, false, false), (25, [], 19, false, true)];
        foreach (var (cleared, taken, level, right, reward) in cases)
        {
            if (cleared is { } count) User.InfinityLv[CC_TYPE.NONE] = count;
            User.InfReward[CC_TYPE.NONE] = [.. taken];
            UIStateManager.Send(EventMessageKeys.OpenRegionPopup, UIRegionPopupParam.Create(LongHall));
            Assert.Equal((level, level > 0, right, reward), (Door!.curLv, Door.LeftBtn.IsActive, Door.RightBtn.IsActive, Door.NoteObj.IsActive));
            PressBack();
        }
    }

    private static void Clear(int index)
    {
        var spawner = Maps.ActorSpawners.OfType<MonsterSpawner>().Single(spawner => spawner.index == index);
        UserDataManager.UserHero.InstantInVincibilityOn();
        RunningGame.MoveTo(spawner.Object.Position);
        Play(1);
        spawner.OnKill();
        Until(() => Built.CheckSpawnerComplete(index), $"spawner {index} is cleared");
        foreach (var other in Maps.ActiveMonsterSpawners.OfType<MonsterSpawner>().Where(other => other.index == 0).ToArray()) other.OnKill();
        Play(4);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
    }
}
