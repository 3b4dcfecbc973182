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

    public JsonShip(long owner, Fb.MAIL_SHIP ship)
    {
        UserID = owner;
        Freights = [.. ship.Units.Select(troops => new JsonUnit(troops))];
        Upgrades = [.. ship.Upgrades.Select(upgrade => new JsonLevel { Kind = upgrade.Kind, Level = upgrade.Level })];
        if (ship.Base is { } about)
        {
            (UID, ShipKind, ShipLevel, ShipName) = (about.UID, about.ShipKind, about.ShipLevel, about.ShipName);
            (Durability, MaxDurability) = (about.LeftDurability, about.MaxDurability);
            (ShipMateKind, ShipMateLv) = (about.ShipMateKind, about.ShipMateLv);
        }
        if (ship.Mate is not { } mate) return;
        ShipMateBorderType = mate.BorderType;
        Skills = [.. mate.SkillDetails.Select(skill => new JsonLevel { Kind = skill.BattleSkillKind, Level = skill.SkillLevel })];
    }
}
