/*
 * Guards the promise that a fare is lost only once a run has really begun. Held turns the fares
 * and visit counters of a save into one tuple, which is compared before payment, after it, and
 * again in the file once the game has closed. In between, RunFare.IsHeld tells that a payment has
 * been made but can still be undone. One test lets the machine player pay at each door, the other
 * stops the computer in the middle of a request.
 */
using Tovrin.Server;

namespace Tovrin.Tests.Modes;

/// <summary>The machine player goes to a door and pays, and the window is closed before his run has begun.</summary>
public class RunFareTests : ModeTest
{
    [Theory]
    [InlineData(FIELD_TYPE.NORMAL, false)]
    [InlineData(FIELD_TYPE.NORMAL, true)]
    [InlineData(FIELD_TYPE.RUNE, true)]
    [InlineData(FIELD_TYPE.RUINS, false)]
    [InlineData(FIELD_TYPE.RUINS, true)]
    [InlineData(FIELD_TYPE.DIMENSION, true)]
    [InlineData(FIELD_TYPE.RAID, true)]
    public void Whoever_closes_the_window_on_the_way_in_has_paid_nothing(FIELD_TYPE mode, bool isBehindTheDoor)
    {
        StartRanked();
        Play(15);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        UserDataManager.UserBuilding.AddBuilding(BuildingKeys.Cupboard, 0);
        var sewingBox = TableAccess.GetTableDungeonData("Dungeon907000")!;
        // Power and level limit drop to one, so that the sample party is not turned away from this
        // dungeon.
        Alter(sewingBox, nameof(sewingBox.power), 1);
        Alter(sewingBox, nameof(sewingBox.limitLv), 1);
        PlayerPrefsManager.IsDimensionUpgrade = User.ddBtn = User.rnBtn = true;
        // Two of each fare, so that a payment leaves a visible remainder, whichever mode is tried.
        foreach (var key in (string[])["Item000000", "Item737000", ItemKeys.DimensionStone, UserRaid.TicketItem]) Bag.AddInventoryItem(key, 0, 2, null);
        User.AddResource(RESOURCE_TYPE.RUINS, 300, null);
        var held = Held(UserDataManager.UserData);

        var player = mode switch
        {
            FIELD_TYPE.NORMAL => MachinePlayer.Do<CupboardChore>(Say),
            FIELD_TYPE.RUNE => MachinePlayer.Do<SewingBoxChore>(Say),
            FIELD_TYPE.RUINS => MachinePlayer.Do<AtticChore>(Say),
            FIELD_TYPE.DIMENSION => MachinePlayer.Do<KeyholeChore>(Say),
            _ => MachinePlayer.Do<ClosingTimeChore>(Say),
        };
        // A failure ends the wait as well, and the next line then reports it instead of a long
        // timeout.
        Until(() => RunFare.IsHeld || player.Failure is not null, "he has paid", 300);
        Assert.Null(player.Failure);
        // Shows that something was paid in memory; otherwise the comparison with the file at the
        // end would prove nothing.
        Assert.NotEqual(held, Held(UserDataManager.UserData));
        if (isBehindTheDoor) Until(static () => DungeonManager.IsEntering, "he is behind the door");
        // Checked again, as being behind the door must not yet make the payment final.
        Assert.True(RunFare.IsHeld);

        Quit();
        Assert.Equal(held, Held(InTheFile()));

        static void Say(string line) => TestContext.Current.TestOutputHelper?.WriteLine(line);
    }

    [Fact]
    public void Whoever_shuts_his_computer_down_while_the_server_is_asked_has_paid_nothing()
    {
        StartInWorld(static () => User.AddResource(RESOURCE_TYPE.RUINS, 300, null));
        Play(15);
        var dust = User.GetResource(RESOURCE_TYPE.RUINS);
        Server.Faults.Next(new Fault { Path = "/api/player", Method = "PATCH", Delay = -1 });
        // Not awaited, because the entry has to be still under way when the computer goes off.
        Attic.Enter(1).Forget();
        Until(() => User.GetResource(RESOURCE_TYPE.RUINS) < dust, "he has paid");

        HostApplication.QuitAtOnce();
        Assert.Equal(dust, InTheFile().user.GetResource(RESOURCE_TYPE.RUINS));
    }

    /// <summary>The fares, and what counts the visits.</summary>
    private static (int Keys, int Wax, int Bells, int Dust, int Visits, int Climbs) Held(UserDatas save)
    {
        var bag = save.userInventory;
        // Sums the stacks of all map items, so one tuple serves whichever key a mode takes.
        return (
            bag.InventoryItemDatas.Where(static stack => stack.TableItemData?.itemType == ITEM_TYPE.MAP).Sum(static stack => stack.count),
            bag.GetInventoryItemCount(ItemKeys.DimensionStone), bag.GetInventoryItemCount(UserRaid.TicketItem),
            save.user.GetResource(RESOURCE_TYPE.RUINS), save.user.dCnt, save.userCharm.RuinsCnt);
    }
}
