/*
 * Writes development lines through the engine's log: the static helpers mark them with @@, an
 * instance puts its category in front. Conditional drops a call, arguments included, where the
 * calling code is built without DEBUG, so no argument may do work that the game needs.
 */
using System.Diagnostics;

namespace Tovrin;

/// <summary>Development aids: a release build leaves these lines out.</summary>
public static class DebugLogger
{
    [Conditional("DEBUG")]
    public static void LogOnlyDevMode(string title, object? message) => Log.Info($"@@ {title} : {message}");

    [Conditional("DEBUG")]
    public static void LogErrorOnlyDevMode(string title, object? message) => Log.Error($"@@ {title} : {message}");

    [Conditional("DEBUG")]
    public static void LogOnlyEditor(string title, object? message) => LogOnlyDevMode(title, message);

    [Conditional("DEBUG")]
    public static void LogErrorOnlyEditor(string title, object? message) => LogErrorOnlyDevMode(title, message);
}

/// <summary>Development lines of one owner, with its name in front.</summary>
public sealed class DebugLoggerForEditor(string category)
{
    public string GetMessage(object? message) => $"[{category}] {message}";

    /// <summary>
    /// The logger needs its full name here, because inside this class plain Log means this method.
    /// </summary>
    [Conditional("DEBUG")]
    public void Log(object? message) => Engine.Log.Info(GetMessage(message));

    [Conditional("DEBUG")]
    public void Warning(object? message) => Engine.Log.Warning(GetMessage(message));

    [Conditional("DEBUG")]
    public void Error(object? message) => Engine.Log.Error(GetMessage(message));
}
