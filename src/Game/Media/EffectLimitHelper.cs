namespace GaleHarbour;

/// <summary>Keeps a great battle readable: refuses flashes and shots when there are many already.</summary>
public static class EffectLimitHelper
{
    const int BossDistance = 20, BossEffects = 1, BossSounds = 3;

    static readonly Dictionary<KIND_OBJ, (int Most, GameCameraController.CameraLayerType Seen)> _effects = new()
    {
        [KIND_OBJ.FX_Field_ShipCannon] = (30, GameCameraController.CameraLayerType.C2),
    };
    static readonly Dictionary<string, (int Most, float Length)> _sounds = new() { ["SFX_B_Cannon01"] = (6, 1.43f),
        ["SFX_B_Cannon02"] = (6, 1.67f), ["SFX_B_ShipHit"] = (6, 0.9f) };

    sealed class State
    {
        public readonly List<(KIND_OBJ Kind, Vector3 At, double Until)> Effects = [];
        public readonly List<(string Name, double Until)> Sounds = [];
    }

    static readonly PerWorld<State> _state = new(() => new());

    /// <summary>Whether a place of the ground lies in the picture, a little beyond its edge included.</summary>
    static bool IsInScreen(in Matrix4x4 view, Vector3 at)
    {
        const float beyond = 1.1f;
        var seen = Vector4.Transform(at, view);
        return seen.W > 0 && MathF.Abs(seen.X) <= beyond * seen.W && MathF.Abs(seen.Y) <= beyond * seen.W;
    }

    public static Node? AcquireInstanceLIMIT(KIND_OBJ kind, Node? parent, float time)
    {
        if (!Ok(parent) || !_effects.TryGetValue(kind, out var limit)
            || GameCameraController.Instance?.GetCamera(limit.Seen) is not { } camera) return null;
        var view = camera.ToCamera * camera.Lens;
        var at = parent.Pos with { Y = 0 };
        if (!IsInScreen(view, at)) return null;
        var (running, count) = (_state.Value.Effects, 0);
        for (var i = running.Count - 1; i >= 0; i--)
            if (running[i].Until <= Clock.RealNow) running.RemoveAt(i);
            else if (running[i].Kind == kind && IsInScreen(view, running[i].At)) count++;
        if (count >= limit.Most || count > BossEffects && User.Instance.Field_Type == FieldType.PVP && IsNearBoss(at)) return null;
        running.Add((kind, at, Clock.RealNow + time));
        return FXManager.Instance.AcquireInstance(kind, parent, time: time);
    }

    public static void Play3DSoundLIMIT(Node? parent, string soundName, int minDistance, int maxDistance)
    {
        if (!Ok(parent) || !_sounds.TryGetValue(soundName, out var limit)) return;
        var (playing, count) = (_state.Value.Sounds, 0);
        for (var i = playing.Count - 1; i >= 0; i--)
            if (playing[i].Until <= Clock.RealNow) playing.RemoveAt(i);
            else if (playing[i].Name == soundName) count++;
        if (count >= limit.Most || count > BossSounds && IsNearBoss(parent.Pos)) return;
        playing.Add((soundName, Clock.RealNow + limit.Length));
        AudioManager.Instance.Play3DSound(parent, soundName, false, minDistance, maxDistance, 1, AudioManager.eType.SFX, true,
            Falloff.Linear);
    }

    /// <summary>Around a world boss all fleets gather.</summary>
    static bool IsNearBoss(Vector3 at) => FieldMapManager.IsNearWorldBoss(User.Instance.Field_Type, at, BossDistance);
}
