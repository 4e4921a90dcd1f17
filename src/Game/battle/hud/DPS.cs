namespace Tovrin;

public enum DPS_TYPE
{
    DMG,
    HEAL,
    TDMG,
}

/// <summary>The damage meter: who did what in this fight.</summary>
public static partial class DPS
{
    private static readonly Held<Dictionary<(string Key, DPS_TYPE Type), double>> Sums = new(() => []);

    private static readonly Held<bool> Running = new(() => false);

    public static bool IsRunning { get => Running.Value; private set => Running.Value = value; }

    public static void OnStart()
    {
        Sums.Value.Clear();
        IsRunning = true;
    }

    public static void OnStop() => IsRunning = false;

    public static void AddDPSValue(UnitActor unit, DPS_TYPE type, float value, bool addDps)
    {
        if (!IsRunning || !addDps || unit.Team != TEAM.PLAYER) return;
        var key = (unit.Key, type);
        Sums.Value[key] = Sums.Value.GetValueOrDefault(key) + MathF.Abs(value);
    }

    public static double Get(string key, DPS_TYPE type) => Sums.Value.GetValueOrDefault((key, type));
}
