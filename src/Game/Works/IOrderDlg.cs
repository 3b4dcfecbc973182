namespace GaleHarbour;

/// <summary>A dialog in which something is ordered from the port.</summary>
public interface IOrderDlg : IWorkDlg
{
    OrderDesk Desk { get; }

    void IWorkDlg.OnWork(WORK_INFO work, WorkChange change) => Desk.OnWork(work, change);

    /// <summary>The open dialogs that give orders of a kind.</summary>
    static IEnumerable<IOrderDlg> Open(eCOMMAND_TYPE type) =>
        UIFormManager.Instance.GetOpenList().OfType<IOrderDlg>().Where(dialog => Ok((UIForm)dialog) && dialog.Desk.Makes.Contains(type));
}
