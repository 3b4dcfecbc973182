namespace GaleHarbour;

/// <summary>Names that belong to the sea map as a whole.</summary>
public static class Field
{
    /// <summary>What the server can be asked to search for.</summary>
    public enum OBJECT_FIND_TARGET { MONSTER, RESOURCE, ADMC, ALLY_ISLE, ALLY_DEPOT, MERMAID_ISLE, TOWER_OF_CALLENGE, NOTORIOUS_PIRATE }
}
