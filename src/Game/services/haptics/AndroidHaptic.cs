namespace Tovrin;

/// <summary>Short vibrations. A computer has no motor, and stays still.</summary>
public static class AndroidHaptic
{
    private const int Strongest = 255, MotorsOwn = -1;

    /// <param name="amplitude">From 0 to 1.</param>
    public static void PlayConstant(float amplitude, float seconds)
    {
        var milliseconds = (long)MathF.Round(seconds * 1000);
        if (milliseconds < 1) return;
        var strength = (int)Math.Clamp(MathF.Round(amplitude * Strongest), 1, Strongest);
        Try(motor => motor.Vibrate(milliseconds, motor.HasAmplitudeControl ? strength : MotorsOwn), "재생");
    }

    public static void Stop() => Try(static motor => motor.Cancel(), "중지");

    /// <summary>A motor that fails is no reason to stop what the player is doing.</summary>
    private static void Try(Action<IVibrator> call, string what)
    {
        try
        {
            if (Services.Vibrator is { } motor) call(motor);
        }
        catch (Exception failure)
        {
            Log.Warning($"@@@@ AndroidHaptic {what} 실패 : {failure.Message}");
        }
    }
}
