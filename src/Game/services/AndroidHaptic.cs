namespace Tovrin;

/// <summary>The motor of devices that have one. A computer has none.</summary>
public static class AndroidHaptic
{
    private static readonly Held<Action<float, float>?> Device = new(() => null);

    /// <summary>Runs at a strength from 0 to 1 for some seconds.</summary>
    public static Action<float, float>? Motor
    {
        get => Device.Value;
        set => Device.Value = value;
    }

    public static void PlayConstant(float amplitude, float durationSeconds) => Motor?.Invoke(amplitude, durationSeconds);
}
