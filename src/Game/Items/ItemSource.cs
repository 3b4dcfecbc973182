namespace GaleHarbour;

/// <summary>Where a thing is found that an order lacks.</summary>
public static class ItemSource
{
    /// <param name="lack">So many are missing, if that is known.</param>
    public static void GoTo(UIForm from, int kind, long lack = 0)
    {
        if (TableItemInfo.Instance.Get(kind)?.IsForgeItem() == true) MainForge2Dlg.GoTo(from, kind, lack);
        else if (ItemMakingDlg.Makes(kind)) ItemMakingDlg.GoTo(from, kind);
        else PublicUIMethod.ChoiceNeedItemPurchaseDlg(kind);
    }
}
