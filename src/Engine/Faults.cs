using System.Runtime.ExceptionServices;

namespace Tovrin.Engine;

/// <summary>
/// An error in one component, routine or task must not stop the game: it is logged, and play goes on.
/// Tests are strict and stop at the first one.
/// </summary>
public static class Faults
{
    private static readonly Held<Setting> Mode = new(() => new Setting());

    private sealed class Setting
    {
        public bool Strict;
        public int Count;
    }

    public static bool Strict
    {
        get => Mode.Value.Strict;
        set => Mode.Value.Strict = value;
    }

    /// <summary>Errors since the start: a long run checks that it stayed 0.</summary>
    public static int Count => Mode.Value.Count;

    public static void Report(Exception error, string where)
    {
        Mode.Value.Count++;
        if (Mode.Value.Strict) ExceptionDispatchInfo.Throw(error);
        Log.Error($"{where}: {error}");
    }

    /// <summary>What goes wrong in one of them keeps nothing from the others.</summary>
    public static void Contain<T>(T one, Action<T> call)
        where T : class
    {
        try
        {
            call(one);
        }
        catch (Exception error)
        {
            Report(error, one.GetType().Name);
        }
    }
}
