using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Vector2 = System.Numerics.Vector2;

namespace GaleHarbour.Engine;

/// <summary>
/// A window with pictures and sound. Only one can be open in a process, and only one thread may ever use it.
/// Without a display it draws all the same, for <see cref="Display.Capture"/>.
/// </summary>
public sealed class WindowBackend : IBackend
{
    const int SmallestWidth = 360, SmallestHeight = 640;

    readonly Frames _frames;
    readonly Typing _typing = new();
    readonly bool _hidden;
    Point _size;
    Voices? _voices;

    /// <summary>A window of that size, or one that fills the screen where that is too small.</summary>
    /// <param name="hidden">Draws into memory, without a display.</param>
    public WindowBackend(int width = 720, int height = 1280, bool hidden = false)
    {
        if (hidden) Sdl.UseNoDisplay();
        (_hidden, _size) = (hidden, new(width, height));
        _frames = new(_size, fits: !hidden);
        Sdl.Start();
        _frames.RunOneFrame();   // opens the window
        if (!hidden && Sdl.Driver is "offscreen" or "dummy") throw new NoDisplayException();
        if (!hidden) Sdl.SetSmallest(_frames.Window.Handle, SmallestWidth, SmallestHeight);
        if (_frames.FillsScreen) Sdl.Maximize(_frames.Window.Handle);
        Sdl.TypeAt(null);
    }

    public int Width => _hidden ? _size.X : _frames.Size.X;
    public int Height => _hidden ? _size.Y : _frames.Size.Y;
    public string Title { set => _frames.Window.Title = value; }
    public bool IsFullScreen { get => _frames.IsFullScreen; set => _frames.IsFullScreen = value; }
    public bool IsAway => !_hidden && Sdl.IsMinimised(_frames.Window.Handle);
    public string Clipboard { get => Sdl.Clipboard; set => Sdl.Clipboard = value; }
    public bool Draws => true;

    /// <summary>Begins a new picture, of another size, where there is no display.</summary>
    public void Resize(int width, int height)
    {
        _size = new(width, height);
        _frames.GraphicsDevice.Present();   // only then does the card free what nobody holds any more
    }

    public void Run(Action<float> frame)
    {
        _frames.Frame = seconds =>
        {
            _typing.Read(Height, Width);
            frame(seconds);
            _voices?.Update();
        };
        _frames.Run();
    }

    public void Quit() => _frames.Exit();

    public bool TakeEvent(out InputEvent happened) => _typing.Take(out happened);

    public void TypeAt(Rect? caret) =>
        Sdl.TypeAt(caret is { } c ? ((int)c.X, (int)(Height - c.Top), (int)c.Width, (int)c.Height) : null);

    public bool OpenUrl(string url)
    {
        // Only pages: anything else could start a program.
        if (!Uri.TryCreate(url, UriKind.Absolute, out var page) || page.Scheme is not ("https" or "http"))
        {
            Log.Warning($"Not a web page, so not opened: {url}");
            return false;
        }
        try
        {
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (System.ComponentModel.Win32Exception e)
        {
            Log.Warning($"No browser opened {page.AbsoluteUri}: {e.Message}");
            return false;
        }
    }

    public void Draw(DrawList seen, Texture? target)
    {
        if (target == null && _hidden) _frames.Gpu.Prepare(seen);
        else _frames.Gpu.Draw(seen, target);
    }

    public void Read(Texture target) => _frames.Gpu.Read(target);

    public void Forget(object held)
    {
        switch (held)
        {
            case Texture t: t.Held?.Dispose(); t.Held = null; break;
            case MeshData m: m.Held?.Dispose(); m.Held = null; break;
            case QuadBatch b: b.Held?.Dispose(); b.Held = null; break;
            case Clip c: c.Held?.Dispose(); c.Held = null; break;
        }
    }

    public IVoice? Play(Clip clip, bool loop, float from) => (_voices ??= new()).Play(clip, loop, from);

    public void Dispose()
    {
        Sdl.Stop();
        _voices?.StopAll();
        _frames.Dispose();
    }

    /// <summary>The graphics library's own loop.</summary>
    sealed class Frames : Game
    {
        readonly GraphicsDeviceManager _graphics;
        readonly Pace _pace = new();
        Point _windowed;   // the size to go back to

        public Action<float>? Frame;
        public Gpu Gpu = null!;

        /// <summary>The screen is too small for the size that was asked for.</summary>
        public bool FillsScreen { get; }

        public Frames(Point size, bool fits)
        {
            if (fits && Sdl.Screen is var (width, height) && (width < size.X || height < size.Y))
                (FillsScreen, size) = (true, new(width, height));
            _graphics = new(this)
            {
                GraphicsProfile = GraphicsProfile.HiDef, PreferMultiSampling = Gpu.Samples > 0, SynchronizeWithVerticalRetrace = true,
                PreferredBackBufferWidth = size.X, PreferredBackBufferHeight = size.Y,
                PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8,
                HardwareModeSwitch = false,
            };
            _graphics.PreparingDeviceSettings += (_,
                e) => e.GraphicsDeviceInformation.PresentationParameters.MultiSampleCount = Gpu.Samples;
            IsFixedTimeStep = false;
            IsMouseVisible = true;
            InactiveSleepTime = TimeSpan.Zero;
            Window.AllowUserResizing = true;
        }

        public Point Size =>
            new(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);

        public bool IsFullScreen
        {
            get => _graphics.IsFullScreen;
            set
            {
                if (value == _graphics.IsFullScreen) return;
                var before = Size;
                _graphics.IsFullScreen = value;
                if (value)
                {
                    _windowed = before;
                    _graphics.PreferredBackBufferWidth = GraphicsDevice.DisplayMode.Width;
                    _graphics.PreferredBackBufferHeight = GraphicsDevice.DisplayMode.Height;
                }
                else if (_windowed.X > 0)
                    (_graphics.PreferredBackBufferWidth, _graphics.PreferredBackBufferHeight) = (_windowed.X, _windowed.Y);
                _graphics.ApplyChanges();
            }
        }

        protected override void LoadContent() => Gpu = new(GraphicsDevice);

        protected override void Draw(GameTime time)
        {
            Frame?.Invoke(_pace.Next());
        }

        protected override void UnloadContent() => Gpu.Dispose();
    }
}
