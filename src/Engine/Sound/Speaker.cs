namespace GaleHarbour.Engine;

/// <summary>Plays clips where its node stands. Position and end follow the clock, so they are right without a sound device too.</summary>
public sealed class Speaker : Component
{
    [Template] Clip? _clip;
    [Template] public bool Loop;
    [Template] public bool Mute;
    [Template] public float Volume = 1;
    /// <summary>How far whoever listens has turned down sounds of its kind.</summary>
    public float Level = 1;
    /// <summary>1 is the clip's own speed.</summary>
    [Template] public float Pitch = 1;
    /// <summary>0 is heard everywhere alike, 1 from its place.</summary>
    [Template] public float Spatial;
    /// <summary>Full volume up to here.</summary>
    [Template] public float Near = 1;
    /// <summary>Does not get fainter, or when linear is not heard, beyond.</summary>
    [Template] public float Far = 500;
    [Template] public Falloff Falloff;
    /// <summary>When too many sound at once, the highest numbers fall silent.</summary>
    [Template] public int Priority = 128;

    readonly List<(IVoice Voice, float Volume, float Pitch, float Pan, float Left)> _once = [];
    IVoice? _voice;
    float _at;
    bool _paused, _held;

    /// <summary>A new clip stops the one that plays.</summary>
    public Clip? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value) return;
            Stop();
            _clip = value;
        }
    }

    public bool Playing { get; private set; }

    /// <summary>Seconds from the clip's start.</summary>
    public float At
    {
        get => _at;
        set
        {
            _at = Math.Clamp(value, 0, Clip?.Length ?? 0);
            if (Playing) Sound();
        }
    }

    public void Play()
    {
        if (Clip == null || !Working) return;
        Playing = true;
        _paused = false;
        _at = 0;
        Sound();
    }

    public void Stop()
    {
        Playing = false;
        _paused = false;
        _at = 0;
        Silence();
    }

    public void Pause()
    {
        if (!Playing) return;
        (Playing, _paused) = (false, true);
        _voice?.Pause();
    }

    public void Resume()
    {
        if (!_paused) return;
        (Playing, _paused) = (true, false);
        _voice?.Resume();
    }

    /// <summary>Plays a clip on top of whatever sounds; while all sounds stand still its moment passes unheard.</summary>
    /// <param name="pan">From -1, all to the left, to 1; added to where the speaker stands.</param>
    public void Once(Clip clip, float volume = 1, float pitch = 1, float pan = 0)
    {
        if (!Working || Ear.Paused || Display.Backend.Play(clip, false, 0) is not { } voice) return;
        _once.Add((voice, volume, pitch, pan, clip.Length / pitch));
        Adjust(voice, volume, pitch, pan);
    }

    protected override void TurnedOff()
    {
        Stop();
        foreach (var sound in _once) sound.Voice.Stop();
        _once.Clear();
    }

    protected override void LateFrame()
    {
        if (Ear.Paused != _held) Hold(Ear.Paused);
        if (_held) return;
        var passed = Clock.RawDelta * Pitch;
        for (var i = _once.Count - 1; i >= 0; i--)
        {
            var (voice, volume, pitch, pan, left) = _once[i];
            if (left <= passed) _once.RemoveAt(i);
            else
            {
                _once[i] = (voice, volume, pitch, pan, left - passed);
                Adjust(voice, volume, pitch, pan);
            }
        }
        if (!Playing || Clip == null) return;
        _at += passed;
        if (_at >= Clip.Length)
        {
            if (Loop) _at %= Math.Max(Clip.Length, 1e-3f);
            else
            {
                Stop();
                return;
            }
        }
        if (_voice != null) Adjust(_voice, 1);
    }

    void Sound()
    {
        Silence();
        if (Ear.Paused != _held) Hold(Ear.Paused);
        _voice = Display.Backend.Play(Clip!, Loop, _at);
        if (_voice == null) return;
        Adjust(_voice, 1);
        if (_held) _voice.Pause();
    }

    void Silence()
    {
        _voice?.Stop();
        _voice = null;
    }

    void Hold(bool paused)
    {
        _held = paused;
        foreach (var sound in _once) Turn(sound.Voice, paused);
        if (_voice != null && Playing) Turn(_voice, paused);

        static void Turn(IVoice voice, bool paused)
        {
            if (paused) voice.Pause();
            else voice.Resume();
        }
    }

    void Adjust(IVoice voice, float volume, float pitch = 1, float pan = 0)
    {
        volume *= Mute ? 0 : Volume * Level * Ear.Volume;
        if (Spatial > 0 && Ear.At is { } ear)
        {
            var to = Node.Pos - ear.Pos;
            var distance = to.Length();
            var heard = Falloff == Falloff.Linear
                ? Math.Clamp((Far - distance) / Math.Max(Far - Near, 1e-3f), 0, 1)
                : Near / Math.Clamp(distance, Near, Math.Max(Near, Far));
            volume *= 1 + (heard - 1) * Spatial;
            if (distance > 1e-3f) pan += Vector3.Dot(to / distance, ear.Right) * Spatial * 0.8f;
        }
        voice.Set(Math.Clamp(volume, 0, 1), Pitch * pitch, Math.Clamp(pan, -1, 1));
    }
}
