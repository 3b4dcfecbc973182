namespace GaleHarbour;

/// <summary>A lord in battle, or all who fight on one side, under the lord who leads them.</summary>
public sealed partial class CombatUser
{
    public long m_uid;
    public string m_guildname = "", m_lordname = "";
    public short m_lordlevel = 1, m_lordImageID, m_VipLevel, m_guildFlagID;
    public bool m_insurance;
    public long m_bread, m_wood, m_iron, m_silver;
    /// <summary>The ships that are lost for good.</summary>
    public int m_shinkCount;

    /// <summary>Who fight on this side, as they came; himself if he is alone.</summary>
    public readonly List<CombatUser> m_Lords = [];

    /// <summary>The ships afloat, in their line. Whoever sinks leaves it.</summary>
    public List<CombatShip> m_ListShips = [];
    /// <summary>Those that board and are boarded together.</summary>
    public List<List<CombatShip>> m_GroupList = [];

    // The port, if the lord defends one
    public List<CombatUnit> m_ListUnits = [];
    /// <summary>Its troops before the battle.</summary>
    public int m_OriUnitCount;
    public List<CombatTurret> m_ListTurrets = [];
    public CombatWall m_Wall = new();
    /// <summary>What its troops take.</summary>
    public Damage m_Damage = new();

    public CombatUser(BattleRules rules, MAIL_USER user, bool attacks, long viewer)
    {
        m_uid = user.UID;
        m_lordlevel = user.LordLevel;
        m_lordImageID = user.LordImage;
        m_VipLevel = user.VipLevel;
        m_guildFlagID = user.GuildFlagID;
        m_insurance = user.Insurance != 0;
        (m_guildname, m_lordname) = (user.GuildName, user.LordName);
        if (user.Asset is { } asset)
        {
            m_bread = asset.Bread;
            m_wood = asset.Wood;
            m_iron = asset.Iron;
            m_silver = asset.Silver;
        }

        long[] lost = [.. user.RemoveShipID];
        m_shinkCount = lost.Length;
        foreach (var ship in user.Ship)
            if (ship.Base is { ShipKind: >= 1 })
            {
                var crew = Muster(ship.Units);
                m_ListShips.Add(new(rules, user, ship, attacks, lost.Contains(ship.Base.UID), viewer)
                {
                    m_ListUnits = crew, m_OriUnitCount = crew.Sum(unit => unit.m_MaxCount),
                });
            }
        m_ListUnits = Muster(user.Units);
        m_ListUnits.RemoveAll(unit => TableBarrackInfo.Instance.Get(unit.m_Kind) == null);
        m_OriUnitCount = m_ListUnits.Sum(unit => unit.m_MaxCount);
        if (user.Wall is not { } wall) return;
        m_Wall = new()
        {
            m_maxDurability = wall.MaxDurability, m_oriDurability = wall.OriginDurability,
            m_curDurability = wall.OriginDurability, m_curCurArmor = wall.CurArmor,
        };
        for (var i = 0; i < wall.TurretCount; i++)
            m_ListTurrets.Add(new(wall.CurGunPowerToShip, wall.CurGunPowerToTroop, wall.CurFireSpeed, wall.CurFocusRate));
    }

    /// <summary>Joins those who fight on one side: all their ships, and whatever else the leader has.</summary>
    public CombatUser(long leader, List<CombatUser> users)
    {
        m_Lords = users;
        if (users.Find(user => user.m_uid == leader) is { } led)
        {
            m_uid = leader;
            m_guildname = led.m_guildname;
            m_lordname = led.m_lordname;
            m_lordlevel = led.m_lordlevel;
            (m_lordImageID, m_guildFlagID) = (led.m_lordImageID, led.m_guildFlagID);
            (m_VipLevel, m_insurance) = (led.m_VipLevel, led.m_insurance);
            m_bread = led.m_bread;
            m_wood = led.m_wood;
            m_iron = led.m_iron;
            m_silver = led.m_silver;
            m_ListUnits = led.m_ListUnits;
            m_OriUnitCount = led.m_OriUnitCount;
            m_ListTurrets = led.m_ListTurrets;
            m_Wall = led.m_Wall;
        }
        foreach (var user in users)
        {
            m_ListShips.AddRange(user.m_ListShips);
            m_shinkCount += user.m_shinkCount;
        }
        m_ListShips.Sort(CompareShipTotalBattlePower);
    }

    /// <summary>The troops in the order in which they fall.</summary>
    static List<CombatUnit> Muster(IEnumerable<MAIL_UNIT> troops) =>
    [
        .. from unit in troops
           where unit.Kind >= 1 && unit.OriginCount >= 1
           orderby unit.Kind
           select new CombatUnit(unit.Kind, unit.OriginCount, unit.CurAttack, unit.CurDefense, unit.CurHealth, unit.CurAttackSpeed),
    ];

    /// <summary>The strongest lord's ships lead, and among them the strongest.</summary>
    static int CompareShipTotalBattlePower(CombatShip a, CombatShip b)
    {
        var order = b.m_TotalShipBattlePower.CompareTo(a.m_TotalShipBattlePower);
        if (order == 0) order = b.m_lordUid.CompareTo(a.m_lordUid);
        if (order == 0) order = b.m_BattlePower.CompareTo(a.m_BattlePower);
        return order == 0 ? b.m_ShipUID.CompareTo(a.m_ShipUID) : order;
    }

    public CombatShip? GetCombatShip(long shipUID) => m_ListShips.Find(ship => ship.m_ShipUID == shipUID);
    public int GetShipCount() => m_ListShips.Count(ship => ship.m_Durability > 0);
    public int GetShipUnitCount() => m_ListShips.Sum(ship => ship.m_Durability > 0 ? ship.GetUnitCount() : 0);
    public int GetTerritoryUnitCount() => m_ListUnits.Count();
    public int GetTotalUnitCount() => GetShipUnitCount() + GetTerritoryUnitCount();
    public int GetTurretCount() => m_ListTurrets.Count;

    // The port's troops
    public int GetUnitAttack(int baseSpeed) => m_ListUnits.Attack(baseSpeed);
    public int GetUnitDeffense() => m_ListUnits.Defence();
    public int GetUnitHealth() => m_ListUnits.Health();
    public void DecUnitHealth(int decreaseValue, List<UnitDeadData> deadValue) => m_ListUnits.Hurt(decreaseValue, deadValue);

    /// <summary>Deals the ships out over the groups. What has no place in a full group fights alone in none.</summary>
    public void GroupShip(int groupMax, int maxCount)
    {
        m_GroupList = [];
        for (var i = 0; i < m_ListShips.Count; i++)
            if (maxCount < 1 || m_GroupList.Count < groupMax) m_GroupList.Add([m_ListShips[i]]);
            else if (m_GroupList[i % groupMax].Count < maxCount) m_GroupList[i % groupMax].Add(m_ListShips[i]);
    }

    /// <summary>A copy to look at.</summary>
    public CombatUser Clone()
    {
        var copy = (CombatUser)MemberwiseClone();
        (copy.m_Wall, copy.m_Damage) = (m_Wall.Clone(), new());
        copy.m_ListUnits = m_ListUnits.ConvertAll(unit => unit.Clone());
        copy.m_ListShips = m_ListShips.ConvertAll(ship => ship.Clone());
        copy.m_GroupList = m_GroupList.ConvertAll(group => group.FindAll(m_ListShips.Contains)   // whoever has sunk since is in none
            .ConvertAll(ship => copy.m_ListShips[m_ListShips.IndexOf(ship)]));
        return copy;
    }
}
