/*
 * Plays the candle events through the screen and checks their reveal, floor rewards, hero bonus,
 * drop levels and the machine player's climb. Tests on the party candle begin with StartIn, which
 * returns the event's record, and they set LvM and LvC in its worldData to choose the floor. Win
 * plays from the event button to the result popup, and GoHome leads from that popup back to a free
 * screen. A second Win needs GoHome in between, because it begins by clicking the event button.
 */
namespace Tovrin.Tests;

public class EventCandleTests : EventTest
{
    private const string First = "EventInfo00003";

    private static bool IsPartyCandle(TableEventInfoData row) => row.EventType == EVENT_TYPE.HeroTower;

    [Fact]
    public void The_first_candle_is_revealed_at_the_fire_and_its_top_opens_the_next()
    {
        StartSample(static () =>
        {
            SampleGame.Load();
            Events.condiData.Clear();
            Events.OnStart();
            foreach (var hero in UserDataManager.UserHero.HeroDatas.Values) hero.HeroLv = 90;
        });
        Calm();
        var world = Events.eData[First].worldData!;
        world.LvM = 7;
        DoChore<EventCandleChore>();

        Assert.True(Events.IsClearCondiEvent(First) && !Events.IsAliveEvent(First) && UIPackage.Current!.FindSeasonEventBtn(First) is null);
        Assert.NotNull(UserDataManager.UserHero.FindHero("Unit000009"));
        Assert.True(ButtonOf(Logic_Event.GetEventData(EVENT_TYPE.HeroTower)!)!.IsSwitchedOn);
    }

    [Fact]
    public void A_floor_pays_once_but_again_after_a_refused_save_and_a_late_retry_leads_home()
    {
        var record = StartIn(IsPartyCandle, static () => APIManager.Instance.Nickname = "Thimble");
        var (world, row) = (record.worldData!, record.eventInfo!);
        (world.LvM, world.LvC) = (2, 2);
        // With the save refused, LvM still climbs from 2 to 3, but floor 2 is not marked as
        // received, so its reward stays open.
        Saves.Rehearse(SavePatchResultType.ApiFail);
        Win(record);
        Assert.Equal((3, false), (world.LvM, world.IsReceivedReward(2)));
        GoHome();

        Saves.Rehearse();
        // LvC goes back to 2 so that the same floor is played again, this time with a save that
        // succeeds and a reward that is paid.
        world.LvC = 2;
        var before = Bag.GetInventoryItemCount(row.eventAsset);
        Win(record);
        Assert.Equal([2], world.getRewards);
        Assert.True(Bag.GetInventoryItemCount(row.eventAsset) >= before + row.GetFloors()[2].reawrdCount[0]);

        // One second less than ten minutes is left, so GoOn leads home with a toast instead of to
        // another floor.
        Now = row.EndTime - 599;
        PressInTurn("GoOn");
        Until(static () => LiveField.IsWorld && Logic_Event.curEWorldData is null, "the party is home");
        Assert.Equal(1, TimesToasted("LocalizeSeasonEventToast000002"));
    }

    [Fact]
    public void A_favoured_hero_is_stronger_in_the_candle_and_only_there()
    {
        var record = StartIn(IsPartyCandle, static () => APIManager.Instance.Nickname = "Thimble");
        var favoured = record.eventInfo!.tblPreset.targetHeros;
        favoured.Clear();
        favoured.Add(Party.HeroUnits[0].Key);
        static Dictionary<string, float> Health() => UnitManager.Instance.HeroUnits.ToDictionary(static hero => hero.Key, static hero => (float)hero.UnitData.GetStat(UNIT_STAT.HP));
        var outside = Health();

        Win(record);
        // Win stops at the result popup, so this health is still read inside the candle. With 1000
        // outside, a favoured hero must have more than 1200 and the others at most 1200.
        Assert.All(Health(), hero => Assert.Equal(favoured.Contains(hero.Key), hero.Value > 1.2f * outside[hero.Key]));
        GoHome();
        Assert.Equal(outside, Health());
    }

    [Fact]
    public void What_its_beasts_leave_is_as_good_as_the_floor_is_high()
    {
        const string Find = "Item001030";
        var record = StartIn(IsPartyCandle, static () => APIManager.Instance.Nickname = "Thimble");
        (record.worldData!.LvM, record.worldData.LvC) = (80, 80);
        Open(record);
        PressInTurn("Enter");
        Play(2);
        PressInTurn("Start");
        Until(static () => LiveField.Kind == FIELD_TYPE.EVENT_TOWER && !Party.IsReadyDungeon, "the floor stands", 60);
        // ToList copies the bag before the drop, so that Except finds just the item that was
        // picked up.
        var had = Bag.EquipmentItemDatas.ToList();
        UtilDunmere.GetDropItem(new DropItemData(Find, 1, 1), Party.GetHeroCenterPos(), null, false);
        Play(1);
        foreach (var pickup in DropItem.All.ToArray()) pickup.GetDungeonItem();
        Assert.InRange(Assert.Single(Bag.EquipmentItemDatas.Except(had)).Level, 79, 81);
    }

    [Fact]
    public void The_machine_player_climbs_and_shops()
    {
        var record = StartIn(IsPartyCandle);
        DoChore<EventCandleChore>();
        Assert.True(record.worldData!.LvM > 2 && record.shopData.buyRewardCount.Count > 0);
    }

    private void Win(EventData record)
    {
        Open(record);
        PressInTurn("Enter");
        Play(2);
        PressInTurn("Start");
        Until(static () => Popup<UITowerResultPopupState>() is not null, "the floor is cleared", 120);
        Play(3);
    }

    private void GoHome()
    {
        PressInTurn("Done");
        Until(static () => Popup<UIEventTowerPopupState>() is not null, "the door is open again");
        Play(1);
        PressBack();
    }
}
