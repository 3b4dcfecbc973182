namespace GaleHarbour;

/// <summary>What stands over a forest that can be cleared.</summary>
public sealed class TerritoryForestHeadupDlg : HeadupDlg
{
    public static void ShowHeadupDlg(int forestID, Node forest) => Pending.Do();
}
