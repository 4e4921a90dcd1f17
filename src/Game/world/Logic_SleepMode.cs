namespace Tovrin;

/// <summary>Dims the game while nobody touches it.</summary>
public static partial class Logic_SleepMode
{
    public static void CancelSleepMode() { }

    public static void OnStartSleepMode() { }
}
