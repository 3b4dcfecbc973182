using System.Collections;

namespace GaleHarbour;

// Music and ambience. There is one music at a time, and the last request wins.
public sealed partial class AudioManager
{
    const float MusicFade = 1.5f, AmbienceFade = 1.25f, Change = 0.6f, LongestMaking = 30;

    /// <summary>A loop in the background: as loud as was asked for, times its fade, times what is allowed now.</summary>
    sealed class Background(Speaker speaker)
    {
        float _fade = 1, _goal = 1, _pace;

        public Speaker Speaker => speaker;

        public void Play(Clip clip, float volume, bool loop, float fadeIn, float allowed)
        {
            Volume = volume;
            _goal = 1;
            _pace = 1 / fadeIn;
            if (speaker.Playing && speaker.Clip == clip) return;   // called back before it was gone
            speaker.Clip = clip;
            speaker.Loop = loop;
            _fade = 0;
            Update(allowed);
            speaker.Play();
        }

        public float Volume { get; private set; }

        /// <summary>Fades away and stops.</summary>
        public void Leave(float seconds) => (_goal, _pace) = (0, 1 / seconds);

        public void Update(float allowed)
        {
            var step = _pace * Clock.RawDelta;
            _fade += Math.Clamp(_goal - _fade, -step, step);
            speaker.Volume = Volume * _fade * allowed;
            if (_fade == 0 && _goal == 0) speaker.Stop();
        }
    }

    readonly Dictionary<string, Background> _loops = [];
    bool _playsMusic = true;
    float _hush = 1;   // less while a voice or a celebration is heard
    string _musicName = "", _ambienceName = "";
    Background? _music;   // the tune that sounds now; the one before may still be fading

    public void SetPlayBGM(bool play) => _playsMusic = play;

    /// <summary>Of music and ambience; 1 is as loud as they were made.</summary>
    public float MusicLevel { get; set; } = 1;

    public void PlayBGM(string path, float volume = 1) => PlayMusic(path, volume, true, Change);
    public void PlayBGMOne(string path, float volume = 1) => PlayMusic(path, volume, false, Change);
    public void PlayBGMFadeIn(string path, float volume, bool loop) => PlayMusic(path, volume, loop, MusicFade);

    void PlayMusic(string name, float volume, bool loop, float fadeIn)
    {
        if (name == _musicName) return;
        _musicName = name;
        Run(Play());

        IEnumerator Play()
        {
            if (Find(eType.BGM, name) is not { } clip) yield break;
            // The old tune goes on until the new one has been made.
            for (var until = Clock.RealNow + LongestMaking; Display.Backend.Draws && !clip.Ready && Clock.RealNow < until;)
                yield return null;
            if (_musicName != name) yield break;
            var next = LoopOf(name, isMusic: true);
            if (next != _music) _music?.Leave(fadeIn);
            (_music = next).Play(clip, volume, loop, fadeIn, Allowed);
        }
    }

    float Allowed => _playsMusic ? _hush * MusicLevel : 0;

    Background LoopOf(string name, bool isMusic = false)
    {
        if (_loops.TryGetValue(name, out var known)) return known;
        var speaker = new Node(isMusic ? "AudioBGM" : "AudioAMB", Node).Add<Speaker>();
        speaker.Priority = isMusic ? 0 : 1;
        return _loops[name] = new(speaker);
    }

    public void StopBGM()
    {
        _musicName = "";
        _music?.Leave(Change);
    }

    public void StopBGMFadeOut()
    {
        _musicName = "";
        _music?.Leave(MusicFade);
    }

    public void CurBGMPause() => _music?.Speaker.Pause();
    public void CurBGMResume() => _music?.Speaker.Resume();
    public bool IsPlayBGM() => _music?.Speaker.Playing == true;

    /// <summary>How much of the piece has been heard.</summary>
    public float getBgmPos(string path) =>
        _music is { } music && Find(eType.BGM, path) is { Length: > 0 } clip ? music.Speaker.At / clip.Length : 0;

    public void PlayAMB(string name, float volume = 1) => PlayAmbience(name, volume, Change);
    public void PlayFadeInAMB(string name) => PlayAmbience(name, 1, AmbienceFade);

    void PlayAmbience(string name, float volume, float fadeIn)
    {
        if (name == _ambienceName || Find(eType.AMB, name) is not { } clip) return;
        _ambienceName = name;
        LoopOf(name).Play(clip, volume, true, fadeIn, Allowed);
    }

    public void StopAMB(string name) => StopAmbience(name, Change);
    public void StopFadeOutAMB(string name) => StopAmbience(name, AmbienceFade);

    void StopAmbience(string name, float seconds)
    {
        if (!_loops.TryGetValue(name, out var loop)) return;
        loop.Leave(seconds);
        if (_ambienceName == name) _ambienceName = "";
    }

    public void StopSound_BGM_AMB()
    {
        StopBGM();
        foreach (var loop in _loops.Values) loop.Leave(Change);
        _ambienceName = "";
    }

    // Music steps back for a voice or a scene, and returns.
    public void SetBGM_AMB_Volum_Zero() => _hush = 0;
    public void recovery_Volum_BGM_AMB() => _hush = 1;

    /// <param name="fWaitForSecond">A tenth of the time that it takes.</param>
    public IEnumerator Increasing_Volum_BGM_AMB(float fWaitForSecond)
    {
        while (_hush < 1)
        {
            _hush = Math.Min(1, _hush + 0.1f * Clock.RawDelta / fWaitForSecond);
            yield return null;
        }
    }
}
