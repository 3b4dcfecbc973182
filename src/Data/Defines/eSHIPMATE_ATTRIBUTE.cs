namespace GaleHarbour;

/// <summary>The elements of navigators.</summary>
public enum eSHIPMATE_ATTRIBUTE
{
    ATTRIBUTE_NONE, ATTRIBUTE_FIRE, ATTRIBUTE_WATER, ATTRIBUTE_WIND, ATTRIBUTE_HOLY, ATTRIBUTE_DARK, ATTRIBUTE_END,
}
