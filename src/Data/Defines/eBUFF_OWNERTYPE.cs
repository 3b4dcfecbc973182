namespace GaleHarbour;

/// <summary>Who holds a buff or a table of buffs.</summary>
public enum eBUFF_OWNERTYPE
{
    UNUSED, SHIP, USER, GUILD, CITY, SYSTEM,
}
