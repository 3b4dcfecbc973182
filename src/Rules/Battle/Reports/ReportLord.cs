namespace GaleHarbour;

/// <summary>A lord as he goes into battle. That of monsters has the key of a text for a name.</summary>
public sealed record ReportLord(long Uid, string Name, int Level, ReportShip[] Ships)
{
    public int Image, Castle, X, Y;
    public string Guild = "";
    /// <summary>That of his alliance, and how much of a patron he is; 0 for none.</summary>
    public int Flag, Patron;
    /// <summary>Whether an insurance runs for him.</summary>
    public bool IsInsured;

    /// <summary>All that makes him better, in battle and elsewhere, if anything does.</summary>
    public IStatBuff? Buffs;

    /// <summary>The port that he defends.</summary>
    public ReportTroops[] Troops = [];
    public ReportWall? Wall;

    /// <summary>What of it works in this battle.</summary>
    public ReportBuff[] BuffsAtWork => Buffs == null ? [] : ReportBuff.Of(Buffs, this);

    /// <summary>What his ships are worth with their crews, as they sail now.</summary>
    public long Power => (long)Ships.Sum(ship => ship.FightingPower);

    /// <summary>
    /// A monster with its fleet, as the tables have both. Only the first ship has its element: if all had, they would all aim at the one
    /// whose navigator they beat, and a fleet without navigators would do better.
    /// </summary>
    public static ReportLord Of(NrMonsterDataInfo monster) => new(monster.MonsterKind, monster.MonsterName, monster.MonsterLevel,
    [
        .. from ship in (TableMonsterFleetInfo.Instance.Get(monster.MonsterKind)?.ShipDatas ?? []).Index()
           let row = TableShipInfo.Instance.Get(ship.Item.ShipKind, 1)
           where row != null
           select new ReportShip(ship.Index + 1, row.shipKind, 1, ShipStats.Of(row), 1,
               ReportTroops.Of(ship.Item.TroopDatas.Select(troops => KeyValuePair.Create(troops.TroopKind, troops.TroopCount))))
           {
               Element = ship.Index == 0 ? (eSHIPMATE_ATTRIBUTE)monster.Attribute : 0,
           },
    ]);

    /// <summary>One that many lords fight, one after the other: a single body, with the health that they have left it.</summary>
    public static ReportLord Of(NrMonsterDataInfo boss, long health)
    {
        const int Tough = 1_000_000;   // shot at its brood does not end it
        var lord = Of(boss);
        return lord with { Ships = [.. lord.Ships.Take(1).Select(Body)] };

        ReportShip Body(ReportShip ship)
        {
            ship.Stats[(int)eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY] = boss.MonsterHP;
            return ship with
            {
                Sound = Math.Max(0, health) / (double)boss.MonsterHP,
                Crew = [.. ship.Crew.Select(troops => troops with { Stats = troops.Stats with { Health = Tough } })],
            };
        }
    }
}
