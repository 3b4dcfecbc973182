namespace GaleHarbour;

/// <summary>One ship of the player, or one shown in a dialog: what it is, where it is, who sails it.</summary>
public sealed partial class Ship
{
    /// <summary>Greater than 0 for a real ship; ships made to be looked at have 0.</summary>
    public long shipUID { get; set; }
    public int shipKind { get; set; }
    public int shipLevel { get; private set; }
    public long shipLevelExp { get; private set; }
    public string shipName { get; set; } = "";
    public long shipMateID { get; set; }
    public int shipMateKind { get; set; }
    public int shipMateBorderType { get; set; }
    public int baseCurDurability { get; private set; }

    /// <summary>The fleet it sails in; 0 at home.</summary>
    public long m_i64ShipGroupID;
    /// <summary>Its berth: below 0 it was never launched; 12 is the reserved dock, 13 keeping, 50 recovery.</summary>
    public int m_posIndex = -1;
    public bool m_launching, m_AutoBattle;
    public int m_BlessedCount;
    /// <summary>Blessings that the next gamble shall leave alone.</summary>
    public readonly List<int> m_lstExcludeIndex = [];
    public int SHIP_STAMINA { get; set; }
    public int CollectionGrade { get; private set; }

    public Ship() { }

    public Ship(long shipuid, int shipkind, int shiplevel, long shipLevelExp, int durability, long shipgroupid, string shipname,
        long shipMateID, int shipMateKind, int shipMateBorderType)
    {
        shipUID = shipuid;
        shipKind = shipkind;
        shipLevel = shiplevel;
        this.shipLevelExp = shipLevelExp;
        baseCurDurability = durability;
        m_i64ShipGroupID = shipgroupid;
        shipName = shipname;
        this.shipMateID = shipMateID;
        this.shipMateKind = shipMateKind;
        this.shipMateBorderType = shipMateBorderType;
    }

    public void SetKind(int kind)
    {
        shipKind = kind;
        ShipUpdateStats();
    }

    public void SetCollectionGrade(int colletion) => CollectionGrade = colletion;

    /// <summary>What can have changed since the server last told of the ship.</summary>
    public void SetShipInfo(int shiplevel, int durability, long shipgroupid, string shipname, long shipMateID, int shipMateKind,
        int shipMateBorderType)
    {
        shipLevel = shiplevel;
        baseCurDurability = durability;
        m_i64ShipGroupID = shipgroupid;
        shipName = shipname;
        this.shipMateID = shipMateID;
        this.shipMateKind = shipMateKind;
        this.shipMateBorderType = shipMateBorderType;
        ShipUpdateStats();
    }

    public void SetBatchMate(ShipMate? mate)
    {
        if (mate != null) Steer(mate.mateID, mate.mateKind, mate.borderType);
    }

    public void ClearShipMate() => Steer(0, 0, TableConstData.Instance.CONST_MATE_BORDER_TYPE_NONE);

    void Steer(long id, int kind, int border)
    {
        shipMateID = id;
        shipMateKind = kind;
        shipMateBorderType = border;
        ShipUpdateStats();
    }

    public bool isShipLaunched => m_posIndex >= 0;
    public bool isShipSailing => m_i64ShipGroupID > 0;
    public bool isShipBroken => baseCurDurability < 1;
    public bool isShipPerfect => baseMaxDurability >= 1 && baseCurDurability >= baseMaxDurability;
    public bool IsShipUnderReservedDock() => m_posIndex == RESERVED_DOCK_SHIP_POSINDEX;
    public bool IsShipUnderKeep() => m_posIndex == KEEP_SHIP_POSINDEX;
    public bool IsShipUnderRecovery() => m_posIndex == RECOVERY_SHIP_POSINDEX || HasWork(eCOMMAND_TYPE.SHIP_RECOVERY);
    public bool IsShipUnderUpgrade() => HasWork(eCOMMAND_TYPE.SHIP_UPGRADE);
    public bool IsShipUnderLevelUp() => HasWork(eCOMMAND_TYPE.SHIP_LEVELUP_TYPE);
    public bool IsAtHome => isShipLaunched && !isShipSailing && !m_launching && !m_AutoBattle && !IsShipUnderRecovery();
    /// <summary>Those that wait for the alliance war stay where they are.</summary>
    public bool CanChangeBerth => IsAtHome && !GuildBattleGround.Instance.guildDataMe.Holds(shipUID);
    /// <summary>One thing at a time is done to a ship.</summary>
    public bool CheckWorkForUpgradeShip() => !IsShipUnderLevelUp() && !IsShipUnderUpgrade();
    public bool CheckWorkForLevelUpShip() =>
        shipLevel < TableShipLevelUpRequirementInfo.Instance.GetAllowableMaxLevel(shipKind) && CheckWorkForUpgradeShip();
    public bool IsNeedShipRepair() => !isShipSailing && !IsShipUnderRecovery() && !isShipPerfect;
    public long RecoveryRemainSec() =>
        m_posIndex == RECOVERY_SHIP_POSINDEX
        && Territory.Instance.Works.GetWorkInfoByCommandAndTargetIDX(eCOMMAND_TYPE.SHIP_RECOVERY, shipUID) is { } work ? work.Left : 0;

    bool HasWork(eCOMMAND_TYPE type) => Territory.Instance.Works.GetWorkInfoByCommandAndTargetIDX(type, shipUID) != null;

    public NrShipDataInfo? GetShipInfo => TableShipInfo.Instance.Get(shipKind, shipLevel);
    public int GetTier() => GetShipInfo?.shipTier ?? 0;

    // What the next level asks for, besides resources
    public static bool IsEnableLevelUp_Building(int shipKind, int shipLevel) =>
        TableShipLevelUpRequirementInfo.Instance.Get(shipKind, shipLevel) is { } row
            && Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_SHIPYARD) >= row.buildShipyardLevel;
    public static bool IsEnableLevelUp_ExsitItem(int shipKind, int shipLevel) =>
        TableShipLevelUpRequirementInfo.Instance.Get(shipKind, shipLevel) is { } row
            && row.needItems.TrueForAll(item => Inventory.Instance.GetItemKindNum(item.kind) >= item.count);

    public static int GetTier(int shipKind) => TableShipInfo.Instance.Get(shipKind, 1)?.shipTier ?? 0;
    public bool IsUniqueShip => TableShipInfo.Instance.IsUniqueShip(shipKind);
    public string GetIconName => GetShipInfo?.shipIconName ?? "Ship_001";
    public string GetIconNumber() => GetIconName.Split('_') is [_, var number, ..] ? number : GetIconName;
    string KindName => GetShipInfo is { } row ? Text(row.strName) : "";
    public string GetShipName() => shipName != "" ? shipName : KindName;
    /// <summary>The ship's own name with that of its kind.</summary>
    public string GetShipName_n_Kind(string delimiter = " ") =>
        shipName == "" || GetShipInfo == null ? GetShipName() : $"[b]{shipName}[/b]{delimiter}({KindName})";

    public string GetTerritoryShipPrefabName() => GetTerritoryShipPrefabName(shipKind);
    public static string GetTerritoryShipPrefabName(int shipKind) =>
        $"{(TableShipInfo.Instance.IsUniqueShip(shipKind) ? "U" : "T")}_Ship_{GetTier(shipKind):d2}";
    public int GetTerritoryShipRecyclerKind() => GetTerritoryShipRecyclerKind(shipKind);
    public static int GetTerritoryShipRecyclerKind(int shipKind) => (TableShipInfo.Instance.IsUniqueShip(shipKind), shipKind % 100) switch
    {
        (true, var number) => 1975 + (number is >= 1 and <= 5 ? number : 1),
        (false, var number) => 100 + (number is >= 1 and <= 16 ? number : 1),
    };
    public void AttatchEffectTerritoryShip(KIND_OBJ kind) => TerritoryController.Instance?.GetShipController(shipUID)?.AttachEffect(kind);
}
