namespace GaleHarbour;

public enum LogLevel { Info, Warning, Error }

/// <summary>Where every log line of a world goes; the program and the tests say where that is.</summary>
public static class Log
{
    static readonly PerWorld<Action<LogLevel, string>?> _sink = new(() => null);

    /// <summary>Takes each line; without one, warnings and errors go to the error stream.</summary>
    public static Action<LogLevel, string>? Sink
    {
        get => _sink.Value;
        set => _sink.Value = value;
    }

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    static void Write(LogLevel level, string text)
    {
        if (Sink is { } sink) sink(level, text);
        else if (level > LogLevel.Info) Console.Error.WriteLine($"{level}: {text}");
    }
}
