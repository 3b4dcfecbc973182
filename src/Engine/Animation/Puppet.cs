/*
 * Keeps a clone of the data's figure as a child named "Figure" and runs one clip on it at a time.
 * Show builds that child anew and then loops the first clip. Each Animate moves the time on, poses
 * the figure and tells the events passed; they come back through OnClipEvent because the player
 * has this node as its listener.
 */
namespace GaleHarbour.Engine;

/// <summary>Shows a <see cref="PuppetData"/> below its node and can change it for another.</summary>
public sealed class Puppet : Component, IClipEvent
{
    [Template] PuppetData? _data;
    [Template] public float TimeScale = 1;

    Node? _figure;
    ClipPlayer? _player;
    KeyClip? _clip;
    float _at;
    bool _loop;

    /// <summary>An event of the running animation, by its name.</summary>
    public event Action<string>? Event;

    /// <summary>The running animation's name; a finished one stays.</summary>
    public string Animation => _clip?.Name ?? "";
    /// <summary>
    /// No clip counts as ended; a looping one never ends.
    /// </summary>
    public bool Ended => _clip == null || !_loop && _at >= _clip.Length;

    public PuppetData? Data
    {
        get => _data;
        set
        {
            if (_data == value && Ok(_figure)) return;
            _data = value;
            Show();
        }
    }

    public void PlayFirst(bool loop = true) => Play(_data?.Clips.FirstOrDefault(), loop);

    public void Play(string name, bool loop)
    {
        var clip = _data?.Clips.FirstOrDefault(c => c.Name == name);
        if (clip == null) Log.Warning($"{this} has no animation '{name}'");
        else Play(clip, loop);
    }

    void IClipEvent.OnClipEvent(string name, string value) => Event?.Invoke(name);

    protected override void Created()
    {
        if (!Ok(_figure)) Show();
    }

    protected override void Animate()
    {
        if (_clip == null || Ended || !Ok(_figure)) return;
        var before = _at;
        _at += Clock.Delta * TimeScale;
        if (!_loop) _at = Math.Min(_at, _clip.Length);
        // Only the pose wraps; _at runs on through the rounds because Tell needs them: from 1.9 to
        // 2.1 with length 1 it tells events after 0.9, then those up to 0.1.
        _player!.Sample(_loop && _clip.Length > 0 ? _at % _clip.Length : _at);
        _player.Tell(before, _at, _loop ? _clip.Length : 0);
    }

    void Play(KeyClip? clip, bool loop)
    {
        _clip = clip;
        _loop = loop;
        // Just below 0, since Tell leaves out its starting moment and would miss an event at 0.
        _at = -float.Epsilon;
        _player = clip == null || !Ok(_figure) ? null : new(_figure, clip, Node);
        _player?.Sample(0);
    }

    void Show()
    {
        // A clone brings the figure of its template along.
        foreach (var kid in Node.Kids)
            if (kid.Name == "Figure") kid.DestroyNow();
        _figure = _data?.Figure.Clone(Node);
        if (_figure != null)
        {
            _figure.Name = "Figure";
            _figure.SetLayerDeep(Node.Layer);
            _figure.On = true;
        }
        // Comes after the clone, as Play makes no player without a figure.
        PlayFirst();
    }
}
