namespace Tovrin;

/// <summary>Short vibrations. A computer has no motor, and stays still.</summary>
public static class AndroidHaptic
{
    private const int Strongest = 255;

    /// <param name="amplitude">From 0 to 1.</param>
    public static void PlayConstant(float amplitude, float seconds)
    {
        var milliseconds = (long)MathF.Round(seconds * 1000);
        if (milliseconds >= 1) Services.Vibrator?.Vibrate(milliseconds, (int)Math.Clamp(MathF.Round(amplitude * Strongest), 1, Strongest));
    }

    public static void Stop() => Services.Vibrator?.Cancel();
}
