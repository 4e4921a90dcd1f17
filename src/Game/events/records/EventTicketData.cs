using System.Collections;
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The clock of the energy that an event's game costs. The energy itself is an item in the bag.</summary>
public sealed partial class EventTicketData
{
    private Routine? EnergyHandle;
    private TableEventInfoData? _row;

    /// <summary>The next refill is counted from here, in Unix seconds.</summary>
    [SavedTime(SavedTime.Past)] public long EngTime { get; set; }

    /// <summary>Seconds until the next refill; 0 while the store is full.</summary>
    [JsonIgnore] public int remainTime => _row is { } row ? EnergyRefill.Of(row, Held(row), EngTime).Remaining : 0;

    /// <summary>Catches up, and refills until the store is full. Call it when a game's screen opens, and after spending.</summary>
    public void OnStartEnergy(TableEventInfoData row)
    {
        _row = row;
        if (EnergyHandle is not { IsRunning: true }) EnergyHandle = Routine.Start(CorEnergy(row));
    }

    /// <summary>Out of a full store, the first ticket comes back a whole interval later.</summary>
    public void OnSpending(TableEventInfoData row, int held)
    {
        if (held >= row.engMax) EngTime = APIManager.GetNowUnixTime();
    }

    public void Kill() => EnergyHandle?.Stop();

    public void ChangeDay(TableEventInfoData row)
    {
        Add(row, row.engMax - Held(row));
        UIStateManager.Send(EventMessageKeys.Update_Resource);
    }

    public void Clear(TableEventInfoData row)
    {
        Kill();
        EngTime = 0;
        UserDataManager.UserInventory.RemoveInventoryItem(row.tblPreset.engItem, false);
    }

    private static int Held(TableEventInfoData row) => UserDataManager.UserInventory.GetInventoryItemCount(row.tblPreset.engItem);

    private static void Add(TableEventInfoData row, int points)
    {
        if (points > 0) UserDataManager.UserInventory.AddInventoryItem(row.tblPreset.engItem, 0, points, "");
    }

    /// <summary>It ends with its game: the clock of one that was replaced must not fill the new one's bag.</summary>
    private IEnumerator CorEnergy(TableEventInfoData row)
    {
        for (var game = UserDataManager.UserData; row.engLeftTime >= 0 && UserDataManager.UserData == game;)
        {
            (var points, EngTime, var left) = EnergyRefill.Of(row, Held(row), EngTime);
            Add(row, points);
            if (points > 0) UIStateManager.Send(EventMessageKeys.Update_Resource);
            if (left == 0) yield break;
            yield return Wait.Seconds(1);
        }
    }
}
