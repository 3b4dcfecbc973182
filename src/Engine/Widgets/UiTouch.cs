namespace GaleHarbour.Engine;

/// <summary>A finger, or the mouse, from its press to its release. Points are pixels from the lower left.</summary>
public sealed class UiTouch(int id)
{
    /// <summary>-1 is the mouse.</summary>
    public int Id { get; } = id;
    public Vector2 At { get; internal set; }
    public Vector2 Start { get; internal set; }
    /// <summary>The movement that is being told now.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 TotalDrag => At - Start;
    /// <summary>When it was pressed, by <see cref="Clock.RealNow"/>.</summary>
    public double PressTime { get; internal set; }
    public bool IsDown { get; internal set; }
    /// <summary>True once it has moved further than a tap does.</summary>
    public bool IsDragging { get; internal set; }
    /// <summary>Cleared by whoever has already done at the press what a click would do.</summary>
    public bool Clicks { get; set; } = true;

    /// <summary>What lies under it now.</summary>
    public Node? Over { get; internal set; }
    /// <summary>What was under it when it was pressed, and gets its drags.</summary>
    public Node? Pressed { get; internal set; }
    /// <summary>The camera that sees what is under it, or saw what was pressed.</summary>
    public Camera? Camera { get; internal set; }
    /// <summary>The point of the world where it touches what is under it.</summary>
    public Vector3 Point { get; internal set; }

    internal ScrollView? Scrolls;
    /// <summary>It was held too long, or stopped a list that was gliding: its release is no tap.</summary>
    internal bool NoTap;
    /// <summary>What a tap on what was pressed did then.</summary>
    internal int Meaning;
}
