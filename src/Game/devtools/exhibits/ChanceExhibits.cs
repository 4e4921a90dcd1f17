/*
 * Shows moments of the event games that come only after something was clicked. Open does the
 * common part: it starts the game with a sample that returns the key of its event, clears the
 * windows that come at the start, opens the event's game and returns its view. The exhibits then
 * call that view's own handlers in place of a player's taps. Samples run while the game starts, so
 * changes to the data, as in WithPet and RichAndLucky, are made there and not afterwards.
 */
namespace Tovrin;

/// <summary>The moments of the games of chance that no opening shows.</summary>
internal static class ChanceExhibits
{
    [Exhibit]
    private static async Task WheelPrize()
    {
        (await Open<UIPopRouletteView>(static () => ChanceSamples.Wheel(SampleContent.Usual))).StartRoulette(0);
        await Delay.Seconds(1.9);
    }

    [Exhibit]
    private static async Task WheelCloche() => (await Open<UIPopRouletteView>(RichAndLucky)).RetryLuckyRoulette();

    [Exhibit]
    private static async Task WoolRules() => (await Open<UIBallOfDestinyView>(static () => ChanceSamples.Wool(SampleContent.Usual))).OnClickRule();

    [Exhibit]
    private static async Task WoolShow()
    {
        (await Open<UIBallOfDestinyView>(static () => ChanceSamples.Wool(SampleContent.Empty))).OnClickUserSelectReward();
        // The window for choosing a reward must be the topmost one before its owner is cast below.
        await Delay.Seconds(0.5);
        // The first reward on the board is chosen by calling the window's completion callback
        // directly, without a tap on a cell.
        var target = WoolBoard.BODDatas[0];
        ((UIEventItemSelectPopupView)OpenPopups.Window!.OwnerView!).Model.Param.OnComplete!(target.rewardType, false, "", target.rewardCount);
        await Delay.Seconds(1.5);
    }

    [Exhibit]
    private static async Task WoolFound()
    {
        var view = await Open<UIBallOfDestinyView>(static () => ChanceSamples.Wool(SampleContent.Usual));
        var board = WoolBoard.Saved;
        // Passes the item and count already chosen back in, so only the other values change. It
        // must come before the click on the ball.
        board.SetSelectItem("", board.selectItem, false, 0, board.selectItemCount, 1);
        view.OnClickBall(0);
        await Delay.Seconds(2);
        // The reward window would hide the board that is to be seen.
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenCompensationPopup);
    }

    [Exhibit]
    private static async Task PetRules() => (await Open<UIPopTamagotchiView>(static () => ChanceSamples.Pets(SampleContent.Usual))).OnBtnInfo();

    [Exhibit]
    private static async Task PetMeal() => (await Open<UIPopTamagotchiView>(static () => ChanceSamples.Pets(SampleContent.Usual))).Screens.PetView!.OnBtnFeed();

    [Exhibit]
    private static async Task PetSendAway() => (await Open<UIPopTamagotchiView>(static () => ChanceSamples.Pets(SampleContent.Usual))).AskReHome(true);

    /// <summary>
    /// The right side is read in full before anything is assigned, so the meat gets the old time of
    /// the fire and not the new 0: a fire with 500 left becomes fire 0, meat 500.
    /// </summary>
    [Exhibit]
    private static async Task PetCold() => await Open<UIPopTamagotchiView>(static () => WithPet(static pet => (pet.key, pet.leftFireTime, pet.leftMeatTime) = ("EventPet790007", 0, pet.leftFireTime)));

    /// <summary>
    /// The experience is set to exactly what the pet's row needs, so the reward can be clicked at
    /// once.
    /// </summary>
    [Exhibit]
    private static async Task PetGrown() => (await Open<UIPopTamagotchiView>(static () => WithPet(static pet => pet.exp = pet.tblEventPet!.needEXP))).Screens.PetView!.OnBtnClickReward();

    [Exhibit]
    private static async Task PetAlbum() => (await Open<UIPopTamagotchiView>(static () => ChanceSamples.Pets(SampleContent.Usual))).OnBtnCollection();

    [Exhibit]
    private static async Task PetShop() => (await Open<UIPopTamagotchiView>(static () => ChanceSamples.Pets(SampleContent.Usual))).OnClickShop();

    [Exhibit]
    private static async Task PetsAtTheCamp()
    {
        (await Open<UIPopTamagotchiView>(static () => ChanceSamples.Pets(SampleContent.Usual))).OnCloseClick();
        // The event's window is closed by now; the two units are added before the party walks to
        // the camp where they are to be seen.
        Logic_Tamagotchi.AddUnitKey("Unit000232");
        Logic_Tamagotchi.AddUnitKey("Unit000218");
        // Goes to the bonfire nearest to the party; the map must have at least one, as MinBy gives
        // null for none.
        RunningGame.MoveTo(MapManager.Instance.BuildingActors.OfType<BonfireActor>().MinBy(static camp => Vector2.Distance(camp.Object.Position, Eyes.Here))!.Object.Position);
        await Delay.Seconds(8);
    }

    [Exhibit]
    private static async Task WheelPass() => (await Open<UIPopRouletteView>(static () => ChanceSamples.Wheel(SampleContent.Usual))).OnClickPass();

    [Exhibit]
    private static async Task WheelQuests() => (await Open<UIPopRouletteView>(static () => ChanceSamples.Wheel(SampleContent.Usual))).OnClickQuest();

    [Exhibit]
    private static async Task WheelChances() => (await Open<UIPopRouletteView>(static () => ChanceSamples.Wheel(SampleContent.Usual))).OnBtnRate();

    [Exhibit]
    private static async Task DiceRoll()
    {
        var view = await Open<UITovrinSquadPopupView>(static () => ChanceSamples.Dice(SampleContent.Longest));
        view.OnClickActiveGameFrame(1);
        // The boss can be attacked only in the game's frame, which needs this time to open.
        await Delay.Seconds(1);
        view.OnClickBossAttack();
        await Delay.Seconds(0.6);
    }

    [Exhibit]
    private static async Task DiceMatching()
    {
        await Open<UITovrinSquadPopupView>(static () => ChanceSamples.Dice(SampleContent.Usual));
        // The callback does nothing, since only the matching that follows is of interest.
        UIStateManager.Send(EventMessageKeys.OpenUserInvitePopup, UIUserInvitePopupParam.Create("", static (_, _) => { }));
        // The order counts: the choice of Anybody is made first and then confirmed. The pause
        // before each press gives its button time to appear.
        foreach (var button in (string[])["Anybody", "OkBtn"])
        {
            await Delay.Seconds(0.6);
            Eyes.Named(button)!.Click();
        }
    }

    private static string RichAndLucky()
    {
        var key = ChanceSamples.Wheel(SampleContent.Longest);
        // Set after the sample is loaded, so that loading can't put another bet in its place.
        RouletteTable.Bet = 1;
        return key;
    }

    private static string WithPet(Action<EventPetData> change)
    {
        var key = ChanceSamples.Pets(SampleContent.Usual);
        // Changes the first pet of the event, which the sample has to contain.
        change(Logic_Event.GetEventData(key)!.tamaData!.GetData(0));
        return key;
    }

    private static async Task<TView> Open<TView>(Func<string> sample) where TView : UIBasePopupView
    {
        var eventKey = "";
        // The key is known only when the start has run the sample, so the event is looked up after
        // this and not before.
        await RunningGame.Start(() => eventKey = sample());
        // The guest book comes first.
        await Delay.Seconds(8);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        await Delay.Seconds(3);
        var record = Logic_Event.GetEventData(eventKey)!;
        EventGame.Of(record)!.Open(record);
        await Delay.Seconds(0.5);
        // A portrait window may open on top of the game; left there, it would be the topmost
        // window and the cast at the end would fail.
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenPortraitPopup);
        // Closing takes effect over the next frames, so the topmost window is read only after
        // them.
        await Delay.Frames(2);
        return (TView)OpenPopups.Window!.OwnerView!;
    }
}
