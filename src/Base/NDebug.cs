using System.Globalization;

namespace GaleHarbour;

/// <summary>The error channel of the whole client: one line an error, switched off by kind.</summary>
public static class NDebug
{
    /// <summary>The switches of one log group.</summary>
    public sealed class Control
    {
        public bool EnableWarning = true;
        public bool EnableNormal = true;
        public bool EnableError = true;
        public bool EnableAssert = true;
        public bool EnableException = true;

        public void EnableAllLogType(bool log, bool warning, bool error, bool assert, bool exception)
        {
            EnableNormal = log;
            EnableWarning = warning;
            EnableError = error;
            EnableAssert = assert;
            EnableException = exception;
        }
    }

    const string DefaultGroup = "[Default:]";

    static readonly PerWorld<Dictionary<string, Control>> ms_Group = new(() => []);
    static readonly PerWorld<Control> Controller = new(() => new());

    public static Control LogGroup(string key)
    {
        if (key == DefaultGroup) return Controller.Value;
        if (!ms_Group.Value.TryGetValue(key, out var control)) ms_Group.Value[key] = control = new();
        return control;
    }

    public static void EnableAllLogType(bool log, bool warning, bool error, bool assert, bool exception) =>
        LogGroup(DefaultGroup).EnableAllLogType(log, warning, error, assert, exception);

    public static void LogError(string format, params object?[] args)
    {
        if (LogGroup(DefaultGroup).EnableError) Log.Error(string.Format(CultureInfo.InvariantCulture, format, args));
    }

    public static void LogError(object? value)
    {
        if (LogGroup(DefaultGroup).EnableError) Log.Error(value?.ToString() ?? "");
    }

    public static void LogError(string text)
    {
        if (LogGroup(DefaultGroup).EnableError) Log.Error(text);
    }

    public static void Assert(bool condition) { }

    public static void Assert(bool condition, string message, params object?[] args) { }
}
