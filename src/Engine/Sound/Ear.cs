namespace GaleHarbour.Engine;

/// <summary>Where the player hears from, and how loud everything is.</summary>
public static class Ear
{
    sealed class State
    {
        public Node? At;
        public float Volume = 1;
        public bool Paused;
    }

    static readonly PerWorld<State> _state = new(() => new());

    /// <summary>Without a place, the first camera's.</summary>
    public static Node? At
    {
        get => Ok(_state.Value.At) ? _state.Value.At : Painter.Cameras is [var first, ..] ? first.Node : null;
        set => _state.Value.At = value;
    }

    public static float Volume { get => _state.Value.Volume; set => _state.Value.Volume = Math.Clamp(value, 0, 1); }

    /// <summary>All sounds stand still.</summary>
    public static bool Paused { get => _state.Value.Paused; set => _state.Value.Paused = value; }
}
