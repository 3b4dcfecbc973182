namespace GaleHarbour.Engine;

/// <summary>All that the client wants of the machine: a window, drawing, sound, input. Only the engine calls it.</summary>
public interface IBackend : IDisposable
{
    /// <summary>Pixels of the window.</summary>
    int Width { get; }
    int Height { get; }
    string Title { set; }
    /// <summary>The window covers the whole screen, without a frame.</summary>
    bool IsFullScreen { get; set; }
    /// <summary>The window is minimised: nobody sees or hears the game.</summary>
    bool IsAway { get; }

    /// <summary>Opens the window and calls back once a frame, with the seconds since the last one, until <see cref="Quit"/>.</summary>
    void Run(Action<float> frame);
    void Quit();

    /// <summary>What the player did since the last frame.</summary>
    bool TakeEvent(out InputEvent happened);
    /// <summary>
    /// Says where text is being typed, in pixels from the lower left, so that an input method can show its candidates there; null ends it.
    /// </summary>
    void TypeAt(Rect? caret);
    string Clipboard { get; set; }
    bool OpenUrl(string url);

    /// <summary>False without a screen or picture to draw on: then nobody needs to prepare any.</summary>
    bool Draws { get; }
    /// <summary>Draws what one camera sees, into the window or a target texture.</summary>
    void Draw(DrawList seen, Texture? target);
    /// <summary>Brings a target's pixels back into <see cref="Texture.Pixels"/>.</summary>
    void Read(Texture target);
    /// <summary>Frees what the graphics card or sound device holds of a texture, mesh, batch or clip; drawing it brings it back.</summary>
    void Forget(object held);

    /// <summary>Null when there is no sound device.</summary>
    IVoice? Play(Clip clip, bool loop, float from);
}
