/*
 * Ties the event to the season's calendar. Opening sends the popup's message with the event key, a
 * change of day gives the computer members a new turn, and the end takes the tickets left in the
 * bag and empties the table.
 */
namespace Tovrin;

/// <summary>Table for Four among the season events.</summary>
public sealed class Logic_TovrinSquad : EventGame
{
    public const string normalEnterCostItem = "Item009105";

    public override EVENT_TYPE Kind => EVENT_TYPE.TovrinSquad;

    public static void ClearTovrinSquadEventItem() => UserDataManager.UserInventory.RemoveInventoryItem(normalEnterCostItem, false);

    public static void AddAIScore(EventData eventData) => eventData.TovrinSquadData?.SetAllAIDice();

    public override void Open(EventData record) => UIStateManager.Send(EventMessageKeys.OpenTovrinSquadPopup, UITovrinSquadPopupParam.Create(record.eventKey!));

    public override void ChangeDay(EventData record) => AddAIScore(record);

    public override void OnEnd(EventData record)
    {
        ClearTovrinSquadEventItem();
        record.TovrinSquadData?.Clear();
    }
}
