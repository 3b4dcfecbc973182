using System.Numerics;
using static GaleHarbour.N3DWorkInfoDlg;

namespace GaleHarbour;

/// <summary>
/// The guns of a tower on the sea map: shows what they reach, looks out for enemies of the player's alliance, and lets him fire.
/// </summary>
public sealed class CannonTowerController : Component
{
    const float FadeTime = 0.4f, Look = 0.1f;
    static readonly Color _calm = Color.Hex("FFF2C8"), _danger = Color.Hex("FF5A3C");

    readonly SeaRing _fire = new(), _timer = new();
    FieldObject? _tower;
    Node? _guide, _gun;
    MeshShow? _cone;
    bool _isAsked, _isInReach;
    float _shown, _red;

    protected override void Created()
    {
        _guide = Node.Find("GuildCannonTowerGuide");
        _gun = Node.Find("Gun");
        _cone = Node.Find("GuildCannonTowerGuide")?.Get<MeshShow>();
    }

    protected override void TurnedOn()
    {
        _tower = Node.GetAbove<FieldObject>();
        _isAsked = false;
        _isInReach = false;
        _shown = 0;
        _red = 0;
        Paint();
        if (Known == null) return;
        SetCoolTimer();
        Call(UpdateRangeColor, 0, Look);
    }

    protected override void TurnedOff()
    {
        CancelCalls();
        _fire.Hide();
        _timer.Hide();
        _tower = null;
    }

    /// <summary>What the player's alliance knows of its own tower.</summary>
    FIELD_GUILD_INFO? Known => _tower is { foBuild: { fieldType: FieldType.PVP } there } && there.uid == User.Instance.GUILDID
        ? GuildManager.Instance.GetLocationBuildInfoFromCell(there.x, there.y) : null;

    public void Aim(int angle)
    {
        if (Ok(_guide)) _guide.LocalAngles = _guide.LocalAngles with { Y = angle };
        if (Ok(_gun)) _gun.LocalAngles = _gun.LocalAngles with { Y = angle };
    }

    /// <summary>What the guns reach is seen while the player looks at the tower, and while somebody sails into it.</summary>
    public void SetVisible(bool visible) => _isAsked = visible;

    protected override void Frame()
    {
        var (shown, red) = (Nearer(_shown, _isAsked || _isInReach), Nearer(_red, _isInReach));
        if ((shown, red) == (_shown, _red)) return;
        (_shown, _red) = (shown, red);
        Paint();
    }

    static float Nearer(float value, bool on) => Math.Clamp(value + (on ? 1 : -1) * Clock.Delta / FadeTime, 0, 1);

    void Paint()
    {
        if (!Ok(_guide) || _cone == null) return;
        _guide.On = _shown > 0;
        (_cone.Overrides ??= new()).Set("_Color", Color.Lerp(_calm, _danger, _red).WithAlpha(_shown));
    }

    // ---- enemies

    void UpdateRangeColor()
    {
        var target = IsReady ? Target() : null;
        if (target != null == _isInReach) return;
        _isInReach = target != null;
        if (_isInReach) _fire.Show(new(WorkInfoFlag.GuildCannonShoot) { Launch = SetLaunch }, FieldType.PVP, _tower!.Middle);
        else _fire.Hide();
    }

    bool IsReady => Known is { Level: > 0, Status: (byte)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_BUILDED } known
        && ServerClock.Left(known.Loaded) < 1 && ServerClock.Left(known.Turned) < 1;

    /// <summary>Of several the one that was seen last.</summary>
    FleetCommand? Target()
    {
        FleetCommand? found = null;
        if (FieldMapManager.Get(FieldType.PVP) is not { } map || _tower is not { foBuild: var there }) return null;
        foreach (var fleet in map.fManager.FleetCommands)
            if (Ok(fleet) && IsDestinationMyGuild(fleet.Fleet)
                && GunTower.Covers(there.x, there.y, there.aim, new(fleet.uiDummy.Pos.X, fleet.uiDummy.Pos.Z))) found = fleet;
        return found;
    }

    /// <summary>It sails against a building or a member of the player's alliance, or comes from there.</summary>
    static bool IsDestinationMyGuild(Fleet fleet) => fleet switch
    {
        { IsMine: true } => false,
        { Command: eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT } => fleet.Alliance == User.Instance.GUILDID
            && (fleet.Goes == eFIELD_MOVE_GOTO.GOTO_BATTLE || fleet.Returns == eFIELD_MOVE_RETURN.RETURN_COMMON),
        { Command: eFIELD_COMMAND_TYPE.BATTLE_USER, Goes: eFIELD_MOVE_GOTO.GOTO_BATTLE } =>
            FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(fleet.ToX, fleet.ToY) is { foBuild: { IsIsle: true } isle }
                && (isle.uid == User.Instance.UID || GuildManager.Instance.GetMemberInfoFromPersonID(isle.uid) != null),
        { Goes: eFIELD_MOVE_GOTO.GOTO_RALLY_ATTACK or eFIELD_MOVE_GOTO.GOTO_RALLY_FLEETS } => User.Instance.HasGuild()
            && GuildManager.Instance.GetGuild().Battles.GetGuildBattleReportByRallyID(fleet.Rally) is { isMyAction: false },
        _ => false,
    };

    void SetLaunch()
    {
        _fire.Hide();
        if (Target() is not { Fleet: var target } || _tower is not { foBuild: var there }) return;
        SendBytes(b => b.GS_FIELD_CANNON_LAUNCH_REQ(0, there.x, there.y, target.Id, target.FromX, target.FromY));
    }

    /// <summary>Smoke at the muzzle, and splinters on every ship that was hit.</summary>
    public void Shoot(FleetCommand? target)
    {
        if (!Ok(target)) return;
        FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Field_CannonTower_Attack, Ok(_gun) ? _gun : Node, 2);
        AudioManager.Instance.PlaySFX(Node, "SFX_B_Cannon01", AudioManager.ePlayType.OVERLAP);
        foreach (var ship in target.SeenShips) FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Field_ShipHit, ship, 2);
    }

    /// <summary>How long the tower still turns and loads.</summary>
    public void SetCoolTimer()
    {
        if (Known is not { } known || TableGuildBuildingInfo.Instance.Get(known.Kind, known.Level)?.sVALUE1[1] is not { } takes) return;
        _isInReach = false;
        _fire.Hide();
        var (loaded, turned) = (known.Loaded, known.Turned);
        if (ServerClock.Left(loaded) > 0 || ServerClock.Left(turned) > 0)
            _timer.Show(new(WorkInfoFlag.GuildCannonTimer) { Rotates = (turned - takes.PARAM2, turned), Loads = (loaded - takes.PARAM1,
                loaded) },
                FieldType.PVP, _tower!.Middle);
    }
}
