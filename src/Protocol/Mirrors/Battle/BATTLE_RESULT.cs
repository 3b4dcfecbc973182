namespace PROTOCOL.COMMON;

/// <summary>A lord as a battle report or his enemies' scouts know him. Reports of scouts travel as text, with these names.</summary>
public sealed class BATTLE_RESULT
{
    /// <summary>Below it, names of lords are the kinds of isles that nobody owns.</summary>
    public const long FirstPlayer = 10_000;
    const int Rampart = 16;

    public long ID;
    public string GuildName = "", LordName = "";
    public int LordImage, LordLevel, CellX, CellY, WatchTowerLevel, VipLevel;
    public long BattlePower, LostBattlePower, BattlePoint;
    /// <summary>What the battle has brought or cost; in reports of scouts what lies in the port.</summary>
    public JsonAsset Asset = new();
    public List<JsonShip> Ships = [];
    /// <summary>The troops of the port.</summary>
    public List<JsonUnit> Units = [];
    public List<JsonBuff> Buffs = [];
    public List<JsonBuilding> Buildings = [];
    public BATTLE_WALL Wall = new();
    public bool Insurance;
    /// <summary>Ships that are gone for good.</summary>
    public List<long> RemoveShipID = [];
    public List<ITEM_INFO> EarnedItem = [];

    public BATTLE_RESULT() { }

    public BATTLE_RESULT(Fb.MAIL_USER lord)
    {
        ID = lord.UID;
        GuildName = lord.GuildName;
        LordName = lord.LordName;
        LordImage = lord.LordImage;
        LordLevel = lord.LordLevel;
        CellX = lord.CellX;
        CellY = lord.CellY;
        VipLevel = lord.VipLevel;
        BattlePower = lord.BeforeBattlePower;
        LostBattlePower = lord.AfterBattlePower;
        BattlePoint = lord.PlunderBattlePoint;
        if (lord.Asset is { } stocks)
            Asset = new() { Bread = stocks.Bread, Wood = stocks.Wood, Iron = stocks.Iron, Silver = stocks.Silver };
        Ships = [.. lord.Ship.Select(ship => new JsonShip(lord.UID, ship))];
        Units = [.. lord.Units.Select(troops => new JsonUnit(troops))];
        Buffs = [.. lord.Buffs.Select(buff => new JsonBuff { Kind = buff.Kind, Value = buff.Value, Percentage = buff.Percentage })];
        Buildings =
            [.. lord.Buildings.Select(house => new JsonBuilding { Kind = house.Kind, Level = house.Level,
                Durability = house.LeftDurability })];
        if (lord.Wall is { } wall)
            Wall = new() { MaxDurability = wall.MaxDurability, OriginDurability = wall.OriginDurability, TurretCount = wall.TurretCount };
        Insurance = lord.Insurance != 0;
        RemoveShipID = [.. lord.RemoveShipID];
        EarnedItem = [.. lord.EarnedItem.Select(item => new ITEM_INFO { ItemKind = item.ItemKind, ItemNum = (int)item.ItemNum })];
    }

    /// <summary>A deck in its newer form, with ships alone.</summary>
    public BATTLE_RESULT(Fb.NEW_MAIL_USER lord)
    {
        ID = lord.UID;
        GuildName = lord.GuildName;
        LordName = lord.LordName;
        LordImage = lord.LordImage;
        LordLevel = lord.LordLevel;
        VipLevel = lord.VipLevel;
        BattlePower = lord.BeforeBattlePower;
        Ships = [.. lord.Ship.Select(ship => new JsonShip(lord.UID, ship))];
    }

    public bool IsPlayer => ID >= FirstPlayer && !LordName.StartsWith('@');
    /// <summary>The kind of the isle that the server plays; 0 for any other lord.</summary>
    public int IsleKind => ID is > 0 and < FirstPlayer && int.TryParse(LordName, out var kind) ? kind : 0;

    public JsonBuilding? GetWall() => GetBuilding(Rampart);
    public JsonBuilding? GetBuilding(int kind) => Buildings.Find(house => house.Kind == kind && kind > 0);

    /// <summary>All who fight for him, aboard and in the port.</summary>
    public IEnumerable<JsonUnit> AllTroops => Ships.SelectMany(ship => ship.Freights).Concat(Units);
}
