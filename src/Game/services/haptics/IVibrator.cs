namespace Tovrin;

/// <summary>The motor of devices that have one.</summary>
public interface IVibrator
{
    /// <param name="amplitude">From 1 to 255.</param>
    void Vibrate(long milliseconds, int amplitude);

    void Cancel();
}
