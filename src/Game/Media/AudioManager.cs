using System.Collections;

namespace GaleHarbour;

/// <summary>Plays music, ambience and sounds by their names, as the player's options allow.</summary>
public sealed partial class AudioManager : Component
{
    public enum eType { BGM, SFX, AMB }

    /// <summary>What happens when the target already sounds.</summary>
    public enum ePlayType { NONE, ONE, OVERLAP, FORCE, ADD }

    static readonly PerWorld<AudioManager?> _instance = new(() => null);

    public static AudioManager Instance
    {
        get
        {
            if (OrNull(_instance.Value) is { } there) return there;
            var root = new Node("@AudioManager");
            root.KeepAcrossScenes();
            return _instance.Value = root.Add<AudioManager>();
        }
    }

    /// <summary>Loops in the scene start and stop themselves by this.</summary>
    public event Action<bool>? ControlLoopSound;

    public void SetPlayBGM(bool play) => Pending.Do();
    public void SetPlaySFX(bool play) => Pending.Do();
    public void Enable3DSound(bool enable) => Pending.Do();

    public void PlayBGM(string path, float volume = 1) => Pending.Do();
    public void PlayBGMOne(string path, float volume = 1) => Pending.Do();
    public void PlayBGMFadeIn(string path, float volume, bool loop) => Pending.Do();
    public void StopBGM() => Pending.Do();
    public void StopBGMFadeOut() => Pending.Do();
    public void CurBGMPause() => Pending.Do();
    public void CurBGMResume() => Pending.Do();
    public void PlayAMB(string name, float volume = 1) => Pending.Do();
    public void PlayFadeInAMB(string name) => Pending.Do();
    public void StopAMB(string name) => Pending.Do();
    public void StopSound_BGM_AMB() => Pending.Do();

    // Music steps back for a voice or a scene, and returns.
    public void SetBGM_AMB_Volum_Zero() => Pending.Do();
    public void recovery_Volum_BGM_AMB() => Pending.Do();
    public IEnumerator Increasing_Volum_BGM_AMB(float fWaitForSecond)
    {
        Pending.Do();
        yield break;
    }

    public void PlayUI(Node? obj, string name, ePlayType playType = ePlayType.NONE, float delay = 0, float addVolum = 0) => Pending.Do();
    public void PlaySFX(Node? obj, string name, ePlayType playType = ePlayType.NONE, float delay = 0) => Pending.Do();
    public void PlaySFX(Vector3 targetPos, string name, ePlayType playType = ePlayType.NONE, float delay = 0) => Pending.Do();
    public void PlayVolumeSFX(Node? obj, string name, float volume, ePlayType playType = ePlayType.NONE, float delay = 0) => Pending.Do();
    public void PlayLoopSFX(Node? obj, string name, ePlayType playType = ePlayType.NONE, float delay = 0) => Pending.Do();
    public void Play3DSound(Node? targetObj, string name, bool loop, int minDistance, int maxDistance, float volume, eType type, bool checkRepetition, float reverbZoneMix, float spread, Falloff rolloffMode) => Pending.Do();
    public void StopLoop3DSound(Node? targetObj, string name, eType type) => Pending.Do();
}
