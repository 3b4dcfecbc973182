namespace GaleHarbour;

// In the water: rings while it treads water, spray and splashing while it swims.
public sealed partial class TerritoryUnitMovement3D
{
    const string Splashing = "SFX_T_Lord_Swimming";

    /// <summary>Ships and boats swim without it.</summary>
    public bool EnableSwimEffect = true;

    (KIND_OBJ Kind, Node Effect)? _swim;

    void Swim(bool swims)
    {
        KIND_OBJ? wanted = !swims || !EnableSwimEffect || !Ok(_effects) ? null : IsPlay ? KIND_OBJ.FX_Territory_LordSwim
            : KIND_OBJ.FX_Territory_LordSwimIdle;
        if (_swim?.Kind == wanted) return;
        if (_swim is { } before)
        {
            if (before.Kind == KIND_OBJ.FX_Territory_LordSwim)
                AudioManager.Instance.StopLoop3DSound(Node, Splashing, AudioManager.eType.SFX);
            FXManager.Instance.ReleaseInstance(before.Kind, before.Effect);
        }
        _swim = null;
        if (wanted is not { } kind || FXManager.Instance.AcquireInstance(kind, _effects, manageTimeLife: false) is not { } effect) return;
        _swim = (kind, effect);
        if (kind == KIND_OBJ.FX_Territory_LordSwim)
            AudioManager.Instance.Play3DSound(Node, Splashing, true, 3, 60, 1, AudioManager.eType.SFX, false, Falloff.Linear);
    }
}
