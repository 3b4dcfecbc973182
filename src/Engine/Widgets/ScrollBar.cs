namespace GaleHarbour.Engine;

/// <summary>Shows which part of a content is in view, by the place and length of its foreground.</summary>
public sealed class ScrollBar : Slider
{
    const float Shortest = 40;

    /// <summary>The share of the content that is in view.</summary>
    [Template] float _barSize = 1;
    Vector2 _grip;
    float _from;

    /// <summary>Takes a place and length from the content, without telling it back.</summary>
    public void Follow(float value, float size)
    {
        _barSize = Math.Clamp(size, 0, 1);
        Set(value, notify: false);
        Show();
    }

    public override void OnPress(bool down)
    {
        if (!Working || Here() is not { } at) return;
        (_grip, _from) = (at, Value);
        if (!down) DragFinished.Run();
    }

    public override void OnDrag(Vector2 delta)
    {
        if (!Working || Here() is not { } at) return;
        var free = Free;
        if (free > 0) Value = _from + (IsVertical ? _grip.Y - at.Y : at.X - _grip.X) / free;
    }

    float Length => Math.Max(Math.Min(Shortest, Along), Along * _barSize);
    float Along => IsVertical ? Track.Height : Track.Width;
    float Free => Along - Length;

    protected override void Show()
    {
        if (!Ok(Foreground)) return;
        var track = Track;
        var from = Free * Value;
        // A vertical bar runs down, as its content does.
        var r = IsVertical ? new Rect(track.X, track.Top - from - Length, track.Width, Length)
            : new(track.X + from, track.Y, Length, track.Height);
        Foreground.Size = r.Size;
        Foreground.Node.Pos = Node.ToWorld(new(r.X + r.Width * Foreground.Pivot.Across(), r.Y + r.Height * Foreground.Pivot.Up(), 0));
    }
}
