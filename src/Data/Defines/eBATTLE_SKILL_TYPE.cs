namespace GaleHarbour;

/// <summary>How a battle skill is set off.</summary>
public enum eBATTLE_SKILL_TYPE
{
    NONE, ACTIVE, PASSIVE, ACT_PASSIVE,
}
