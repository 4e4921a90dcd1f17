/*
 * Ties the roulette to the season events: Open sends the message that brings up its popup for the
 * record's eventKey, and OnEnd removes both ticket items from the inventory once the event is
 * over.
 */
namespace Tovrin;

/// <summary>The Lazy Susan among the season events.</summary>
public sealed class Logic_Roulette : EventGame
{
    public const string goldTicketKey = "Item009088";
    public const string normalTicketKey = ItemKeys.RouletteTicket;

    public override EVENT_TYPE Kind => EVENT_TYPE.Roulette;

    public static void ClearRouletteEventItem()
    {
        UserDataManager.UserInventory.RemoveInventoryItem(goldTicketKey, false);
        UserDataManager.UserInventory.RemoveInventoryItem(normalTicketKey, false);
    }

    public override void Open(EventData record) => UIStateManager.Send(EventMessageKeys.OpenRoulettePopup, UIPopRouletteParam.Create(record.eventKey!));

    public override void OnEnd(EventData record) => ClearRouletteEventItem();
}
