namespace GaleHarbour.Tests;

/// <summary>Writes it as the server does.</summary>
static class TestReportWriter
{
    const int Captains = 2, Leader = 1, OtherSide = 10;

    public static GS_MAIL_BATTLE_REPORT Write(TestReport report)
    {
        var b = new FlatBufferBuilder(1 << 14);
        b.Finish(b.GS_MAIL_BATTLE_REPORT(
            b.MAIL_BATTLE_BASE((long)report.Seed << 32, Leader, OtherSide + Leader, Version: 5),
            Users(b, report.Attackers, 0, null, []), Users(b, report.Defenders, OtherSide, report.Port, report.Troops ?? [])).Value);
        return GS_MAIL_BATTLE_REPORT.GetRootAsGS_MAIL_BATTLE_REPORT(b.DataBuffer);
    }

    /// <summary>The ships of a side belong to two captains by turns. The first leads, and the port is his.</summary>
    static IEnumerable<Offset<MAIL_USER>> Users(
        FlatBufferBuilder b, TestReport.Fighter[] ships, int side, TestReport.Wall? wall, TestReport.Crew[] troops) =>
        Enumerable.Range(0, Captains).Select(captain => b.MAIL_USER(side + Leader + captain,
            Ship: from ship in ships.Index() where ship.Index % Captains == captain select Write(b, ship.Item, side * 100 + ship.Index + 1),
            Units: captain == 0 ? Write(b, troops) : [], Wall: captain == 0 && wall != null ? Write(b, wall) : default));

    static Offset<MAIL_WALL> Write(FlatBufferBuilder b, TestReport.Wall wall) =>
        b.MAIL_WALL(wall.Hull, wall.Hull, TurretCount: wall.Turrets, CurGunPowerToShip: wall.Power, CurGunPowerToTroop: wall.Power,
            CurFireSpeed: 10000, CurArmor: wall.Armour, CurFocusRate: wall.Focus);

    static Offset<MAIL_SHIP> Write(FlatBufferBuilder b, TestReport.Fighter ship, long uid) => b.MAIL_SHIP(
        b.MAIL_SHIP_BASE(uid, ShipKind: 1, ShipLevel: 1, OriginDurability: ship.Left ?? ship.Hull, MaxDurability: ship.Hull,
            CurCapGunpowder: ship.Gunpowder, CurArmor: ship.Armour, CurGunPowerToShip: ship.Power, CurGunPowerToTroop: ship.TroopPower,
            CurFireSpeed: ship.Speed, CurTurn: ship.Turning, CriticalRate: ship.Critical, CriticalDamageRate: 5000,
            UserTotalBattlePower: -uid),   // keeps the line as it is written down
        Write(b, ship.Crews),
        Mate: b.MAIL_MATE(MateAttribute: (short)ship.Element, SkillBases: ship.Skills.Select(skill => Base(b, skill)),
            SkillDetails: ship.Skills.Select(skill => Detail(b, skill))));

    static IEnumerable<Offset<MAIL_UNIT>> Write(FlatBufferBuilder b, TestReport.Crew[] crews) => crews.Select(crew => b.MAIL_UNIT(
        (short)crew.Kind, crew.Count,
        CurAttack: crew.Attack, CurDefense: crew.Defence, CurHealth: crew.Health, CurAttackSpeed: crew.Speed));

    static Offset<SKILL_BASE> Base(FlatBufferBuilder b, TestReport.Skill skill) => b.SKILL_BASE(
        skill.Kind, (short)skill.Type, (short)skill.When,
        skill.Effects.Select(effect => b.BATTLE_TARGET((short)effect.Tested, (short)effect.Reached)));

    static Offset<SKILL_DETAIL> Detail(FlatBufferBuilder b, TestReport.Skill skill) => b.SKILL_DETAIL(
        skill.Kind, SkillLevel: 1, (short)skill.Pause,
        skill.Effects.Select(effect => b.BATTLE_SKILL_EFFECT((short)effect.Condition, effect.Limit, ConditionValue2: 10000,
            (int)effect.Does, effect.Value, (short)effect.Turns)));
}
