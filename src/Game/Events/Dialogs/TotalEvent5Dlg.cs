namespace GaleHarbour;

/// <summary>The calendar of presents as a page of the running events. Servers name it in banners.</summary>
public sealed class TotalEvent5Dlg : EventAttendanceDlg
{
    public override void CloseProcess()
    {
        base.CloseProcess();
        if (CloseReason == ReasonType.Escape) UIFormManager.Instance.CloseUIForm<TotalEventListDlg>();
    }
}
