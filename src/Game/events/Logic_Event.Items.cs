namespace Tovrin;

/// <summary>The heroes and items that events keep for themselves.</summary>
public static partial class Logic_Event
{
    /// <summary>An event that runs or is announced features the hero: he cannot be won elsewhere.</summary>
    public static bool HasExceptHero(string heroKey) =>
        TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary()).Any(row => row.hero.Contains(heroKey) && row.IsWaitingEvent());

    /// <summary>Every running event that this item pays the entry of gets the energy.</summary>
    public static void ChargeEventEnterEngItem(string itemKey, int count)
    {
        foreach (var record in UserDataManager.UserEvent.eData.Values)
        {
            if (record is not { eventInfo: { } row, worldData: { } world } || row.GetState() != SeasonEventState.Open) continue;
            if (!row.HasFlag(EVENT_ELEMENT_FLAG.COST) || !row.tblPreset.engItem.Contains(itemKey)) continue;
            world.Eng += count;
            UIStateManager.Send(EventMessageKeys.Update_Resource);
        }
    }
}
