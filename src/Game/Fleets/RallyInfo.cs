namespace GaleHarbour;

/// <summary>A rally as the server last told of it: against whom, and who comes along. When it sets out the watchtower knows.</summary>
public sealed record RallyInfo(long RallyID)
{
    /// <summary>One who takes part, with the ships that he brings.</summary>
    public sealed record Member(long UserID, string Name, int Level, int Face, int Patron, long Power, bool Leads, Ship[] Ships)
    {
        public int Troops => Ships.Sum(ship => ship.GetUnitCount());
    }

    static readonly PerWorld<RallyInfo?> _last = new(() => null), _joint = new(() => null);

    /// <summary>The one that was asked for last.</summary>
    public static RallyInfo? Last => _last.Value;
    /// <summary>The joint battle that was asked for last: lords who come to the same place without having gathered before.</summary>
    public static RallyInfo? Joint => _joint.Value;

    /// <summary>Of a joint battle: since when they come, and when it begins.</summary>
    public long Start { get; init; }
    public long End { get; init; }
    public short LeaderX { get; init; }
    public short LeaderY { get; init; }
    public short TargetX { get; init; }
    public short TargetY { get; init; }
    public eBattleUserType Target { get; init; }
    public int TargetKind { get; init; }
    public int TargetLevel { get; init; }
    /// <summary>Hundredths of a percent that a place to gather from yields more than others.</summary>
    public int TargetBonus { get; init; }
    public string TargetGuild { get; init; } = "";
    public string TargetLord { get; init; } = "";
    /// <summary>It sails against one of the Company's outposts.</summary>
    public bool IsAgainstCompany { get; init; }
    public int MostShips { get; init; }
    public bool Joinable { get; init; }
    public Member[] Members { get; init; } = [];

    public long Leader => Array.Find(Members, member => member.Leads)?.UserID ?? 0;
    public bool IsMine => Leader == User.Instance.UID;
    public int Ships => Members.Sum(member => member.Ships.Length);
    /// <summary>What it does now, and until when; none when it is over.</summary>
    public WatchInfo? Now => User.Instance.Marches.RallyOf(RallyID);

    /// <summary>No other lords are attacked.</summary>
    public bool IsHunt => Target is eBattleUserType.eBATTLE_USER_MONSTER or eBattleUserType.eBATTLE_USER_MERMAID or eBattleUserType.eBATTLE_USER_WORLDBOSS;

    public string TargetName => Target switch
    {
        _ when IsHunt => PublicUIMethod.GetSLevelAndName(TargetLevel, Text(TableMonsterInfo.Instance.Get(TargetKind)?.MonsterName ?? "")),
        eBattleUserType.eBATTLE_USER_TRADE_CITY_TROOP => Traders.CityName(TargetKind),
        eBattleUserType.eBATTLE_USER_RESOURCE =>
            FieldMenu.WithBonus(PublicUIMethod.GetSLevelAndName(TargetLevel, Text(TableFieldResourceInfo.Instance.Get(TargetKind)?.name ?? "")),
                TargetBonus),
        eBattleUserType.eBATTLE_USER_GUILD_OBJECT =>
            PublicUIMethod.MergeGuildAndLrodName(TargetGuild, Text(TableGuildBuildingInfo.Instance.Get(TargetKind, TargetLevel)?.NAME ?? "")),
        _ => PublicUIMethod.MergeGuildAndLrodName(TargetGuild, Markup.Escape(TableAINameInfo.Instance.Parse(TargetLord))),
    };

    /// <summary>How large the port is that they attack; empty for all else, whose name says its level if anything does.</summary>
    public string TargetCastle => Target == eBattleUserType.eBATTLE_USER_ISEL ? IMailTitle.LevelOf(TargetLord, TargetLevel) : "";

    public static void Take(Fb.GS_RALLY_TROOP_GET_ACK ack) => _last.Value = new(ack.RallyID)
    {
        LeaderX = ack.LeaderCellX, LeaderY = ack.LeaderCellY, TargetX = ack.TargetCellX, TargetY = ack.TargetCellY,
        Target = (eBattleUserType)ack.TargetType, TargetLevel = ack.TargetLevel, TargetBonus = ack.TargetResourceBonusRatio,
        TargetKind = ack.TargetResourceKind > 0 ? ack.TargetResourceKind : ack.TargetKind,
        TargetGuild = ack.TargetGuildNickName, TargetLord = ack.TargetName,
        IsAgainstCompany = ack.TargetName.Contains('@') && !PublicMethod.IsNotoriousPirate(ack.TargetName),
        MostShips = ack.TotalShipCount, Joinable = ack.Joinable,
        Members = [.. ack.Troop.Select(troop => Of(troop, ack.GuildNickName))],
    };

    public static void Take(Fb.GS_JOINT_BATTLE_TROOP_GET_ACK ack) => _joint.Value = new(0)
    {
        Start = ack.StartTime, End = ack.CompleteTime, TargetX = ack.TargetCellX, TargetY = ack.TargetCellY,
        Target = (eBattleUserType)ack.TargetType, TargetKind = ack.TargetKind, TargetLevel = ack.TargetLevel,
        TargetGuild = ack.TargetGuildNickName, TargetLord = ack.TargetName,
        MostShips = ack.TotalShipCount, Members = [.. ack.Troop.Select(troop => Of(troop, troop.GuildName))],
    };

    internal static Member Of(Fb.TROOP_USER troop, string guild) => new(troop.UserID,
        PublicUIMethod.MergeGuildAndLrodName(guild, Markup.Escape(TableAINameInfo.Instance.Parse(troop.UserName))), troop.Level,
        troop.LordImageID, troop.VipLevel, troop.ShipBattlePower + troop.UnitBattlePower, troop.Leader,
        [.. troop.Ship.Where(ship => ship.ShipID > 0 && ship.ShipKind > 0).DistinctBy(ship => ship.ShipID).Select(Made)]);

    static Ship Made(Fb.SHIP told)
    {
        var ship = new Ship(told.ShipID, told.ShipKind, told.ShipLevel, 0, told.ShipDuarbility, told.ShipGroupID,
            told.ShipName, told.ShipMateID,
            told.ShipMateKind, told.ShipMateBorderType);
        foreach (var load in told.ShipFreight)
            ship.SetShipFreightInfo(load.FreightType, load.FreightKind, load.CurLoadage, load.MaxLoadage);
        return ship;
    }
}
