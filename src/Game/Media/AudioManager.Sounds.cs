namespace GaleHarbour;

// Sounds of the interface and of things in the scene.
public sealed partial class AudioManager
{
    const float Repetition = 0.05f;
    const int MostCopies = 3;

    readonly Dictionary<string, double> _lastPlayed = [];
    readonly List<(string Name, double Until)> _copies = [];
    readonly List<Speaker> _sounding = [], _silenced = [];
    bool _playsSounds = true, _plays3D = true;
    double _lastOfNone = double.NegativeInfinity;

    /// <summary>Loops in the scene start and stop themselves by this.</summary>
    public event Action<bool>? ControlLoopSound;

    float _soundLevel = 1;

    /// <summary>Of all sounds, also of those that can be heard now; 1 is as loud as they were made.</summary>
    public float SoundLevel
    {
        get => _soundLevel;
        set
        {
            _soundLevel = value;
            foreach (var speaker in _sounding.Concat(_silenced))
                if (Ok(speaker)) speaker.Level = value;
        }
    }

    public void SetPlaySFX(bool play)
    {
        _playsSounds = play;
        if (play)
        {
            foreach (var speaker in _silenced)
                if (Ok(speaker))
                {
                    speaker.Enabled = true;
                    speaker.Play();
                    _sounding.Add(speaker);
                }
            _silenced.Clear();
            return;
        }
        foreach (var speaker in _sounding)
            if (Ok(speaker))
            {
                if (speaker is { Loop: true, Playing: true }) _silenced.Add(speaker);   // what burns there goes on burning
                speaker.Enabled = false;   // cuts off what sounds once, too
            }
        _sounding.Clear();
    }

    public void Enable3DSound(bool enable)
    {
        if (enable && OptionManager.Instance.OptionSoundSfx == OptionToggle.Off) return;
        _plays3D = enable;
        ControlLoopSound?.Invoke(enable);
    }

    /// <summary>Without a node the sound belongs to the interface as a whole.</summary>
    public void PlayUI(Node? obj, string name, ePlayType playType = ePlayType.NONE, float delay = 0, float addVolum = 0) =>
        Later(delay, () => Play(obj, name, playType, 1 + addVolum, false, false));
    /// <param name="side">From -1, all to the left, to 1.</param>
    public void PlaySFX(Node? obj, string name, ePlayType playType = ePlayType.NONE, float delay = 0, float side = 0) =>
        Later(delay, () => Play(obj, name, playType, 1, true, false, side));
    public void PlayVolumeSFX(Node? obj, string name, float volume, ePlayType playType = ePlayType.NONE, float delay = 0) =>
        Later(delay, () => Play(obj, name, playType, volume, true, false));
    public void PlayLoopSFX(Node? obj, string name, ePlayType playType = ePlayType.NONE, float delay = 0) =>
        Later(delay, () => Play(obj, name, playType, 1, true, true));

    /// <summary>Sounds at a place where nothing else stands.</summary>
    public void PlaySFX(Vector3 targetPos, string name, ePlayType playType = ePlayType.NONE, float delay = 0)
    {
        var place = new Node(name) { Pos = targetPos };
        PlaySFX(place, name, playType, delay);
        place.Destroy((Find(eType.SFX, name)?.Length ?? 0) + delay + 1);
    }

    void Later(float delay, Action sound)
    {
        if (delay > 0) Run(PublicUIMethod.DelayCall(delay, sound));
        else sound();
    }

    void Play(Node? obj, string name, ePlayType playType, float volume, bool isLimited, bool loop, float side = 0)
    {
        if (!_playsSounds && !loop || obj is not (null or { OnInScene: true })) return;
        if (isLimited && (IsRepetition(name) || playType == ePlayType.OVERLAP && Copies(name) >= MostCopies)) return;
        if (Find(eType.SFX, name) is not { } clip) return;
        if (playType == ePlayType.OVERLAP && !loop)
        {
            // Many at once are a din, not a blow, and no two shots are quite alike.
            if (isLimited) volume /= MathF.Sqrt(1 + Copies(name));
            // A button that vanishes with its dialog must not take its click along.
            _copies.Add((name, Clock.RealNow + clip.Length + 0.01f));
            SpeakerOf(Node).Once(clip, volume, isLimited ? 0.92f + 0.16f * Random.Shared.NextSingle() : 1, side * 0.7f);
            return;
        }
        if (playType == ePlayType.NONE && Clock.RealNow - _lastOfNone < clip.Length) return;
        var speaker = SpeakerOf(obj ?? Node);
        if (playType is ePlayType.NONE or ePlayType.ONE && speaker.Playing) return;
        if (playType == ePlayType.NONE) _lastOfNone = Clock.RealNow;
        speaker.Loop = loop;
        speaker.Volume = volume;
        speaker.Spatial = 0;
        Begin(speaker, clip);
    }

    /// <summary>A sound from its place: full up to the near distance, silent beyond the far one when it falls off evenly.</summary>
    /// <remarks>A loop that begins while the player has the sounds off is heard once they are on again.</remarks>
    public void Play3DSound(Node? targetObj, string name, bool loop, int minDistance, int maxDistance, float volume, eType type,
        bool checkRepetition, Falloff rolloffMode)
    {
        if ((_playsSounds ? !_plays3D : !loop) || targetObj is not { OnInScene: true }) return;
        if (checkRepetition && IsRepetition(name) || Copies(name) >= MostCopies || Find(type, name) is not { } clip) return;
        var speaker = SpeakerOf(targetObj);
        speaker.Spatial = 1;
        speaker.Near = minDistance;
        speaker.Far = maxDistance;
        speaker.Falloff = rolloffMode;
        speaker.Volume = volume;
        speaker.Loop = loop;
        if (!loop) speaker.Once(clip);
        else if (speaker.Clip != clip || !speaker.Playing) Begin(speaker, clip);
    }

    /// <summary>What begins while sounds are off is heard once they are on again.</summary>
    void Begin(Speaker speaker, Clip clip)
    {
        speaker.Clip = clip;
        speaker.Play();
        if (_playsSounds) return;
        speaker.Enabled = false;
        _sounding.Remove(speaker);
        if (!_silenced.Contains(speaker)) _silenced.Add(speaker);
    }

    public void StopLoop3DSound(Node? targetObj, string name, eType type)
    {
        if (!Ok(targetObj) || targetObj.Get<Speaker>() is not { } speaker || speaker.Clip != Find(type, name)) return;
        speaker.Stop();
        _silenced.Remove(speaker);
    }

    Speaker SpeakerOf(Node node)
    {
        var speaker = node.GetOrAdd<Speaker>();
        (speaker.Enabled, speaker.Level) = (true, _soundLevel);
        if (_sounding.Contains(speaker)) return speaker;
        _sounding.RemoveAll(static s => !Ok(s));
        _sounding.Add(speaker);
        return speaker;
    }

    bool IsRepetition(string name)
    {
        if (Clock.RealNow < _lastPlayed.GetValueOrDefault(name, double.NegativeInfinity) + Repetition) return true;
        _lastPlayed[name] = Clock.RealNow;
        return false;
    }

    int Copies(string name)
    {
        var count = 0;
        for (var i = _copies.Count - 1; i >= 0; i--)
            if (_copies[i].Until <= Clock.RealNow) _copies.RemoveAt(i);
            else if (_copies[i].Name == name) count++;
        return count;
    }
}
