namespace GaleHarbour;

/// <summary>What stands over a docked ship.</summary>
public sealed class TerritoryShipHeadupDlg : HeadupDlg
{
    public static void ShowHeadupDlg(long shipID, Node ship) => Pending.Do();
}
