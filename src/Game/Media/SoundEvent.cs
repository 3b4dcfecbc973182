using static GaleHarbour.AudioManager;

namespace GaleHarbour;

/// <summary>What clips can say of sounds. Where several are named, "A;B;C", one of them is played.</summary>
static class SoundEvent
{
    const int Near = 3, Far = 20;

    static AudioManager Sounds => AudioManager.Instance;

    public static readonly Dictionary<string, Action<Node, string>> All = new()
    {
        ["playSFX"] = (node, names) => Sounds.PlaySFX(node, One(names), ePlayType.OVERLAP),
        ["playUI"] = (node, names) => Sounds.PlayUI(node, One(names), ePlayType.OVERLAP),
        ["playUIAlone"] = (node, names) => Sounds.PlayUI(node, One(names), ePlayType.FORCE),
        // Softer from afar, and for crowds not all at once.
        ["play3D"] = (node, names) => Sounds.Play3DSound(node, One(names), false, Near, Far, 1, eType.SFX, true, Falloff.Linear),
        ["playSFXLang"] = (node, name) =>
        {
            // A voice, with the only language that has it.
            if (name.Split(';') is [var voice, var language] && language == Language.Instance.GetKestroLanguageCode())
                Sounds.PlaySFX(node, voice, ePlayType.OVERLAP);
        },
        ["playBGM"] = (_, name) => Sounds.PlayBGMOne(name, 0.5f),
        ["stopBGM"] = (_, _) => Sounds.StopBGM(),
        ["stopFadeOutBGM"] = (_, _) => Sounds.StopBGMFadeOut(),
        ["playAMB"] = (_, name) => Sounds.PlayAMB(name),
        ["playFadeInAMB"] = (_, name) => Sounds.PlayFadeInAMB(name),
        ["stopAMB"] = (_, name) => Sounds.StopAMB(name),
        ["stopFadeOutAMB"] = (_, name) => Sounds.StopFadeOutAMB(name),
    };

    static string One(string names) => names.Split(';') is { Length: > 1 } all ? all[Random.Shared.Next(all.Length)] : names;
}
