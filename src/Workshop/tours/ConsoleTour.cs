/*
 * Works the console by typed keys alone: first a command finished by completion, then, once the
 * save is loaded, cheats whose effect is read from the inventory. Each Done lets the strokes
 * finish before the next Expect looks at the result.
 */
namespace Tovrin.Workshop;

/// <summary>Opens the console on the title, completes a command, and cheats once the game has loaded.</summary>
internal sealed class ConsoleTour(string? pictures) : Tour(pictures)
{
    private static int Tickets => UserDataManager.UserInventory.GetInventoryItemCount(Logic_TovrinSquad.normalEnterCostItem);

    protected override async Task Walk()
    {
        Preferences.Set(UserDataManager.TERMS, true);
        var console = Varnith.Console.singleton!;
        await Done(Hand.Tap(Key.BackQuote).Type("help").Tap(Key.Enter).Type("vrn_s").Tap(Key.Down));
        await Expect("two commands are offered", () => console.candidates.Count == 2);
        await Picture("candidates");
        await Done(Hand.Tap(Key.Tab).Type("yes").Tap(Key.Enter));
        await Expect("time stamps are on", () => console.showTimeStamp);

        await Expect("the save is loaded", static () => UserDataManager.IsLoaded);
        // Counted after loading and before typing, because the save may hold tickets already: with
        // 5 in it, the tour waits for 8.
        var before = Tickets;
        await Done(Hand.Type("AddTovrinSquadTicket 3").Tap(Key.Enter).Type("AddItem Nothing").Tap(Key.Enter));
        await Expect("three tickets came", () => Tickets == before + 3);
        await Picture("cheats");
        await Done(Hand.Tap(Key.BackQuote));
        await Expect("the panel is gone", () => !console.Panel.IsShow());
    }
}
