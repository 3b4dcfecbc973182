namespace GaleHarbour;

/// <summary>What a ship of the sea map shows: its broadsides, smoke and fire, and the glow of a prize.</summary>
public sealed class ShipAniController : Component
{
    public enum AttackState { NONE, RATTACK, LATTACK }
    public enum DamageState { OFF, SMOKE, FIRE }

    const int MostVolleys = 5;
    /// <summary>From first shot to first shot.</summary>
    const float Broadside = 0.85f;
    const KIND_OBJ Smoke = KIND_OBJ.FX_Field_ShipDurability01, Fire = KIND_OBJ.FX_Field_ShipDurability02;

    readonly Dictionary<KIND_OBJ, Node> _effects = [];
    Node? _root, _target;
    AttackState _attack;
    KIND_OBJ _rank;
    int _shipKind = 1, _volleys;
    bool _sound = true;

    protected override void Created()
    {
        _root = Node.Find("EffectDummyRoot");
        if (_root == null) Log.Warning("Field Ship EffectDummyRoot is null!");
    }

    public void SetShipKind(int kind)
    {
        _shipKind = kind;
        SetAttackEffect(AttackState.NONE, null, true);
    }

    public void RunAnimation(string name) => Node.GetBelow<StateAnim>()?.Play(name);

    /// <summary>Fires one broadside after the other to that side for as long as it is asked to.</summary>
    /// <param name="target">Where the shots hit; without one nobody sees them hit.</param>
    public void SetAttackEffect(AttackState astate, Node? target, bool sound)
    {
        (_target, _sound) = (target, sound);
        if (astate == _attack) return;
        _attack = astate;
        CancelCalls();
        if (astate == AttackState.NONE) return;
        _volleys = Math.Clamp(TableShipInfo.Instance.Get(_shipKind, 1)?.specCannonCnt ?? 1, 1, MostVolleys);
        for (var i = 0; i < _volleys; i++) Call(Volley, 0.05f * i + 0.05f * Random.Shared.NextSingle());
        Call(Hit, 0.22f);
        Call(Reload, Broadside + 0.1f * Random.Shared.NextSingle());
    }

    void Reload() => _attack = AttackState.NONE;

    void Volley()
    {
        if (EffectLimitHelper.AcquireInstanceLIMIT(KIND_OBJ.FX_Field_ShipCannon, _root, 2) is not { } flash) return;
        if (_sound) EffectLimitHelper.Play3DSoundLIMIT(_root, $"SFX_B_Cannon{Random.Shared.Next(1, 3):D2}", 3, 20);
        var side = _attack == AttackState.LATTACK ? -1 : 1;
        (flash.LocalPos, flash.LocalAngles) = (new(side * 0.09f, 0, 0.3f * (Random.Shared.NextSingle() - 0.5f)), new(0,
            side < 0 ? 180 : 0, 0));
    }

    void Hit()
    {
        if (!Ok(_target) || FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Field_CastleHit, null,
            specificLayerID: FXManager.LayerOf(_target)) is not { } hit) return;
        hit.Pos = _target.Pos;
        if (_sound) EffectLimitHelper.Play3DSoundLIMIT(_root, "SFX_B_ShipHit", 3, 20);
    }

    public void SetDamageLevel(DamageState dstate)
    {
        Show(Smoke, dstate != DamageState.OFF);
        Show(Fire, dstate == DamageState.FIRE);
    }

    /// <summary>By what is left of her, from 0 to 1.</summary>
    public void SetDamageLevel(float durability) =>
        SetDamageLevel(durability <= 0.1f ? DamageState.FIRE : durability <= 0.6f ? DamageState.SMOKE : DamageState.OFF);

    public void ReleaseAllEffect() => SetDamageLevel(DamageState.OFF);

    /// <summary>Marks the ship of somebody who has won a prize.</summary>
    public void SetRankShipEffect(KIND_OBJ effectKind)
    {
        ReleaseShipRankEffect();
        if (PublicMethod.IsBattleRoyalServer() || effectKind is <= KIND_OBJ.FX_Field_ShipRank_Start or >= KIND_OBJ.FX_Field_ShipRank_End)
            return;
        Show(_rank = effectKind, true);
    }

    public void ReleaseShipRankEffect() => Show(_rank, false);

    void Show(KIND_OBJ kind, bool on)
    {
        if (on == _effects.ContainsKey(kind)) return;
        if (!on)
        {
            _effects.Remove(kind, out var gone);
            FXManager.Instance.ReleaseInstance(kind, gone);
        }
        else if (FXManager.Instance.AcquireInstance(kind, _root, manageTimeLife: false) is { } effect) _effects[kind] = effect;
    }

    protected override void TurnedOff()
    {
        CancelCalls();
        (_attack, _target) = (AttackState.NONE, null);
    }
}
