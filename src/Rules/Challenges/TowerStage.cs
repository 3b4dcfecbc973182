using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The floors of the cave: who holds them, and how well they were taken.</summary>
public static class TowerStage
{
    const long FirstLord = 900_000;
    /// <summary>The share of the crews that must be left for the second and for the third star.</summary>
    const double Good = 0.5, Perfect = 0.8;
    const int PointsForALevel = 100;

    /// <summary>The fleet that holds a floor. Its lord has the key of a text for a name.</summary>
    public static ReportLord LordOf(NrTowerOfChallengeInfo stage)
    {
        var lord = FirstLord + stage.Kind;
        var his = new LordStrength(lord, stage.buffElems.Select(buff => (buff.buffElem, buff.BuffLevel)));
        return new(lord, stage.Name, stage.Level,
        [
            .. stage.ListShipInfo.Select((ship, i) => his.Ready(new(i + 1, ship.ShipKind, ship.ShipLevel)
            {
                Crew = [.. ship.ListUnitInfo.Select(troops => KeyValuePair.Create(troops.i32UnitKind, troops.i32Cnt))],
                Upgrades =
                [
                    .. ship.ListShipUpgradeInfo.Select(upgrade => KeyValuePair.Create(upgrade.ShipUpgradeKind, upgrade.ShipUpgradelLevel)),
                ],
                Navigator = (ship.ShipMateKind, ship.ShipMateLevel),
                Skills = [.. ship.ListShipMateSkillInfo.Select(skill => (skill.ShipMateSkillKind, skill.ShipMateSkillLevel))],
            }) with { Manned = 1 }),   // whoever holds a floor has hands enough
        ]) { Image = stage.Portrait, Buffs = his.Buffs };
    }

    static readonly PerWorld<Dictionary<NrTowerOfChallengeInfo, long>> _powers = new(() => []);

    /// <summary>What that fleet is worth.</summary>
    public static long PowerOf(NrTowerOfChallengeInfo stage) =>
        _powers.Value.TryGetValue(stage, out var power) ? power : _powers.Value[stage] = LordOf(stage).Power;

    /// <summary>What of a ship each dream can weaken.</summary>
    static readonly Dictionary<eBUFF_STAT_KIND, eSTAT_SHIP[]> _ofShips = new()
    {
        [eBUFF_STAT_KIND.BATTLE_SHIP_GUNPOWER_SHIP] = [eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP, eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP],
        [eBUFF_STAT_KIND.BATTLE_SHIP_ARMOR] = [eSTAT_SHIP.STAT_SHIP_ARMOR],
        [eBUFF_STAT_KIND.BATTLE_SHIP_MAX_ENDURANCE] = [eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY],
    };

    /// <summary>A ship as she fights in the nightmare, with all that it has left behind so far.</summary>
    public static ReportShip Dreaming(ReportShip ship, IEnumerable<(long Buff, int Level)> debuffs)
    {
        var left = new Dictionary<eBUFF_STAT_KIND, double>();
        foreach (var (buff, level) in debuffs)
            if (TableBuffElemInfo.Instance.Get((int)buff) is { } row)
                foreach (var stat in row.statKinds)
                    left[(eBUFF_STAT_KIND)stat] = Math.Max(0.1,
                        left.GetValueOrDefault((eBUFF_STAT_KIND)stat, 1) + TableBuffElemInfo.Instance.MakeQuantity(row, level, false));
        double Share(eBUFF_STAT_KIND stat) => left.GetValueOrDefault(stat, 1);

        var stats = new MultiStatTable();
        foreach (var (key, _, _) in ShipStats.All) stats[(int)key] = ship.Stats[(int)key];
        foreach (var (stat, parts) in _ofShips)
            foreach (var part in parts) stats[(int)part] *= Share(stat);
        return ship with
        {
            Stats = stats,
            Crew = [.. ship.Crew.Select(troops => troops with { Stats = troops.Stats with
            {
                Attack = (int)(troops.Stats.Attack * Share(eBUFF_STAT_KIND.BATTLE_TROOP_ATTACK)),
                Defence = (int)(troops.Stats.Defence * Share(eBUFF_STAT_KIND.BATTLE_TROOP_DEFENSE)),
                Health = (int)(troops.Stats.Health * Share(eBUFF_STAT_KIND.BATTLE_TROOP_HEALTH)),
            } })],
        };
    }

    /// <summary>The floor that a lord of a battle holds; 0 for others.</summary>
    public static int KindOf(long lord) => lord is > FirstLord and < FirstLord + 1000 ? (int)(lord - FirstLord) : 0;

    /// <summary>1 to 3 stars for a victory, by how much is left of the crews; 0 for a defeat.</summary>
    public static int Stars(FoughtBattle battle, ReportLord winner) =>
        !battle.AttackerWins ? 0 : Left(battle, winner) switch { >= Perfect => 3, >= Good => 2, _ => 1 };

    /// <summary>What a victory in the nightmare counts: the floor, and what is left of the crews.</summary>
    public static long Points(NrTowerOfChallengeInfo stage, FoughtBattle battle, ReportLord winner) =>
        !battle.AttackerWins ? 0 : (long)(PointsForALevel * stage.Level * (1 + Left(battle, winner)));

    /// <summary>The share of the crews that is still sound.</summary>
    public static double Left(FoughtBattle battle, ReportLord lord)
    {
        TroopLosses[] crews = [.. lord.Ships.SelectMany(battle.Losses)];
        var (left, all) = (crews.Sum(troops => troops.Survived), crews.Sum(troops => troops.Survived + troops.Injured + troops.Dead));
        return left / Math.Max(1.0, all);
    }
}
