using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>A lord as he is seen from outside: by scouts, and by whoever looks at the next opponent.</summary>
public static class SeenLord
{
    public static BATTLE_RESULT Of(ReportLord lord) => new()
    {
        ID = lord.Uid, LordName = lord.Name, GuildName = lord.Guild, LordImage = lord.Image, LordLevel = lord.Level, CellX = lord.X,
        CellY = lord.Y, VipLevel = lord.Patron,
        BattlePower = lord.Power + (long)lord.Troops.Sum(troops => troops.Count * BattlePower.OfTroop(troops.Stats)),
        Ships = [.. lord.Ships.Select(ship => new JsonShip
        {
            UID = ship.Uid, UserID = lord.Uid, ShipKind = ship.Kind, ShipLevel = ship.Level, Durability = ship.Durability,
            MaxDurability = ship[eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY],
            Freights = [.. ship.Crew.Select(troops => new JsonUnit { Kind = troops.Kind, CurLoadage = troops.Count })],
            Upgrades = [.. ship.Upgrades.Select(upgrade => new JsonLevel { Kind = upgrade.Key, Level = upgrade.Value })],
            ShipMateKind = ship.MateKind, ShipMateLv = ship.MateLevel, ShipMateBorderType = ship.MateBorder,
            Skills = [.. ship.Skills.Select(skill => new JsonLevel { Kind = skill.Kind, Level = skill.Level })],
        })],
        Buffs = [.. lord.BuffsAtWork.Select(buff =>
            new JsonBuff { Kind = buff.Kind, Value = (int)(buff.Amount / 10000), Percentage = buff.Share })],
        Units = [.. lord.Troops.Select(troops => new JsonUnit { Kind = troops.Kind, Count = troops.Count })],
        Buildings = lord.Wall is { } wall ? [new() { Kind = KIND_BUILD_RAMPART, Level = wall.Level, Durability = wall.Sound }] : [],
        Wall = new() { MaxDurability = lord.Wall?.Durability ?? 0, TurretCount = lord.Wall?.Turrets ?? 0 },
    };
}
