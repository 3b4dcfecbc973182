namespace GaleHarbour;

/// <summary>Makes the head-up that belongs over a building.</summary>
public static class TerritoryBuildingHeadupDlgFactory
{
    public static void Show(int kind, int posIndex, Node building) => Pending.Do();
}
