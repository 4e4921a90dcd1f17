/*
 * Ties the basket to the season events: it opens the popup with the event key of the record, and
 * at the event's end takes away the tickets and the balls left over.
 */
namespace Tovrin;

/// <summary>The Wool Basket among the season events.</summary>
public sealed class Logic_ORB : EventGame
{
    public const string keyTicket = ItemKeys.OrbTicket;

    public override EVENT_TYPE Kind => EVENT_TYPE.ORB;

    public static void ClearORBEventItem()
    {
        UserDataManager.UserInventory.RemoveInventoryItem(keyTicket, false);
        UserDataManager.UserEvent.bodData.ClearData();
    }

    public override void Open(EventData record) => UIStateManager.Send(EventMessageKeys.OpenBallOfDestinyPopup, UIBallOfDestinyParam.Create(record.eventKey!));

    public override void OnEnd(EventData record) => ClearORBEventItem();
}
