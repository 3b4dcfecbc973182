using System.Runtime.InteropServices;

namespace GaleHarbour.Engine;

/// <summary>The program itself: its version, its folder, and what the desktop does for it.</summary>
public static partial class App
{
    sealed class State
    {
        public string? DataDir;
        public string Language = "en";
    }

    static readonly PerWorld<State> _state = new(() => new());

    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);

    /// <summary>Where settings and downloads are kept; null keeps nothing on disk, as in tests.</summary>
    public static string? DataDir { get => _state.Value.DataDir; set => _state.Value.DataDir = value; }

    /// <summary>The language the desktop is set to, as "en" or "zh-TW".</summary>
    public static string Language { get => _state.Value.Language; set => _state.Value.Language = value; }

    public static string Clipboard { get => Display.Backend.Clipboard; set => Display.Backend.Clipboard = value; }
    public static bool OpenUrl(string url) => Display.Backend.OpenUrl(url);

    /// <summary>Asks the program to end after this frame.</summary>
    public static void Quit() => Display.Backend.Quit();

    /// <summary>Takes folder and language from the desktop, as the program that a player starts does.</summary>
    public static void UseDesktop(string? dataDir = null)
    {
        // On Linux this is $XDG_DATA_HOME or ~/.local/share.
        DataDir = dataDir ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify), "gale-harbour");
        Language = DesktopLanguage();
    }

    // The client runs with the invariant culture, so .NET does not tell.
    static string DesktopLanguage()
    {
        string? name = null;
        if (OperatingSystem.IsWindows())
        {
            unsafe
            {
                var locale = stackalloc char[85];
                var length = GetUserDefaultLocaleName(locale, 85);
                if (length > 1) name = new(locale, 0, length - 1);
            }
        }
        foreach (var variable in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (string.IsNullOrEmpty(name)) name = Environment.GetEnvironmentVariable(variable);
        name = name?.Split('.', '@')[0].Replace('_', '-');
        return name is null or "" or "C" or "POSIX" ? "en" : name;
    }

    [LibraryImport("kernel32")]
    private static unsafe partial int GetUserDefaultLocaleName(char* name, int length);
}
