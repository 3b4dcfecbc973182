namespace GaleHarbour;

/// <summary>The flotsam market as a page of the running events. Servers name it in banners.</summary>
public sealed class TotalEvent1Dlg : PeriodEventDlg
{
    /// <summary>The list has other events to show.</summary>
    protected override void CloseOrRefresh()
    {
        if (UIFormManager.Instance.FindUIForm<TotalEventListDlg>() is { Visible: true } list) list.Refresh();
        else Close();
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        UIFormManager.Instance.CloseUIForm<GetItemPackageDlg>();
        UIFormManager.Instance.CloseUIForm<RumHelpDlg>();
        if (CloseReason == ReasonType.Escape) UIFormManager.Instance.CloseUIForm<TotalEventListDlg>();
    }
}
