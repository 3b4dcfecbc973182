namespace GaleHarbour;

/// <summary>Writes the report of a battle: before it is fought only what decides it, then also how it ended.</summary>
static class ReportWriter
{
    /// <summary>Every ship can do it, and none fires otherwise.</summary>
    const int OrdinaryShot = 1000;

    /// <summary>Tables count speeds in hundredths, battles in ten-thousandths.</summary>
    const int Speed = 100;

    public static byte[] Write(Encounter sides, FoughtBattle? fought = null)
    {
        var b = new FlatBufferBuilder(1 << 13);
        var prize = fought is { AttackerWins: true } && sides.Prize is { } write ? write(b) : default;
        var about = b.MAIL_BATTLE_BASE(sides.Id, sides.Attackers[0].Uid, DefenderLeaderID: sides.Defenders[0].Uid,
            IsAttackerWin: fought is { AttackerWins: true }, Version: TableConstData.Instance.CONST_REPLAY_VERSION,
            KillCountAtt: fought == null ? default : Count(b, fought, sides.Attackers, sides.Defenders),
            KillCountDef: fought == null ? default : Count(b, fought, sides.Defenders, sides.Attackers), PlunderEquip: prize);
        var checks = fought == null ? default : b.MAIL_BATTLE_CHECKSUM(fought.Checks);
        var (attackers, defenders) = (sides.Attackers.Select(Write), sides.Defenders.Select(Write));
        b.Finish(b.GS_MAIL_BATTLE_REPORT(about, attackers, defenders, checks).Value);
        return b.SizedByteArray();

        Offset<MAIL_USER> Write(ReportLord lord) => ReportWriter.Write(b, lord, fought);
    }

    /// <summary>One lord alone.</summary>
    public static byte[] Write(ReportLord lord)
    {
        var b = new FlatBufferBuilder(1 << 12);
        b.Finish(b.GS_MERIDIA_BATTLE_REPORT(Write(b, lord, null, lord.Power)).Value);
        return b.SizedByteArray();
    }

    static Offset<MAIL_USER> Write(FlatBufferBuilder b, ReportLord lord, FoughtBattle? fought, long power = 0)
    {
        if (power == 0) power = (long)lord.Ships.Sum(ship => ship.Power);
        var wall = lord.Wall is { } port
            ? b.MAIL_WALL(port.Durability, port.Sound, TurretCount: port.Turrets, CurGunPowerToShip: port.Power,
                CurGunPowerToTroop: port.Power, CurFireSpeed: 100 * Speed, CurArmor: port.Armour, CurFocusRate: port.FocusRate)
            : default;
        var spoils = fought == null ? null : fought.Sides.Spoils?.Invoke(fought, lord);
        var stocks = spoils == null ? default : b.MAIL_ASSET(spoils.Bread, spoils.Wood, 0, spoils.Silver);
        Offset<MAIL_BUILDING>[] rampart = lord.Wall is { } stood
            ? [b.MAIL_BUILDING(GameDefine.KIND_BUILD_RAMPART, (byte)stood.Level, stood.Sound, fought?.WallLeft ?? 0)] : [];
        return b.MAIL_USER(lord.Uid, lord.Guild, LordName: lord.Name, LordLevel: (short)lord.Level, LordImage: (short)lord.Image,
            CellX: (short)lord.X, CellY: (short)lord.Y, BeforeBattlePower: power, AfterBattlePower: fought?.LostPower(lord) ?? 0,
            Asset: stocks, Buildings: rampart, GuildFlagID: (short)lord.Flag, VipLevel: (short)lord.Patron, CastleLevel: lord.Castle,
            Wall: wall, Insurance: (sbyte)(lord.IsInsured ? 1 : 0), Units: Write(b, lord.Troops, fought?.Losses(lord), fought?.Aftermath),
            Ship: lord.Ships.Select(ship => Write(b, ship, power, fought)),
            Buffs: lord.BuffsAtWork.Select(buff => b.MAIL_BUFF(buff.Kind, (int)(buff.Amount / 10000), (int)buff.Share)),
            EarnedItem: fought?.Aftermath.FoundBy(lord.Uid).Select(thing => b.ITEM(thing.Kind, thing.Count)));
    }

    static Offset<MAIL_SHIP> Write(FlatBufferBuilder b, ReportShip ship, long power, FoughtBattle? fought)
    {
        var sails = ship.Sails;
        var stats = b.MAIL_SHIP_BASE(ship.Uid, (short)ship.Kind, ShipLevel: (short)ship.Level, ShipName: ship.Name, SailPattern: sails[0],
            SailSymbol: sails[1], SailPColor1: sails[2], SailPColor2: sails[3], SailSColor1: sails[4], OriginDurability: ship.Durability,
            LeftDurability: fought?.Durability(ship) ?? ship.Durability, MaxDurability: ship[eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY],
            CurArmor: ship[eSTAT_SHIP.STAT_SHIP_ARMOR], CurGunPowerToShip: ship.GunsToShip, CurGunPowerToTroop: ship.GunsToTroop,
            CurFireSpeed: Speed * ship[eSTAT_SHIP.STAT_SHIP_FIRESPEED], CurTurn: ship[eSTAT_SHIP.STAT_SHIP_TURNING],
            CurCapGunpowder: ship[eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY], CurCapUnits: ship[eSTAT_SHIP.STAT_SHIP_CABIN],
            CriticalRate: ship[eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE],
            CriticalDamageRate: ship[eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE] - 10000, ShipMateKind: ship.MateKind,
            ShipMateLv: ship.MateLevel, BattlePower: ship.Power, UserTotalBattlePower: power);
        return b.MAIL_SHIP(stats, Write(b, ship.Crew, fought?.Losses(ship), fought?.Aftermath, ship.Uid),
            ship.Upgrades.Select(upgrade => b.MAIL_SHIP_UPGRADE(upgrade.Key, (byte)upgrade.Value)), WriteMate(b, ship));
    }

    /// <param name="ship">Theirs; 0 in the port.</param>
    static IEnumerable<Offset<MAIL_UNIT>> Write(FlatBufferBuilder b, ReportTroops[] crew, IEnumerable<TroopLosses>? losses,
        Aftermath? after, long ship = 0) => crew.Zip(losses ?? crew.Select(troops => new TroopLosses(troops.Kind, troops.Count, 0, 0)),
        (troops, left) =>
    {
        var (captured, hidden) = after?.Living(ship, troops.Kind) ?? default;
        return b.MAIL_UNIT((short)troops.Kind, troops.Count, SurvivedCount: left.Survived, InjuredCount: left.Injured,
            DeadCount: left.Dead - captured - hidden, PowCount: captured, CaveCount: hidden,
            CurAttack: troops.Stats.Attack, CurDefense: troops.Stats.Defence, CurHealth: troops.Stats.Health,
            CurAttackSpeed: Speed * troops.Stats.AttackSpeed);
    });

    /// <summary>Ships shoot by skills alone, so there is a mate on each, if only in name.</summary>
    static Offset<MAIL_MATE> WriteMate(FlatBufferBuilder b, ReportShip ship)
    {
        (int Kind, int Level)[] skills = [(OrdinaryShot, 1), .. ship.Skills];
        return b.MAIL_MATE(ship.MateKind, ship.MateLevel, (short)ship.Element, BorderType: ship.MateBorder,
            SkillBases: skills.Select(skill => Write(b, TableSkillBaseInfo.Instance.Get(skill.Kind) ?? new())),
            SkillDetails: skills.Select(skill => Write(b, TableSkillDetailInfo.Instance.Get(skill.Kind, skill.Level) ?? new())));
    }

    static Offset<SKILL_BASE> Write(FlatBufferBuilder b, NrSkillBaseDataInfo skill) => b.SKILL_BASE(
        skill.battle_skill_kind, (short)skill.skill_type, (short)skill.situation,
        skill.battle_target_list.Select(to => b.BATTLE_TARGET((short)to.condition_target, (short)to.target_type)));

    /// <summary>A row has places for more effects than it uses; each belongs to the target at the same place.</summary>
    static Offset<SKILL_DETAIL> Write(FlatBufferBuilder b, NrSkillDetailInfo skill) => b.SKILL_DETAIL(
        skill.battle_skill_kind, skill.skill_level, skill.cooltime,
        skill.effect_list.Take(skill.effect_list.FindLastIndex(effect => !effect.IsInvalid) + 1).Select(does => b.BATTLE_SKILL_EFFECT(
            (short)does.skill_condition, does.condition_value, does.condition_value2, (int)does.effect, does.effect_value, does.duration)));

    static Offset<MAIL_KILLCOUNT> Count(FlatBufferBuilder b, FoughtBattle fought, ReportLord[] own, ReportLord[] enemies)
    {
        int Sunk(ReportLord[] side) => side.Sum(lord => lord.Ships.Count(ship => fought.Durability(ship) <= 0));
        (long Ship, TroopLosses Left)[] mine = [.. own.SelectMany(fought.AllLosses)];
        var living = mine.Select(troops => fought.Aftermath.Living(troops.Ship, troops.Left.Kind)).ToArray();
        var (captured, hidden) = (living.Sum(troops => troops.Captured), living.Sum(troops => troops.Hidden));
        return b.MAIL_KILLCOUNT(Sunk(enemies), enemies.SelectMany(fought.AllLosses).Sum(troops => troops.Left.Injured + troops.Left.Dead),
            Sunk(own), mine.Sum(troops => troops.Left.Dead) - captured - hidden, mine.Sum(troops => troops.Left.Injured),
            mine.Sum(troops => troops.Left.Survived), captured, hidden);
    }
}
