namespace GaleHarbour;

/// <summary>The story's first ship lies at her berth as a ghost while the player is on the way to her.</summary>
public sealed class AwaitedShip : Component
{
    public const int Berth = 101;
    const eUniqueShipKind Awaited = eUniqueShipKind.DARK_GULL;

    static readonly PerWorld<Material> _ghostly = new(() =>
    {
        var light = new Material(Shader.Ghost);
        light.Params.Set("_InnerColor", Color.Bytes(0, 152, 152).WithAlpha(0.3f));
        light.Params.Set("_RimColor", Color.Bytes(120, 230, 230).WithAlpha(0.8f));
        return light;
    });

    Node? _ghost;
    Node? _aura;

    static int Key => KindId.GetKindValue(RecycleType.Object, Ship.GetTerritoryShipRecyclerKind((int)Awaited));

    static bool IsAwaited => !PublicMethod.IsBattleRoyalServer() && User.Instance.Ships.GetUniqueShipByKind((int)Awaited) == null
        && UniqueShipGoals.Next is { } goals && goals.Row.rewardShipKind == (int)Awaited && goals.Met < goals.Count;

    /// <summary>Hull, masts and sails: a ghost has no shadow and stirs no foam.</summary>
    static bool IsSolid(MeshShow part) => part.Shared.Shader is Shader.Toon or Shader.Sail or Shader.Unlit;

    protected override void TurnedOn() => GameEventController.Instance.AttachUpdateListener(Look,
        [eGameEvent.ShipDataUpdated, eGameEvent.QuestsUpdated, eGameEvent.BuildingDataUpdated]);

    protected override void TurnedOff()
    {
        GameEventController.Instance.DetachUpdateListener(Look);
        Vanish();
    }

    void Look(Dictionary<eGameEvent, long> changes)
    {
        if (IsAwaited == Ok(_ghost)) return;
        if (Ok(_ghost)) Vanish();
        else Appear();
    }

    void Appear()
    {
        if (RecycleManager.Instance.AcquireInstance(Key) is not { } ghost) return;
        _ghost = ghost;
        ghost.SetParent(Node, keepWorld: false);
        ghost.LocalPos = Vector3.Zero;
        ghost.LocalRot = Quaternion.Identity;
        ghost.LocalScale = Vector3.One;
        ghost.On = true;
        if (ghost.Get<BoxShape>() is { } touch) touch.Enabled = false;   // taps are for the berth
        foreach (var part in ghost.AllBelow<MeshShow>())
            if (IsSolid(part)) part.Own = _ghostly.Value;
            else part.Enabled = false;
        _aura = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_DarkGullAura_Ghost, ghost.Find("DM_FX_Bottom") ?? ghost,
            manageTimeLife: false);
    }

    void Vanish()
    {
        if (!Ok(_ghost)) return;
        if (_ghost.Get<BoxShape>() is { } touch) touch.Enabled = true;
        FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_Territory_DarkGullAura_Ghost, _aura);
        foreach (var part in _ghost.AllBelow<MeshShow>())
            if (IsSolid(part)) part.Shared = part.Shared;   // drops the ghost's look
            else part.Enabled = true;
        RecycleManager.Instance.ReleaseInstance(Key, _ghost);
        _ghost = _aura = null;
    }
}
