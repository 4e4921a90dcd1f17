namespace Tovrin;

/// <summary>Dims the game while nobody touches it. It is switched off for now: what it is told has no effect.</summary>
public static partial class Logic_SleepMode
{
    public static void HasInputAnyKey() { }

    public static void CancelSleepMode() { }

    public static void OnStartSleepMode() { }

    public static void SetDirty() { }
}
