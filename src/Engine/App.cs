namespace GaleHarbour.Engine;

/// <summary>The program itself: its version, its folders, and what the desktop does for it.</summary>
public static class App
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

    /// <summary>The language the desktop is set to, as "en".</summary>
    public static string Language { get => _state.Value.Language; set => _state.Value.Language = value; }

    public static string Clipboard { get => Display.Backend.Clipboard; set => Display.Backend.Clipboard = value; }
    public static void OpenUrl(string url) => Display.Backend.OpenUrl(url);

    /// <summary>Asks the program to end after this frame.</summary>
    public static void Quit() => Display.Backend.Quit();
}
