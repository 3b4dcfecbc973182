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
        var attackers = GS_MAIL_BATTLE_REPORT.CreateAttackersVector(b, [.. sides.Attackers.Select(lord => Write(b, lord, fought))]);
        var defenders = GS_MAIL_BATTLE_REPORT.CreateDefendersVector(b, [.. sides.Defenders.Select(lord => Write(b, lord, fought))]);
        var about = MAIL_BATTLE_BASE.CreateMAIL_BATTLE_BASE(b, sides.Id, sides.Attackers[0].Uid, sides.Defenders[0].Uid,
            IsAttackerWin: fought is { AttackerWins: true }, Version: (short)TableConstData.Instance.CONST_REPLAY_VERSION,
            KillCountAtt: fought == null ? default : Count(b, fought, sides.Attackers, sides.Defenders),
            KillCountDef: fought == null ? default : Count(b, fought, sides.Defenders, sides.Attackers));
        var checks = fought == null ? default
            : MAIL_BATTLE_CHECKSUM.CreateMAIL_BATTLE_CHECKSUM(b, MAIL_BATTLE_CHECKSUM.CreateCheckValueVector(b, [.. fought.Checks]));
        b.Finish(GS_MAIL_BATTLE_REPORT.CreateGS_MAIL_BATTLE_REPORT(b, about, attackers, defenders, checks).Value);
        return b.SizedByteArray();
    }

    static Offset<MAIL_USER> Write(FlatBufferBuilder b, ReportLord lord, FoughtBattle? fought)
    {
        var power = (long)lord.Ships.Sum(ship => ship.Power);
        var ships = MAIL_USER.CreateShipVector(b, [.. lord.Ships.Select(ship => Write(b, ship, power, fought))]);
        return MAIL_USER.CreateMAIL_USER(b, lord.Uid, LordName: Text(b, lord.Name), LordLevel: (short)lord.Level, LordImage: (short)lord.Image,
            CastleLevel: lord.Castle, BeforeBattlePower: power, Ship: ships,
            Units: MAIL_USER.CreateUnitsVector(b, Write(b, lord.Troops, fought?.Losses(lord))),
            Wall: lord.Wall is { } wall ? MAIL_WALL.CreateMAIL_WALL(b, wall.Durability, wall.Durability, wall.Turrets,
                wall.Power, wall.Power, 100 * Speed, wall.Armour, wall.FocusRate) : default);
    }

    static Offset<MAIL_SHIP> Write(FlatBufferBuilder b, ReportShip ship, long power, FoughtBattle? fought)
    {
        var stats = MAIL_SHIP_BASE.CreateMAIL_SHIP_BASE(b, ship.Uid, (short)ship.Kind, (short)ship.Level,
            OriginDurability: ship.Durability, LeftDurability: fought?.Durability(ship) ?? 0, MaxDurability: ship[eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY],
            CurGunPowerToShip: ship.GunsToShip, CurGunPowerToTroop: ship.GunsToTroop,
            CurFireSpeed: Speed * ship[eSTAT_SHIP.STAT_SHIP_FIRESPEED], CurArmor: ship[eSTAT_SHIP.STAT_SHIP_ARMOR],
            CurTurn: ship[eSTAT_SHIP.STAT_SHIP_TURNING], CurCapGunpowder: ship[eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY],
            CurCapUnits: ship[eSTAT_SHIP.STAT_SHIP_CABIN], SailPattern: ship.Sails[0], SailSymbol: ship.Sails[1],
            SailPColor1: ship.Sails[2], SailPColor2: ship.Sails[3], SailSColor1: ship.Sails[4], ShipName: Text(b, ship.Name),
            CriticalRate: ship[eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE],
            CriticalDamageRate: ship[eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE] - 10000,   // what comes on top of the shot
            ShipMateKind: ship.MateKind, ShipMateLv: ship.MateLevel, BattlePower: ship.Power, UserTotalBattlePower: power);
        return MAIL_SHIP.CreateMAIL_SHIP(b, stats, MAIL_SHIP.CreateUnitsVector(b, Write(b, ship.Crew, fought?.Losses(ship))), Mate: WriteMate(b, ship));
    }

    static Offset<MAIL_UNIT>[] Write(FlatBufferBuilder b, ReportTroops[] crew, IEnumerable<TroopLosses>? losses) =>
        [.. crew.Zip(losses ?? new TroopLosses[crew.Length], (troops, left) => MAIL_UNIT.CreateMAIL_UNIT(b, (short)troops.Kind, troops.Count,
            left.Survived, left.Injured, left.Dead, CurAttack: troops.Stats.Attack, CurDefense: troops.Stats.Defence, CurHealth: troops.Stats.Health,
            CurAttackSpeed: Speed * troops.Stats.AttackSpeed))];

    /// <summary>Ships shoot by skills alone, so there is a mate on each, if only in name.</summary>
    static Offset<MAIL_MATE> WriteMate(FlatBufferBuilder b, ReportShip ship)
    {
        List<Offset<SKILL_BASE>> bases = [];
        List<Offset<SKILL_DETAIL>> details = [];
        foreach (var (kind, level) in ship.Skills.Prepend((OrdinaryShot, 1)))
        {
            if (TableSkillBaseInfo.Instance.Get(kind) is not { } about || TableSkillDetailInfo.Instance.Get(kind, level) is not { } detail) continue;
            var count = detail.effect_list.FindLastIndex(effect => !effect.IsInvalid) + 1;   // places at the end are empty
            bases.Add(SKILL_BASE.CreateSKILL_BASE(b, kind, (short)about.skill_type, (short)about.situation,
                SKILL_BASE.CreateBattleTargetListVector(b, [.. about.battle_target_list.Take(count).Select(to =>
                    BATTLE_TARGET.CreateBATTLE_TARGET(b, (short)to.condition_target, (short)to.target_type))])));
            details.Add(SKILL_DETAIL.CreateSKILL_DETAIL(b, kind, (short)level, detail.cooltime,
                SKILL_DETAIL.CreateEffectListVector(b, [.. detail.effect_list.Take(count).Select(does => BATTLE_SKILL_EFFECT.CreateBATTLE_SKILL_EFFECT(b,
                    (short)does.skill_condition, does.condition_value, does.condition_value2, (int)does.effect, does.effect_value, does.duration))])));
        }
        return MAIL_MATE.CreateMAIL_MATE(b, ship.MateKind, ship.MateLevel, (short)ship.Element,
            MAIL_MATE.CreateSkillBasesVector(b, [.. bases]), MAIL_MATE.CreateSkillDetailsVector(b, [.. details]), ship.MateBorder);
    }

    static Offset<MAIL_KILLCOUNT> Count(FlatBufferBuilder b, FoughtBattle fought, ReportLord[] own, ReportLord[] enemies)
    {
        int Sunk(ReportLord[] side) => side.Sum(lord => lord.Ships.Count(ship => fought.Durability(ship) <= 0));
        TroopLosses[] Losses(ReportLord[] side) => [.. side.SelectMany(lord => lord.Ships.SelectMany(fought.Losses).Concat(fought.Losses(lord)))];
        var (mine, theirs) = (Losses(own), Losses(enemies));
        return MAIL_KILLCOUNT.CreateMAIL_KILLCOUNT(b, Sunk(enemies), theirs.Sum(left => left.Injured + left.Dead), Sunk(own),
            mine.Sum(left => left.Dead), mine.Sum(left => left.Injured), mine.Sum(left => left.Survived));
    }

    static VectorOffset Text(FlatBufferBuilder b, string text) => MAIL_USER.CreateLordNameVector(b, TKString.StringBytes(text));
}
