namespace GaleHarbour;

/// <summary>A building as the scene shows it.</summary>
public sealed partial class TerritoryBuilding
{
    public long idx;
    public int posIndex, kind, level, subLevel;
}
