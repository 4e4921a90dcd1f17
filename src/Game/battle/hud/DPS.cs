namespace Tovrin;

/// <summary>The switch of the damage meter: the fight reports every amount here.</summary>
public static class DPS
{
    private static readonly Held<bool> Measuring = new(() => false);

    public static bool isMeasurement => Measuring.Value;

    /// <summary>The player reads the meter: whoever counts down waits for him.</summary>
    public static bool IsOpen => OpenPopups.Any(EventMessageKeys.OpenUIPopDPS);

    public static void OnStartDPSMeasurment()
    {
        Measuring.Value = true;
        DPSManager.Instance.ClearDPS();
    }

    public static void OnEndDPSMeasurment()
    {
        if (!isMeasurement) return;
        Measuring.Value = false;
        DPSManager.Instance.ClearDPS();
    }

    /// <summary>Whether a mode's result offers the meter.</summary>
    public static bool IsDPSCheckTypeDungeon(FIELD_TYPE fieldType) => DungeonManager.ModeOf(fieldType) is { IsMeasured: true };

    public static void AddDPSValue(UnitActor unit, DPSType type, float value, bool addDps)
    {
        if (isMeasurement && addDps) DPSManager.Instance.DPSMeasurement(unit, type, value);
    }

    public static void OnOpenPopDPS()
    {
        if (isMeasurement) UIStateManager.Send(EventMessageKeys.OpenUIPopDPS);
    }
}
