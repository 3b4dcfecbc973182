namespace GaleHarbour;

public partial class MessageBoxDlg
{
    /// <summary>Offers something at a price, which the button shows.</summary>
    public void SetPurchase(string title, string contents, long price, eRESOURCE_TYPE resource, string buttonYes, Action? onOK,
        Action? onNo = null, Action? onExit = null) =>
        SetType(DlgTypeFlag.OnlyText | DlgTypeFlag.ButtonGoldIcon | DlgTypeFlag.UseButtonIcon, title, contents, "", buttonYes, onOK, "",
            onNo, onExit, resource, price, null, true);
}
