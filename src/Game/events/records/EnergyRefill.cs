namespace Tovrin;

/// <summary>Energy comes back one point an interval, also while the game is closed.</summary>
/// <param name="Points">What is due now.</param>
/// <param name="Since">From when the next point is counted.</param>
/// <param name="Remaining">Seconds until then; 0 for a full store.</param>
public readonly record struct EnergyRefill(int Points, long Since, int Remaining)
{
    public static EnergyRefill Of(TableEventInfoData row, int held, long since) => Of(row.engMax, row.engLeftTime, held, since);

    public static EnergyRefill Of(int most, long interval, int held, long since)
    {
        var now = APIManager.GetNowUnixTime();
        if (held >= most) return new(0, now, 0);
        if (interval <= 0) return new(0, since, 0);
        var passed = Math.Max(0, now - since);
        var points = (int)Math.Min(passed / interval, most - held);
        return held + points >= most ? new(points, now, 0) : new(points, now - (passed % interval), (int)(interval - (passed % interval)));
    }
}
