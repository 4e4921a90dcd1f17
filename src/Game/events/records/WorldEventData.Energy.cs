using System.Collections;
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>What entering the world costs, if it costs anything.</summary>
public sealed partial class WorldEventData
{
    private Routine? EnergyHandle;

    /// <summary>Seconds until the next point; 0 while the store is full.</summary>
    [JsonIgnore] public int remainTime { get; private set; }

    public int MaxEnergy => info?.engMax ?? 0;

    public bool CheckEnergy() => info is { engCost: >= 0 } row && Eng >= row.engCost;

    /// <summary>Out of a full store, the first point comes back a whole interval later.</summary>
    public void SpendCost()
    {
        if (info is not { engCost: >= 0 } row) return;
        if (Eng >= row.engMax) EngTime = APIManager.GetNowUnixTime();
        Eng -= row.engCost;
        StartRefill();
    }

    private void StartRefill()
    {
        EnergyHandle?.Stop();
        if (info is { engLeftTime: >= 0 } row && Eng < row.engMax) EnergyHandle = Routine.Start(CorEnergy(row));
    }

    private IEnumerator CorEnergy(TableEventInfoData row)
    {
        while (true)
        {
            (var points, EngTime, remainTime) = EnergyRefill.Of(row, Eng, EngTime);
            Eng += points;
            if (remainTime == 0) yield break;
            yield return Wait.Seconds(1);
        }
    }
}
