/*
 * Plays the Cupboards, the Tall Candle and the Honesty Box from prepared saves. Choose and
 * ChooseParty stop at the popups, while Fight enters a cupboard directly through DungeonManager,
 * without the popup. Exhibits of later moments build on Fight: BeatAll fells the monsters of the
 * current map, and ClearRooms repeats that room by room. Load and Sample only prepare the save, so
 * they belong in or before the delegate given to RunningGame.Start.
 */
namespace Tovrin;

/// <summary>The Cupboards and the Tall Candle, played by the sample party.</summary>
internal static class ModeExhibits
{
    [Exhibit]
    private static Task CupboardChosen() => Choose("Item000002");

    [Exhibit]
    private static Task CupboardTooHigh() => Choose("Item000005");

    [Exhibit]
    private static Task CupboardBroom() => Fight(0, 5);

    [Exhibit]
    private static Task CupboardChina() => Fight(1, 3);

    [Exhibit]
    private static Task CupboardLinen() => Fight(2, 6);

    [Exhibit]
    private static Task CupboardJam() => Fight(3, 0);

    [Exhibit]
    private static Task CupboardBoot() => Fight(4, 2);

    /// <summary>A Cold Snap was just used; the other finds wait in the bar.</summary>
    [Exhibit]
    private static async Task CupboardFinds()
    {
        await Fight(5, 0);
        UserDataManager.UserHero.AutoPlayType = 1;
        await Delay.Seconds(1.5);
        // Item005001 is given twice, and the bar's first slot is clicked only once all four finds
        // are in the inventory. The wait after the click is short so that the use is still fresh
        // on the screen.
        foreach (var find in new[] { "Item005001", "Item005000", "Item005001", "Item005002" }) UserDataManager.UserInventory.AddInventoryItem(find, 0, 1, RSN_KEY.DROP);
        UIWorldMainView.Current!.UIGlobalSkill.SkillItems[0].OnClickItem();
        await Delay.Seconds(0.3);
    }

    [Exhibit]
    private static async Task CupboardKeeper()
    {
        await Fight(5, 0);
        // Clearing EndDist rooms leads up to the last one without beating it. If EndDist were 3,
        // three rooms would be cleared here and four in CupboardWon.
        await ClearRooms(DungeonManager.EndDist);
        await Delay.Seconds(2);
    }

    [Exhibit]
    private static async Task CupboardNextDoor()
    {
        await Fight(0, 3);
        UserDataManager.UserInventory.AddInventoryItem("Item005002", 0, 1, RSN_KEY.DROP);
        // Nothing is awaited after the monsters fall, so the exhibit ends just as the way onward
        // begins to open.
        BeatAll();
    }

    [Exhibit]
    private static async Task CupboardPaused()
    {
        await Fight(3, 4);
        UIStateManager.PauseGame();
    }

    [Exhibit]
    private static async Task CupboardWon()
    {
        await Fight(1, 0);
        await ClearRooms(DungeonManager.EndDist + 1);
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task CupboardLost()
    {
        await Fight(1, 0);
        // The loss is announced by message, so nobody has to wait for the party to fall.
        GameStateManager.Send(EventMessageKeys.END_DUNGEON, false, ParameterValue.LOSE);
        await Delay.Seconds(1.5);
    }

    [Exhibit]
    private static Task TowerParty() => ChooseParty(FIELD_TYPE.TOWER);

    [Exhibit]
    private static async Task TowerFloor()
    {
        await ChooseParty(FIELD_TYPE.TOWER);
        // ChooseParty comes first because its automatic choice fills the party; the floor is then
        // entered directly, not through the popup's button.
        await DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.TOWER, Towers.NextFloor(UNIT_ATTRIBUTE.NONE), true, -1);
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task HonestyBox()
    {
        await ChooseParty(FIELD_TYPE.GOLD);
        await DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.GOLD, TableAccess.GetTableDungeonData(GoldSystem.DungeonKey), true, -1);
        await Delay.Seconds(9);
    }

    /// <summary>The sample player, whose party walks by itself and who needs no lessons.</summary>
    internal static void Load()
    {
        // The sample is loaded before the values below are written over it. Automatic play is set
        // to last until 1800 seconds from now, longer than these exhibits' fixed waits.
        HeroSamples.Load(SampleContent.Usual);
        (UserDataManager.UserHero.AutoTime, UserDataManager.UserHero.AutoPlayType) = (APIManager.GetNowUnixTime() + 1800, 2);
        foreach (var building in (string[])[BuildingKeys.FirstLamp, BuildingKeys.Hearth, BuildingKeys.Cupboard]) UserDataManager.UserBuilding.AddBuilding(building, 0);
    }

    /// <summary>For the popups: a newcomer, or one who is some way up.</summary>
    internal static void Sample(SampleContent content)
    {
        // The newcomer returns early and so gets neither the buildings nor the automatic play that
        // Load adds.
        if (content == SampleContent.Empty)
        {
            HeroSamples.Load(content);
            UserDataManager.User.tBtn = true;
            return;
        }
        Load();
        // Only Longest turns atBtn on; other contents that reach this line set it to false.
        // ChooseParty asks for Longest.
        var user = UserDataManager.User;
        (user.TwLv, user.dTwLv, user.gLv, user.gMaxLv, user.atBtn) = (14, 3, 3, 4, content == SampleContent.Longest);
        UserDataManager.UserInventory.AddInventoryItem(GoldSystem.Ticket, 0, 1, null, show: false);
    }

    /// <summary>
    /// Needs a map that is already loaded. Monsters already dead are passed over, so a second call
    /// in the same room does no harm.
    /// </summary>
    internal static void BeatAll()
    {
        // Each actor list is copied before it is walked, so a falling monster may leave the list
        // without breaking the loop.
        foreach (var spawner in DungeonManager.Instance.CurrentMapData!.Spawners.OfType<MonsterSpawner>())
            foreach (var monster in spawner.ActorList.ToArray().Where(static monster => !monster.IsDead())) monster.Fell();
    }

    private static async Task Choose(string key)
    {
        await RunningGame.Start(Load);
        await Delay.Seconds(4);
        UIStateManager.Send(EventMessageKeys.OpenDungeonPopup);
        // The item is chosen in the popup that the message before has just asked for, so the two
        // can't change places.
        UIStateManager.Send(EventMessageKeys.Click_Map_Item, key);
    }

    private static async Task ChooseParty(FIELD_TYPE mode)
    {
        await RunningGame.Start(static () => Sample(SampleContent.Longest));
        await Delay.Seconds(4);
        UIStateManager.Send(EventMessageKeys.OpenBonfirePopup, UIBonfirePopupParam.Create(mode, UNIT_ATTRIBUTE.NONE));
        (UIStateManager.Instance.GetCurState()?.CurPopup?.OwnerView as UIBonfirePopupView)?.OnClickAuto();
    }

    /// <summary>
    /// The seconds count from the moment the dungeon is ready, so 0 hands over at the earliest
    /// point.
    /// </summary>
    private static async Task Fight(int tier, float seconds)
    {
        await RunningGame.Start(Load);
        await EnterCupboard(tier);
        await Delay.Seconds(seconds);
    }

    /// <summary>
    /// The tier becomes the last digit of the key: 3 gives Dungeon000103. It has to be a single
    /// digit with a row in the table.
    /// </summary>
    internal static Task EnterCupboard(int tier) =>
        DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.NORMAL, TableAccess.GetTableDungeonData($"Dungeon00010{tier}"), true, -1);

    /// <summary>
    /// Each pass beats one room and waits until the next can be played. A count of 0 does nothing.
    /// </summary>
    internal static async Task ClearRooms(int count)
    {
        for (var i = 0; i < count; i++)
        {
            BeatAll();
            // Control can still be true just after the monsters fall. Without this frame the wait
            // below could end at once, and the next pass would be spent on the same room.
            await Delay.NextFrame();
            // After the last room control needn't come back, so an open result popup ends the wait
            // as well.
            await Delay.Until(static () => HeroManager.Instance.Control || OpenPopups.Any(EventMessageKeys.OpenResultPopup));
        }
    }
}
