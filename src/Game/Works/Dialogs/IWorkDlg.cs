namespace GaleHarbour;

public enum WorkChange { Begun, SpedUp, Ended, Cancelled, Collected }

/// <summary>A dialog about works of the port. While it is open it is told of each that begins, changes or ends.</summary>
public interface IWorkDlg
{
    void OnWork(WORK_INFO work, WorkChange change);

    static void Tell(WORK_INFO work, WorkChange change)
    {
        foreach (var form in UIFormManager.Instance.GetOpenList())
            if (Ok(form) && form is IWorkDlg dialog) dialog.OnWork(work, change);
    }
}
