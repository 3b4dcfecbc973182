namespace GaleHarbour.Engine;

/// <summary>Plays key-frame clips by name.</summary>
public sealed class KeyClips : Component
{
    [Template] public List<KeyClip> Clips = [];
    [Template] public float Speed = 1;
    [Template] public bool PlayOnStart;

    readonly Dictionary<string, ClipPlayer> _players = [];
    KeyClip? _now;
    float _at;

    /// <summary>A clip has come to its end.</summary>
    public event Action<string>? Ended;
    public bool IsPlaying => _now != null && Working;
    public string Current => _now?.Name ?? "";

    /// <summary>Without a name it plays the first.</summary>
    public void Play(string? clip = null)
    {
        _now = clip == null ? Clips.FirstOrDefault() : Clips.Find(c => c.Name == clip);
        if (_now == null) Log.Warning($"{this} has no clip '{clip}'");
        _at = -float.Epsilon;   // so that events at 0 are told
        Show();
    }

    public void Stop() => _now = null;
    public bool Has(string clip) => Clips.Exists(c => c.Name == clip);
    /// <summary>An unknown clip counts as a short fade, so that nobody waits for ever.</summary>
    public float Length(string clip) => Clips.Find(c => c.Name == clip)?.Length ?? 0.3f;

    /// <summary>Puts the node as the clip has it at that moment.</summary>
    public void Sample(string clip, float at)
    {
        if (Clips.Find(c => c.Name == clip) is { } found) Player(found).Sample(at);
    }

    protected override void TurnedOn()
    {
        if (PlayOnStart) Play();
    }

    protected override void TurnedOff() => Stop();

    protected override void Animate()
    {
        if (_now is not { } clip) return;
        var before = _at;
        _at += Clock.Delta * Speed;
        var ended = !clip.Loop && _at >= clip.Length;
        if (ended) _at = clip.Length;
        Show();
        Player(clip).Tell(before, _at, clip.Loop ? clip.Length : 0);
        if (!ended || _now != clip) return;   // an event may have played another
        _now = null;
        Ended?.Invoke(clip.Name);
    }

    void Show()
    {
        if (_now is { } clip) Player(clip).Sample(clip.Loop && clip.Length > 0 ? Math.Max(0, _at) % clip.Length : _at);
    }

    ClipPlayer Player(KeyClip clip) => _players.TryGetValue(clip.Name, out var known) ? known : _players[clip.Name] = new(Node, clip);
}
