namespace GaleHarbour;

/// <summary>When a buff counts; NONE is always.</summary>
public enum eBUFF_SITUATION
{
    NONE, ATTACKING_TERRITORY, DEFENDING_TERRITORY, OCCUPYING_CITY, HUNTING, TRADING, COLLECTING, MAX,
}
