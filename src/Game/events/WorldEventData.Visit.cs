namespace Tovrin;

/// <summary>How a visit to an event's world begins and ends.</summary>
public sealed partial class WorldEventData
{
    /// <summary>The row of its event.</summary>
    public TableEventInfoData? info => UserDataManager.UserEvent.eData.Values.FirstOrDefault(record => record.worldData == this)?.eventInfo;

    /// <summary>The visit's quest is done.</summary>
    public bool isClearQuest => Quest?.IsComplete == true;

    /// <summary>Its weather; empty for none.</summary>
    public string GetMapEffect() => info?.tblPreset.mapEffect ?? "";

    /// <summary>A visit to one of its floors begins, with nothing built and the first of its quests.</summary>
    public void SetEventWorld(TableEventWorldData floor)
    {
        ResetEvnetWorld();
        Quest = new QuestData(floor.qst.GetFirst() ?? "", 0, false);
    }

    /// <param name="changeMap">Back to the world from which the player came.</param>
    public void EndEventWorld(bool clear, bool changeMap, string rsn)
    {
        ResetEvnetWorld();
        if (changeMap) MapManager.Instance.ChangeMap(World);
    }
}
