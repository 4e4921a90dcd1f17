namespace Tovrin.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>Log lines go to the console and to whoever listens: the log file, a test.</summary>
public static class Log
{
    private static readonly Held<Action<LogLevel, string>?> Sink = new(() => null);

    /// <summary>Takes every line as well. Tests use it to read what was logged.</summary>
    public static Action<LogLevel, string>? Listener
    {
        get => Sink.Value;
        set => Sink.Value = value;
    }

    public static bool ToConsole { get; set; } = true;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    private static void Write(LogLevel level, string text)
    {
        try
        {
            Deliver(level, text);
        }
        catch (IOException)
        {
            // The console may lead to a full disk. The line is dropped: there is nowhere left to say so.
        }
    }

    private static void Deliver(LogLevel level, string text)
    {
        if (ToConsole)
        {
            var stream = level == LogLevel.Error ? Console.Error : Console.Out;
            stream.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
        }
        Listener?.Invoke(level, text);
    }
}
