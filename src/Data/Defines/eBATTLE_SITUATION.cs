namespace GaleHarbour;

/// <summary>When a battle skill fires.</summary>
public enum eBATTLE_SITUATION
{
    NONE, ATTACK, TARGETED,
}
