using Console = Varnith.Console;

namespace Tovrin.Workshop;

/// <summary>Makes methods into commands of their own name.</summary>
public abstract class CheatBase : Component
{
    public static void AddCommand(Action handler) => Console.AddCommand(handler.Method.Name, handler);

    public static void AddCommand(Action<string> handler) => Console.AddCommand(handler.Method.Name, handler);

    public static void AddCommand(Action<string, string> handler) => Console.AddCommand(handler.Method.Name, handler);

    public static string[] GetParams(string? str) => Console.GetParams(str);

    /// <summary>The first word as a whole number, or 0.</summary>
    public static int ConvertNumber(string? sValue) => int.TryParse(GetParams(sValue).FirstOrDefault(), out var number) ? number : 0;

    /// <summary>Prints why a cheat can't work, if it can't.</summary>
    internal static bool Needs(bool holds, string otherwise)
    {
        if (!holds) Console.LogError(otherwise);
        return holds;
    }

    internal static bool NeedsSave() => Needs(UserDataManager.IsLoaded, "The save is not loaded yet");
}
