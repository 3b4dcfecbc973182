namespace GaleHarbour.Engine;

/// <summary>Takes every call and has no window: tests step the loop themselves and hand in what the player does.</summary>
public sealed class HeadlessBackend(int width = 720, int height = 1280) : IBackend
{
    readonly Queue<InputEvent> _events = new();

    public int Width { get; private set; } = width;
    public int Height { get; private set; } = height;
    public string Title { get; set; } = "";
    public bool IsFullScreen { get; set; }
    public bool IsAway { get; set; }
    public string Clipboard { get; set; } = "";
    /// <summary>The last page that would have been opened.</summary>
    public string Opened { get; private set; } = "";
    public bool HasBrowser { get; set; } = true;
    public bool HasQuit { get; private set; }

    public void Resize(int width, int height) => (Width, Height) = (width, height);
    public void Send(InputEvent happened) => _events.Enqueue(happened);
    public bool TakeEvent(out InputEvent happened) => _events.TryDequeue(out happened);

    /// <summary>Runs frames at the game's own pace until <see cref="Quit"/>; tests call <see cref="Loop.Tick"/> themselves.</summary>
    public void Run(Action<float> frame)
    {
        var pace = new Pace();
        while (!HasQuit) frame(pace.Next());
    }

    public void Quit() => HasQuit = true;

    public bool OpenUrl(string url)
    {
        if (HasBrowser) Opened = url;
        return HasBrowser;
    }

    public void TypeAt(Rect? caret) { }
    /// <summary>True puts together what would be drawn, as for a window; tests do without.</summary>
    public bool Draws { get; init; }
    public void Draw(DrawList seen, Texture? target) { }
    public void Read(Texture target) { }
    public void Forget(object held) { }
    public IVoice? Play(Clip clip, bool loop, float from) => null;
    public void Dispose() { }
}
