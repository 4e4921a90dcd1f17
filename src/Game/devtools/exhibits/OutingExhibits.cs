/*
 * Stages the outings at their popups, in the fight and at the result. Load prepares a save in
 * which Outfit has opened the modes and filled their parties, and RunningGame.Start runs it.
 * ChooseParty then opens the party popup, while Fight goes through Enter straight into the mode.
 * Enter picks the mode's usual row unless it is given one. The event exhibits use JoinCandle
 * instead, which also returns the event record they need.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>The ranked outings, Late Checkout and Straw Latch, played by a party of the first week.</summary>
internal static class OutingExhibits
{
    [Exhibit]
    private static Task KeyholeParty() => ChooseParty(FIELD_TYPE.DIMENSION);

    [Exhibit]
    private static Task KeyholeRoom() => Fight(FIELD_TYPE.DIMENSION, 3);

    [Exhibit]
    private static async Task KeyholeChances()
    {
        await RunningGame.Start(Load);
        await Delay.Seconds(4);
        UIStateManager.Send(OpenDimensionPopup);
        await Delay.Seconds(1);
        UIManager.Instance.PopupCanvas.GetBelow<UIDimensionPopupView>()!.OnClickProbability();
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task KeyholeGate()
    {
        // The building joins the save before the game starts, so that its actor can be found on
        // the map afterwards.
        await RunningGame.Start(static () =>
        {
            Load();
            UserDataManager.UserBuilding.AddBuilding(BuildingKeys.Keyhole, 0);
        });
        // The party stops beside the gate, 1 and -2 units from its position, and not on top of it.
        RunningGame.MoveTo(MapManager.Instance.BuildingActors.Find(static building => building.Key == BuildingKeys.Keyhole)!.Object.Position + new Vector2(1, -2));
        await Delay.Seconds(4);
    }

    [Exhibit]
    private static Task FullHouseParty() => ChooseParty(FIELD_TYPE.DEFENCE);

    [Exhibit]
    private static async Task FullHouseEndless()
    {
        await RunningGame.Start(Load);
        await Delay.Seconds(4);
        UIStateManager.Send(OpenDefencePopup);
        await Delay.Seconds(1);
        ((UIDefencePopupView)UIStateManager.Instance.GetCurState()!.FindSubPopup(typeof(UIDefencePopupState))!.OwnerView!).OnClickMode(1);
    }

    [Exhibit]
    private static Task FullHouseWaves() => Fight(FIELD_TYPE.DEFENCE, 3);

    [Exhibit]
    private static async Task FullHousePick()
    {
        await Fight(FIELD_TYPE.DEFENCE, 3);
        var run = DungeonManager.DefenceSystem!;
        // The hero has to be in the fight before CheckPassive is called for the same key.
        HeroManager.Instance.InstantAddHero(UserHero.FirstHero, 30, FIELD_TYPE.DEFENCE);
        run.CheckPassive(UserHero.FirstHero, true);
        run.AddRerollCnt(2);
        // The experience is given last, after the hero and the two rerolls, so that the pick it
        // brings finds both in place. Where NeededExp is null, 0 is added.
        run.AddExp(run.NeededExp ?? 0);
    }

    [Exhibit]
    private static async Task FullHouseEndlessOver()
    {
        await RunningGame.Start(Load);
        // The endless stage is passed in, so Enter doesn't fall back to FullHouse.Stage.
        await Enter(FIELD_TYPE.DEFENCE, FullHouse.EndlessStage);
        // Losing only counts as a scene once play has begun, so the exhibit waits for control and
        // then three more seconds.
        await Delay.Until(static () => HeroManager.Instance.Control);
        await Delay.Seconds(3);
        GameStateManager.Send(EventMessageKeys.END_DUNGEON, false, ParameterValue.LOSE);
        await Delay.Seconds(3);
    }

    [Exhibit]
    private static Task ClosingTimeParty() => ChooseParty(FIELD_TYPE.RAID);

    [Exhibit]
    private static Task ClosingTimeFight() => Fight(FIELD_TYPE.RAID, 14);

    [Exhibit]
    private static async Task ClosingTimeStrikes()
    {
        await Fight(FIELD_TYPE.RAID, 0);
        // The party can't be allowed to fall before the last phase. The first two entries of
        // phTime are then cut to 1 on UserRaid.Row, the row Enter starts the raid from, so that
        // the phase comes soon.
        UserDataManager.UserHero.InstantInVincibilityOn();
        (UserRaid.Row.phTime[0], UserRaid.Row.phTime[1]) = (1, 1);
        await Delay.Until(static () => DungeonManager.RaidSystem!.LastPhase);
    }

    [Exhibit]
    private static async Task ClosingTimeHelp()
    {
        await RunningGame.Start(Load);
        await Delay.Seconds(4);
        UIStateManager.Send(OpenRaidPopup);
    }

    [Exhibit]
    private static Task LateCheckoutFight() => Fight(FIELD_TYPE.BOSSHUNT, 6);

    /// <summary>
    /// DPS has no case of its own in Enter and takes the default, the tower row of
    /// DPSSystem.TowerKey. Any other mode without a case would land there too.
    /// </summary>
    [Exhibit]
    private static Task StrawLatchFight() => Fight(FIELD_TYPE.DPS, 6);

    [Exhibit]
    private static async Task StrawLatchResult()
    {
        await Fight(FIELD_TYPE.DPS, 6);
        // The timer is completed by hand, which brings the result after six seconds of fighting
        // instead of the full time.
        DungeonManager.CurrentSystem!.CompleteTimer();
        await Delay.Seconds(3);
    }

    [Exhibit]
    private static async Task StrawLatchMeter()
    {
        await StrawLatchResult();
        DPS.OnOpenPopDPS();
    }

    /// <summary>
    /// JoinCandle is awaited inside the argument, so the game is running before the message goes
    /// out.
    /// </summary>
    [Exhibit]
    private static async Task PartyCandleParty() =>
        UIStateManager.Send(OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.EVENT_TOWER, UNIT_ATTRIBUTE.NONE, await JoinCandle()));

    [Exhibit]
    private static async Task PartyCandleRanking()
    {
        var record = await JoinCandle();
        UIStateManager.Send(OpenDimensionRankPopup,
            UIDimensionRankPopupParam.Create(FIELD_TYPE.EVENT_TOWER, record.ERank, APIManager.Instance.RankingView!, null, record.eventKey!));
    }

    [Exhibit]
    private static async Task PartyCandleResult()
    {
        await (await JoinCandle()).worldData!.OnEnterTower(0, true);
        // How long the floor takes isn't fixed, so the wait is for the result popup itself and not
        // for a number of seconds.
        await Delay.Until(static () => UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(UITowerResultPopupState)) is not null);
        await Delay.Seconds(2);
    }

    /// <summary>
    /// The samples have to be loaded first, because Outfit works on the heroes they contain.
    /// </summary>
    internal static void Load()
    {
        RankingSamples.Load(SampleContent.Usual);
        Outfit(level: 37);
    }

    /// <summary>The game that is loaded gets all outings, their tickets, and heroes of this level in every party.</summary>
    internal static void Outfit(int level)
    {
        var (user, heroes, raid) = (UserDataManager.User, UserDataManager.UserHero, UserDataManager.UserRaid);
        user.tBtn = user.atBtn = user.dBtn = user.dfBtn = user.rdBtn = user.bhBtn = true;
        foreach (var hero in heroes.HeroDatas.Values) hero.HeroLv = level;
        var seats = heroes.GetHeroMaxCount();
        // False sorts before true, so heroes with an index of 0 or more come first, and the rest
        // only fill up. The position gives seat and page: with 5 seats, position 7 is seat 2 on
        // page 1. Fewer heroes than places leave the last pages short.
        foreach (var (index, hero) in heroes.HeroDatas.Values.OrderBy(static hero => hero.Index < 0).Take(UserRaid.Pages * seats).Index())
        {
            raid.AddHero(hero.HeroKey, index % seats, index / seats);
            // Only the first page's heroes go on to the other parties; later ones serve in the
            // raid alone.
            if (index >= seats) continue;
            // Writing by key replaces an earlier entry, so outfitting the same game again doesn't
            // throw here.
            heroes.dimensionHeroes[hero.HeroKey] = new UserHeroData(hero.HeroKey, level, 0, index, false);
            heroes.dpsHeroes[hero.HeroKey] = index;
            foreach (var kind in Enum.GetValues<BOSSHUNT_ATTRIBUTE>()) heroes.AddBossHuntHero(kind, hero.HeroKey, level, index);
            // This party has its own number of seats, so with fewer than the usual count the later
            // heroes stay out.
            if (index < FullHouse.Seats) heroes.defenceHeroes[hero.HeroKey] = index;
        }
    }

    /// <summary>Without the door and its ticket.</summary>
    internal static Task Enter(FIELD_TYPE mode, ITableData? row = null) => DungeonManager.Instance.ReadyDungeonSystem(mode, row ?? mode switch
    {
        FIELD_TYPE.DIMENSION => Keyholes.NextRow,
        FIELD_TYPE.DEFENCE => FullHouse.Stage,
        FIELD_TYPE.RAID => UserRaid.Row,
        FIELD_TYPE.BOSSHUNT => BossHunt.Of(BOSSHUNT_ATTRIBUTE.NONE).Row,
        _ => (ITableData?)TableAccess.GetTableTowerData(DPSSystem.TowerKey),
    }, true, -1);

    private static async Task<EventData> JoinCandle()
    {
        // Filled by the delegate below, which has to run before Start completes. That is why the
        // lambda captures and isn't static.
        EventData record = null!;
        await RunningGame.Start(() =>
        {
            Load();
            record = EventSamples.Join(static row => row.EventType == EVENT_TYPE.HeroTower);
        });
        await Delay.Seconds(4);
        return record;
    }

    private static async Task ChooseParty(FIELD_TYPE mode)
    {
        await RunningGame.Start(Load);
        await Delay.Seconds(4);
        UIStateManager.Send(OpenBonfirePopup, UIBonfirePopupParam.Create(mode, UNIT_ATTRIBUTE.NONE));
    }

    private static async Task Fight(FIELD_TYPE mode, float seconds)
    {
        await RunningGame.Start(Load);
        await Enter(mode);
        await Delay.Seconds(seconds);
    }
}
