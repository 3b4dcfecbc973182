namespace GaleHarbour.Engine;

/// <summary>
/// Hands on the window's events. On Linux the key that ends a composition arrives before the composed text;
/// such a key's text waits here until the composition has come, for one frame at most.
/// </summary>
sealed class Typing
{
    readonly Queue<InputEvent> _ready = new();
    string _composing = "", _early = "";
    bool _waited;
    Vector2 _mouse;

    public bool Take(out InputEvent happened) => _ready.TryDequeue(out happened);

    /// <summary>Once a frame, with the window's size.</summary>
    public void Read(int height, int width)
    {
        _waited = _early != "";
        while (Sdl.Take(out var e)) Add(e, height, width);
        if (_waited) Release();
    }

    void Add(InputEvent e, int height, int width)
    {
        if (e.Kind is InputKind.TouchDown or InputKind.TouchMoved or InputKind.TouchUp)
            e = e with { At = e.At * new Vector2(width, height) };
        // The system does not say where the wheel was turned.
        if (e.Kind == InputKind.Wheel) e = e with { At = _mouse };
        else if (e.Kind is InputKind.PointerMoved or InputKind.PointerDown or InputKind.PointerUp) _mouse = e.At;
        if (e.Kind == InputKind.Text && _composing != "" && e.Text != _composing)
        {
            _early += e.Text;
            return;
        }
        _ready.Enqueue(e with { At = new(e.At.X, height - e.At.Y) });
        if (e.Kind == InputKind.Compose) _composing = e.Text;
        if (e.Kind == InputKind.Text || e.Kind == InputKind.Compose && e.Text == "") Release();
    }

    void Release()
    {
        if (_early != "") _ready.Enqueue(new(InputKind.Text, Text: _early));
        (_early, _waited) = ("", false);
    }
}
