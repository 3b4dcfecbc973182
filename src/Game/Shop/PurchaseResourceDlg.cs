namespace GaleHarbour;

/// <summary>Bread, wood and silver from items or for gold.</summary>
public sealed class PurchaseResourceDlg : UIForm
{
    public void UpdateGridData() => Pending.Do();

    /// <summary>Opens at a resource of which so much is needed.</summary>
    public static void Open_NeedResources(eRESOURCE_TYPE type, GameLogic.Resources.ASSET need) => Pending.Do();
}
