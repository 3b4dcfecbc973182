namespace GaleHarbour;

// Effects on the ship, and how much it has suffered.
public sealed partial class TerritoryObjectController
{
    const KIND_OBJ Smoke = KIND_OBJ.FX_Territory_ShipDurability01, Fire = KIND_OBJ.FX_Territory_ShipDurability02;

    /// <summary>Unique ships that shine, and what from.</summary>
    static readonly Dictionary<KIND_OBJ, KIND_OBJ> _auras = new()
    {
        [KIND_OBJ.U_T_Ship_01] = KIND_OBJ.FX_Territory_UniqueShipAura2, [KIND_OBJ.U_T_Ship_02] = KIND_OBJ.FX_Territory_UniqueShipAura2,
        [KIND_OBJ.U_T_Ship_03] = KIND_OBJ.FX_Territory_UniqueShipAura2, [KIND_OBJ.U_T_Ship_04] = KIND_OBJ.FX_Territory_UniqueShipAura2,
        [KIND_OBJ.U_T_Ship_05] = KIND_OBJ.FX_Territory_UniqueShipAura3,
    };

    /// <summary>Those that last until they are taken off.</summary>
    readonly Dictionary<KIND_OBJ, Node> _effects = [];

    void AttachAura(Node model)
    {
        if (_auras.TryGetValue((KIND_OBJ)KindId.GetSubKind(RecycleType.Object, _realGoKind), out var aura))
            Attach(aura, model.Find("DM_FX_Bottom"));
    }

    void Attach(KIND_OBJ kind, Node? place)
    {
        if (place != null && !_effects.ContainsKey(kind)
            && FXManager.Instance.AcquireInstance(kind, place, manageTimeLife: false) is { } effect) _effects[kind] = effect;
    }

    void Detach(KIND_OBJ kind)
    {
        if (_effects.Remove(kind, out var effect)) FXManager.Instance.ReleaseInstance(kind, effect);
    }

    void ReleaseEffects()
    {
        foreach (var kind in _effects.Keys.ToArray()) Detach(kind);
    }

    /// <summary>0 is whole, 1 smokes, 2 burns.</summary>
    public void SetDamageLevel(int level)
    {
        var place = Model?.Find("DM_FX");
        if (level > 0) Attach(Smoke, place);
        else Detach(Smoke);
        if (level > 1) Attach(Fire, place);
        else Detach(Fire);
    }

    public void AttachEffect(KIND_OBJ kind) => FXManager.Instance.AcquireInstance(kind, Model);

    // Who looks at the ship from near, or at her crew, sees them under furled sails; painted ones are what he wants to see.
    protected override void Frame() => OrNull(_animator)?.SetBool("Sail_Off",
        !UIFormManager.Instance.isShow<ShipColorDlg>() && (CrewCount > 0 || CamController_TerritoryShip.TargetShipController == this));

    /// <summary>A short glitter while something is done to the ship.</summary>
    public void RunShipActionEffect(Node parent)
    {
        if (FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Territory_ShipAction, parent, 5) is { } effect)
            effect.Rot = Quaternion.Identity;
    }

    /// <summary>The ship falls into the water and comes to rest.</summary>
    public void RunLandingAni() => OrNull(_animator)?.Play("T_Ship_Landing");
    public void RunUpgradeAni() => Perform("T_ShipUpgrade_Animation");
    public void RunFreightAni() => Perform("T_Assign_Animation");

    void Perform(string animation)
    {
        if (Model is not { } model) return;
        OrNull(_animator)?.Play(animation);
        RunShipActionEffect(model);
    }
}
