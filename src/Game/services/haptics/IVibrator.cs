namespace Tovrin;

/// <summary>The motor of devices that have one.</summary>
public interface IVibrator
{
    bool HasAmplitudeControl => true;

    /// <param name="amplitude">From 1 to 255, or -1 for the motor's own.</param>
    void Vibrate(long milliseconds, int amplitude);

    void Cancel();
}
