namespace GaleHarbour.Engine;

/// <summary>Movements of a node and those below it, as keys in time, with events.</summary>
public sealed class KeyClip(string name, float length, bool loop = false)
{
    internal readonly record struct Track(string Path, Channel What, (float At, Vector3 Value)[] Keys, Ease Ease);

    /// <summary>What a track changes. The first number counts for alpha and on.</summary>
    public enum Channel { Pos, Angles, Scale, Alpha, On }

    public string Name { get; } = name;
    public float Length { get; } = length;
    public bool Loop { get; } = loop;
    internal readonly List<Track> Tracks = [];
    internal readonly List<(float At, string Name)> Events = [];

    /// <summary>Keys for one child, found by its path; "" is the node itself.</summary>
    public KeyClip Keys(string path, Channel what, Ease ease, params (float At, Vector3 Value)[] keys)
    {
        Tracks.Add(new(path, what, keys, ease));
        return this;
    }

    public KeyClip Event(float at, string name)
    {
        Events.Add((at, name));
        return this;
    }
}
