namespace GaleHarbour.Tests;

/// <summary>Writes it as the server does.</summary>
static class TestReportWriter
{
    const int Captains = 2, Leader = 1, OtherSide = 10;

    public static GS_MAIL_BATTLE_REPORT Write(TestReport report)
    {
        var b = new FlatBufferBuilder(1 << 14);
        var attackers = GS_MAIL_BATTLE_REPORT.CreateAttackersVector(b, Users(b, report.Attackers, 0, null, null));
        var defenders = GS_MAIL_BATTLE_REPORT.CreateDefendersVector(b, Users(b, report.Defenders, OtherSide, report.Port, report.Troops));
        var about = MAIL_BATTLE_BASE.CreateMAIL_BATTLE_BASE(b,
            BattleID: (long)report.Seed << 32, AttackerLeaderID: Leader, DefenderLeaderID: OtherSide + Leader, Version: 5);
        b.Finish(GS_MAIL_BATTLE_REPORT.CreateGS_MAIL_BATTLE_REPORT(b, about, attackers, defenders).Value);
        return GS_MAIL_BATTLE_REPORT.GetRootAsGS_MAIL_BATTLE_REPORT(b.DataBuffer);
    }

    /// <summary>The ships of a side belong to two captains by turns. The first leads, and the port is his.</summary>
    static Offset<MAIL_USER>[] Users(
        FlatBufferBuilder b, TestReport.Fighter[] ships, int side, TestReport.Wall? wall, TestReport.Crew[]? troops)
    {
        var users = new Offset<MAIL_USER>[Captains];
        for (var captain = 0; captain < Captains; captain++)
        {
            var own = new List<Offset<MAIL_SHIP>>();
            for (var i = captain; i < ships.Length; i += Captains) own.Add(Write(b, ships[i], side * 100 + i + 1));
            var fleet = MAIL_USER.CreateShipVector(b, [.. own]);
            var leads = captain == 0;
            users[captain] = MAIL_USER.CreateMAIL_USER(b, side + Leader + captain, Ship: fleet,
                Units: leads ? MAIL_USER.CreateUnitsVector(b, Write(b, troops ?? [])) : default,
                Wall: leads && wall != null ? Write(b, wall) : default);
        }
        return users;
    }

    static Offset<MAIL_WALL> Write(FlatBufferBuilder b, TestReport.Wall wall) => MAIL_WALL.CreateMAIL_WALL(b,
        wall.Hull, wall.Hull, wall.Turrets, wall.Power, wall.Power, CurFireSpeed: 10000, wall.Armour, wall.Focus);

    static Offset<MAIL_SHIP> Write(FlatBufferBuilder b, TestReport.Fighter ship, long uid)
    {
        var crews = MAIL_SHIP.CreateUnitsVector(b, Write(b, ship.Crews));
        var mate = MAIL_MATE.CreateMAIL_MATE(b, MateAttribute: (short)ship.Element,
            SkillBases: MAIL_MATE.CreateSkillBasesVector(b, [.. ship.Skills.Select(skill => Base(b, skill))]),
            SkillDetails: MAIL_MATE.CreateSkillDetailsVector(b, [.. ship.Skills.Select(skill => Detail(b, skill))]));
        var stats = MAIL_SHIP_BASE.CreateMAIL_SHIP_BASE(b, uid, ShipKind: 1, ShipLevel: 1,
            OriginDurability: ship.Left ?? ship.Hull, MaxDurability: ship.Hull, CurCapGunpowder: ship.Gunpowder, CurArmor: ship.Armour,
            CurGunPowerToShip: ship.Power, CurGunPowerToTroop: ship.TroopPower, CurFireSpeed: ship.Speed,
            CurTurn: ship.Turning, CriticalRate: ship.Critical, CriticalDamageRate: 5000,
            UserTotalBattlePower: -uid);   // keeps the line as it is written down
        return MAIL_SHIP.CreateMAIL_SHIP(b, stats, crews, Mate: mate);
    }

    static Offset<MAIL_UNIT>[] Write(FlatBufferBuilder b, TestReport.Crew[] crews) => [.. crews.Select(crew => MAIL_UNIT.CreateMAIL_UNIT(
        b, (short)crew.Kind, crew.Count, CurAttack: crew.Attack, CurDefense: crew.Defence, CurHealth: crew.Health, CurAttackSpeed: crew.Speed))];

    static Offset<SKILL_BASE> Base(FlatBufferBuilder b, TestReport.Skill skill)
    {
        var targets = skill.Effects.Select(effect => BATTLE_TARGET.CreateBATTLE_TARGET(b, (short)effect.Tested, (short)effect.Reached));
        var list = SKILL_BASE.CreateBattleTargetListVector(b, [.. targets]);
        return SKILL_BASE.CreateSKILL_BASE(b, skill.Kind, (short)skill.Type, (short)skill.When, list);
    }

    static Offset<SKILL_DETAIL> Detail(FlatBufferBuilder b, TestReport.Skill skill)
    {
        var effects = skill.Effects.Select(effect => BATTLE_SKILL_EFFECT.CreateBATTLE_SKILL_EFFECT(b,
            (short)effect.Condition, effect.Limit, ConditionValue2: 10000, (int)effect.Does, effect.Value, (short)effect.Turns));
        var list = SKILL_DETAIL.CreateEffectListVector(b, [.. effects]);
        return SKILL_DETAIL.CreateSKILL_DETAIL(b, skill.Kind, SkillLevel: 1, (short)skill.Pause, list);
    }
}
