namespace GaleHarbour.Engine;

/// <summary>Movements of a node and those below it, as keys in time, with events.</summary>
public sealed class KeyClip(string name, float length, bool loop = false)
{
    /// <summary>What a track usually changes. Alpha and On take the first number of their keys.</summary>
    public enum Channel { Pos, Angles, Scale, Alpha, On }

    static readonly Action<Node, Vector3>[] _channels =
    [
        (n, v) => n.LocalPos = v,
        (n, v) => n.LocalAngles = v,
        (n, v) => n.LocalScale = v,
        (n, v) => { if (n.Get<IAlpha>() is { } a) a.Alpha = v.X; },
        (n, v) => n.On = v.X >= 0.5f,
    ];

    internal static void Set(Node node, Channel what, Vector3 value) => _channels[(int)what](node, value);

    internal sealed record Track(string Path, Action<Node, Vector3> Apply, (float At, Vector3 Value)[] Keys, Ease Ease)
    {
        public Vector3 At(float time)
        {
            var next = 0;
            while (next < Keys.Length && Keys[next].At <= time) next++;
            if (next == 0) return Keys[0].Value;
            if (next == Keys.Length) return Keys[^1].Value;
            var (a, b) = (Keys[next - 1], Keys[next]);
            return Vector3.Lerp(a.Value, b.Value, Ease.At((time - a.At) / (b.At - a.At)));
        }
    }

    static readonly PerWorld<Action<Node, string, string>?> _heard = new(() => null);

    /// <summary>
    /// Hears the events of all clips, with the node that they play on: so a clip can call for sounds and effects that only the game knows.
    /// </summary>
    public static Action<Node, string, string>? Heard
    {
        get => _heard.Value;
        set => _heard.Value = value;
    }

    public string Name { get; } = name;
    public float Length { get; } = length;
    public bool Loop { get; } = loop;
    internal readonly List<Track> Tracks = [];
    internal readonly List<(float At, string Name, string Value)> Events = [];

    /// <summary>Keys in order of time for one child, found by its path or name; "" is the node itself.</summary>
    public KeyClip Keys(string path, Channel what, Ease ease, params (float At, Vector3 Value)[] keys) =>
        Keys(path, _channels[(int)what], ease, keys);

    /// <summary>Keys for anything else that a node shows.</summary>
    public KeyClip Keys(string path, Action<Node, Vector3> apply, Ease ease, params (float At, Vector3 Value)[] keys)
    {
        if (keys.Length > 0) Tracks.Add(new(path, apply, keys, ease));
        return this;
    }

    /// <summary>Calls <see cref="IClipEvent"/> and <see cref="Heard"/> when the clip passes this moment.</summary>
    public KeyClip Event(float at, string name, string value = "")
    {
        Events.Add((at, name, value));
        return this;
    }
}
