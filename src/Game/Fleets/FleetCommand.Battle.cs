namespace GaleHarbour;

// A fleet at its target.
public sealed partial class FleetCommand
{
    /// <summary>It sails there to fight, or to gather against whoever guards the spot.</summary>
    bool AttacksThere => State == FleetState.Combat || Fleet.Goes is GOTO_RALLY_ATTACK or GOTO_BATTLE or GOTO_RESOURCE or GOTO_RALLY_FLEETS;

    FieldObject? Target
    {
        get
        {
            var (x, y) = Fleet.Command == eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS ? (Fleet.ToX, Fleet.ToY) : EndOf(Fleet);
            return FieldMapManager.Get(Fleet.Sea)?.fManager.GetFieldObject(x, y);
        }
    }

    const int FiresFor = 8;

    void BeginBattle()
    {
        SetAttackPlaces();
        (followTarget.Pos, followTarget.Rot) =
            (v1 - UMath3d.Normalize(v1 - v0) * (_targetSize / 2 + BeforeTarget), Node.Looking(v1 - v0, Vector3.UnitY));
        foreach (var ship in _vehicles)
        {
            if (ship.Model == null || ship.IsSeen) continue;   // those that came here sail on to their places
            ship.Slot.Pos = ship.AttackPlace;
            ship.Slot.Rot = Node.Looking(ship.AttackWay, Vector3.UnitY);
            ship.Speed = default;
            ship.Heel = 0;
            Show(ship);
        }
        Rouse(MonsterAniController.State.Attack);
    }

    /// <summary>Ships that have their side to the target fire.</summary>
    void FireAtTarget()
    {
        if (Fleet.Left is <= 0 or > FiresFor) return;   // until then it waits for others
        var target = Target;
        var struck = target == null ? null : target.Node.Find("DM_FX") ?? target.Node;
        foreach (var ship in _vehicles)
        {
            if (!ship.IsSeen || ship.Effects == null) continue;
            var angle = UMath3d.SignedVectorAngle(ship.Slot.Forward with { Y = 0 }, v1 - ship.Slot.Pos, Vector3.UnitY);
            var side = angle is > 70 and < 110 ? ShipAniController.AttackState.RATTACK : angle is > -110 and < -70
                ? ShipAniController.AttackState.LATTACK : ShipAniController.AttackState.NONE;
            ship.Effects.SetAttackEffect(side, struck, true);
            if (side != ShipAniController.AttackState.NONE) struck = null;   // one hit is seen for all that fire
        }
    }

    void EndBattle(FleetState next)
    {
        foreach (var ship in _vehicles) ship.Effects?.SetAttackEffect(ShipAniController.AttackState.NONE, null, true);
        Rouse(MonsterAniController.State.Idle);
        if (next == FleetState.Collect && Target is { occupancy: Occupancy.Resource } spot) spot.CreateEffectBurst("Center");
    }

    /// <summary>A tale has said how its battle ends: the fleet burns as it sails home, or what it has attacked.</summary>
    void TellTale()
    {
        const int Beaten = 0, Won = 1, BurnsBefore = 14;
        if (TableStoryTriggerInfo.Instance.Get(Fleet.Tale.Tale, Fleet.Tale.Step)?.StoryCommand2
            is not { ShipInfo.Count: > 0 } told) return;
        var isOver = fleetState == FleetState.Return;
        if (told.battleType == Beaten && (isOver || told.type == BurnsBefore)) SetShipsOnFire();
        if (told.battleType == Won && isOver) FieldMapManager.Get(Fleet.Sea)?.SetFire(Fleet.ToX, Fleet.ToY);
    }

    /// <summary>A monster turns to the fleet and fights back; one that is dying has other worries.</summary>
    void Rouse(MonsterAniController.State state)
    {
        if (Target is not { occupancy: Occupancy.Monster or Occupancy.RaidMonster or Occupancy.MermaidIsleRaidMonster,
            reserveRemove: false } monster) return;
        monster.Node.GetBelow<MonsterAniController>()?.SetTrigger(new(state == MonsterAniController.State.Attack ? _vehicles[0].Slot
            : null, state, monster.foBuild.isWorldBoss));
    }
}
