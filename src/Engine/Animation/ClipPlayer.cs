namespace GaleHarbour.Engine;

/// <summary>One clip on one node: knows the nodes that its tracks move.</summary>
sealed class ClipPlayer
{
    readonly Node _listener;
    readonly KeyClip _clip;
    readonly Node?[] _targets;

    /// <param name="listener">Whose components hear the events; the root itself if none is given.</param>
    public ClipPlayer(Node root, KeyClip clip, Node? listener = null)
    {
        (_listener, _clip) = (listener ?? root, clip);
        _targets = new Node?[clip.Tracks.Count];
        for (var i = 0; i < _targets.Length; i++)
        {
            var path = clip.Tracks[i].Path;
            _targets[i] = path == "" ? root : root.FindPath(path) ?? root.Find(path);
            if (_targets[i] == null) Log.Warning($"The clip '{clip.Name}' moves '{path}', which {root} has not");
        }
    }

    public void Sample(float at)
    {
        for (var i = 0; i < _targets.Length; i++)
            if (Ok(_targets[i])) _clip.Tracks[i].Apply(_targets[i]!, _clip.Tracks[i].At(at));
    }

    /// <summary>Tells the events after the one moment up to the other; a clip that goes round has the length of a round.</summary>
    public void Tell(float from, float to, float round = 0)
    {
        if (_clip.Events.Count == 0) return;
        for (var start = round > 0 ? MathF.Floor(Math.Max(0, from) / round) * round : 0; start <= to; start += round)
        {
            foreach (var (at, name, value) in _clip.Events)
                if (start + at > from && start + at <= to) Tell(name, value);
            if (round <= 0) return;
        }
    }

    void Tell(string name, string value)
    {
        _listener.Tell<IClipEvent>(c => c.OnClipEvent(name, value));
        if (Ok(_listener)) KeyClip.Heard?.Invoke(_listener, name, value);
    }
}
