namespace GaleHarbour;

/// <summary>Plays music, ambience and sounds by their names, as the player's options allow.</summary>
public sealed partial class AudioManager : Component
{
    public enum eType { BGM, SFX, AMB }

    /// <summary>What happens when the target already sounds.</summary>
    public enum ePlayType
    {
        /// <summary>Not while anything of this kind sounds.</summary>
        NONE,
        /// <summary>Not while the target sounds.</summary>
        ONE,
        /// <summary>On top of it.</summary>
        OVERLAP,
        /// <summary>Instead of it.</summary>
        FORCE,
        ADD,
    }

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

    static Clip? Find(eType type, string name)
    {
        if (name == "") return null;
        var path = $"Sound/{type}/{name}";
        if (Assets.Exists<Clip>(path)) return Assets.Load<Clip>(path);
        Log.Warning($"There is no sound {path}.");
        return null;
    }

    protected override void Created()
    {
        if (Display.Backend.Draws) Call(MakePortTune, delay: 0.5f);   // behind the first picture
    }

    /// <summary>It takes longer to make than the loading bar needs for its first steps.</summary>
    static void MakePortTune() => _ = Find(eType.BGM, "BGM_Territory")?.Ready;

    protected override void Frame()
    {
        foreach (var loop in _loops.Values) loop.Update(Allowed);
    }
}
