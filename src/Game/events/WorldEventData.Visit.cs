namespace Tovrin;

/// <summary>How a visit to an event's world ends.</summary>
public sealed partial class WorldEventData
{
    /// <summary>The row of its event.</summary>
    public TableEventInfoData? info => UserDataManager.UserEvent.eData.Values.FirstOrDefault(record => record.worldData == this)?.eventInfo;

    /// <summary>The visit's quest is done.</summary>
    public bool isClearQuest => Quest?.IsComplete == true;

    /// <param name="changeMap">Back to the world from which the player came.</param>
    public void EndEventWorld(bool clear, bool changeMap, string rsn)
    {
        ResetEvnetWorld();
        if (changeMap) MapManager.Instance.ChangeMap(World);
    }
}
