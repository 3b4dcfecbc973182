namespace GaleHarbour;

/// <summary>Whom a buff is meant for.</summary>
public enum eBUFF_TARGET
{
    OWNER, ENEMY, ALLIENCE,
}
