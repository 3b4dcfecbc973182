using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Audio;

namespace GaleHarbour.Engine;

/// <summary>Plays clips on the sound device, if there is one.</summary>
sealed class Voices
{
    sealed class Voice(Clip clip, bool loop, float from) : IVoice
    {
        SoundEffectInstance? _sound;
        SoundEffect? _rest;      // what follows the place where it started in the middle
        float _volume = 1, _pitch, _pan;
        bool _paused, _stopped;

        /// <summary>Starts it as soon as its samples are there; false when it is over.</summary>
        public bool Go()
        {
            if (_stopped) return false;
            if (_sound != null) return _paused || _sound.State != SoundState.Stopped;
            if (_paused || !clip.Ready) return true;
            if (clip.Samples.Length == 0) return false;
            try
            {
                var whole = (SoundEffect)(clip.Held ??= Make(0));
                _sound = (from > 0 ? _rest = Make((int)(from * clip.Rate) * clip.Channels) : whole).CreateInstance();
                _sound.IsLooped = loop;
                Tune(_sound);
                _sound.Play();
            }
            catch (InstancePlayLimitException)
            {
                return false;   // too much at once: nobody hears one more
            }
            return true;
        }

        SoundEffect Make(int first)
        {
            // A loop that starts in the middle goes on from the beginning.
            var samples = clip.Samples.AsSpan();
            first = Math.Clamp(first, 0, Math.Max(0, samples.Length - clip.Channels));
            var bytes = new byte[(loop || first == 0 ? samples.Length : samples.Length - first) * 2];
            MemoryMarshal.AsBytes(samples[first..]).CopyTo(bytes);
            if (loop) MemoryMarshal.AsBytes(samples[..first]).CopyTo(bytes.AsSpan((samples.Length - first) * 2));
            return new(bytes, clip.Rate, clip.Channels == 2 ? AudioChannels.Stereo : AudioChannels.Mono);
        }

        public void Set(float volume, float pitch, float pan)
        {
            _volume = volume;
            _pitch = Math.Clamp(MathF.Log2(Math.Max(pitch, 0.01f)), -1, 1);
            _pan = Math.Clamp(pan, -1, 1);
            if (_sound != null) Tune(_sound);
        }

        void Tune(SoundEffectInstance sound)
        {
            sound.Volume = _volume;
            sound.Pitch = _pitch;
            sound.Pan = _pan;
        }

        public void Pause()
        {
            _paused = true;
            _sound?.Pause();
        }

        public void Resume()
        {
            _paused = false;
            _sound?.Resume();
        }

        public void Stop() => _stopped = true;

        public void End()
        {
            _sound?.Dispose();
            _rest?.Dispose();
            _sound = null;
            _rest = null;
            _stopped = true;
        }
    }

    const int Most = 64;

    readonly List<Voice> _all = [];
    readonly bool _silent;

    public Voices()
    {
        Hush();
        try
        {
            SoundEffect.Initialize();
        }
        catch (NoAudioHardwareException)
        {
            _silent = true;
            Log.Warning("There is no sound device, so the game is silent.");
        }
    }

    /// <summary>Linux's sound library writes pages to the error stream when it finds no device; one line of ours says as much.</summary>
    static unsafe void Hush()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&Nothing);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Nothing() { }

    public IVoice? Play(Clip clip, bool loop, float from)
    {
        if (_silent || _all.Count >= Most && !loop) return null;   // in a din nobody misses one more
        var voice = new Voice(clip, loop, from);
        _all.Add(voice);
        return voice;
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        for (var i = _all.Count - 1; i >= 0; i--)
        {
            if (_all[i].Go()) continue;
            _all[i].End();
            _all.RemoveAt(i);
        }
    }

    public void StopAll()
    {
        foreach (var voice in _all) voice.End();
        _all.Clear();
    }
}
