using System.Globalization;

namespace GaleHarbour;

/// <summary>The table library's own log lines, which no switch turns off.</summary>
public static class NxDebug
{
    public static void WriteLine(object? value) => Log.Info(value?.ToString() ?? "");
    public static void WriteLine(string format, params object?[] args) =>
        Log.Info(string.Format(CultureInfo.InvariantCulture, format, args));
    public static void LogError(object? log) => Log.Error($"[ERROR] {log}");
    public static void LogWarning(object? log) => Log.Warning($"[WARNING] {log}");
}
