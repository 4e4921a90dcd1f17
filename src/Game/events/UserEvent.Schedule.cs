namespace Tovrin;

/// <summary>Events come and go while the game runs.</summary>
public sealed partial class UserEvent
{
    /// <summary>Ends the events that have closed, and lets in those that have opened.</summary>
    public void OnRefresh()
    {
        foreach (var (key, record) in eData.ToArray())
            if (record.eventInfo?.GetState() == SeasonEventState.Close) eData.Remove(key);
        if (Logic_Event.waitingEventKeys.RemoveAll(static key => TableAccess.GetTableEventInfoData(key)?.GetState() == SeasonEventState.Open) > 0) AddEvent();
    }
}
