namespace Tovrin;

public static class HostApplication
{
    private static readonly Held<bool> Quitting = new(() => false);

    /// <summary>The main loop ends when it sees this.</summary>
    public static bool IsQuitting => Quitting.Value;

    public static void Quit() => Quitting.Value = true;

    /// <summary>Without saving first.</summary>
    public static void EndNow() => Quitting.Value = true;
}
