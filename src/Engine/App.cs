namespace GaleHarbour.Engine;

/// <summary>The program itself: its version, its folders, and what the desktop does for it.</summary>
public static class App
{
    sealed class State
    {
        public IHost Host = new NoHost();
        public string? DataDir;
        public string Language = "en";
        public bool Quitting;
    }

    static readonly PerWorld<State> _state = new(() => new());

    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);

    /// <summary>The desktop behind the program; a headless one answers by itself.</summary>
    public static IHost Host { get => _state.Value.Host; set => _state.Value.Host = value; }

    /// <summary>Where settings and downloads are kept; null keeps nothing on disk, as in tests.</summary>
    public static string? DataDir { get => _state.Value.DataDir; set => _state.Value.DataDir = value; }

    /// <summary>The language the desktop is set to, as "en".</summary>
    public static string Language { get => _state.Value.Language; set => _state.Value.Language = value; }

    public static string Clipboard { get => Host.Clipboard; set => Host.Clipboard = value; }
    public static void OpenUrl(string url) => Host.OpenUrl(url);

    /// <summary>Asks the program to end after this frame.</summary>
    public static void Quit() => _state.Value.Quitting = true;
    public static bool Quitting => _state.Value.Quitting;

    sealed class NoHost : IHost
    {
        public string Clipboard { get; set; } = "";
        public void OpenUrl(string url) => Log.Info("Open " + url);
    }
}
