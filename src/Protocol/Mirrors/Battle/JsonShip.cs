/*
 * Turns the two mail forms of a ship into one record of plain values. Both public constructors
 * hand base, crew and upgrades to the private one and then add the mate's border type; only the
 * MAIL_SHIP form fills Skills as well.
 */
namespace PROTOCOL.COMMON;

/// <summary>A ship in a battle, or as scouts saw her.</summary>
public sealed class JsonShip
{
    public long UID, UserID;
    public int ShipKind, ShipLevel, Durability, MaxDurability;
    /// <summary>What her lord calls her; only he may see it.</summary>
    public string ShipName = "";
    public List<JsonUnit> Freights = [];
    public List<JsonLevel> Upgrades = [], Skills = [];
    public int ShipMateKind, ShipMateLv, ShipMateBorderType;

    public JsonShip() { }

    JsonShip(long owner, Fb.MAIL_SHIP_BASE? about, IEnumerable<Fb.MAIL_UNIT> crew, IEnumerable<Fb.MAIL_SHIP_UPGRADE> upgrades)
    {
        UserID = owner;
        // The spread runs the query at once, so the list holds copies and no views of the buffer.
        Freights = [.. crew.Select(troops => new JsonUnit(troops))];
        Upgrades = [.. upgrades.Select(upgrade => new JsonLevel { Kind = upgrade.Kind, Level = upgrade.Level })];
        // Crew and upgrades are taken before this check, so a ship without base data still has
        // them, while her UID, kind, level and durability stay 0.
        if (about == null) return;
        UID = about.UID;
        ShipKind = about.ShipKind;
        ShipLevel = about.ShipLevel;
        ShipName = about.ShipName;
        (Durability, MaxDurability) = (about.LeftDurability, about.MaxDurability);
        (ShipMateKind, ShipMateLv) = (about.ShipMateKind, about.ShipMateLv);
    }

    public JsonShip(long owner, Fb.NEW_MAIL_SHIP ship) : this(owner, ship.Base, ship.Units, ship.Upgrades) =>
        ShipMateBorderType = ship.Mate?.BorderType ?? 0;

    public JsonShip(long owner, Fb.MAIL_SHIP ship) : this(owner, ship.Base, ship.Units, ship.Upgrades)
    {
        // Without mate details the border type stays 0 and Skills empty, yet ShipMateKind and
        // ShipMateLv may be set, since they come from the base.
        if (ship.Mate is not { } mate) return;
        ShipMateBorderType = mate.BorderType;
        Skills = [.. mate.SkillDetails.Select(skill => new JsonLevel { Kind = skill.BattleSkillKind, Level = skill.SkillLevel })];
    }
}
