namespace GaleHarbour.Engine;

/// <summary>Plays key-frame clips by name.</summary>
public sealed class KeyClips : Component
{
    [Template] public List<KeyClip> Clips = [];
    [Template] public float Speed = 1;
    [Template] public bool PlayOnStart;

    /// <summary>A clip has come to its end.</summary>
    public event Action<string>? Ended;
    public bool IsPlaying => Pending.Value(false);

    /// <summary>Without a name it plays the first.</summary>
    public void Play(string? clip = null) => Pending.Do();
    public void Stop() => Pending.Do();
    public bool Has(string clip) => Clips.Exists(c => c.Name == clip);
    /// <summary>An unknown clip counts as a short fade, so that nobody waits for ever.</summary>
    public float Length(string clip) => Clips.Find(c => c.Name == clip)?.Length ?? 0.3f;
    /// <summary>Puts the node as the clip has it at that moment.</summary>
    public void Sample(string clip, float at) => Pending.Do();
}
