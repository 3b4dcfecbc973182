namespace GaleHarbour;

/// <summary>Where a thing is found that an order lacks.</summary>
public static class ItemSource
{
    public static void GoTo(UIForm from, int kind)
    {
        if (TableItemInfo.Instance.Get(kind)?.IsForgeItem() == true) MainForge2Dlg.GoTo(from, kind);
        else if (ItemMakingDlg.Makes(kind)) ItemMakingDlg.GoTo(from, kind);
        else PublicUIMethod.ChoiceNeedItemPurchaseDlg(kind);
    }
}
