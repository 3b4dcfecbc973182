namespace GaleHarbour;

/// <summary>The bar with the two workers and what they do.</summary>
public sealed class MainWorkerDlg : UIForm
{
    public void ShowWorkControllers(int index, bool show) => Pending.Do();
    public void SetWorkCommandControllers(int index, long workID, long startTime, long completeTime, long totalTime) => Pending.Do();
    public void HideWorkControllers(long workID) => Pending.Do();
    public void WorkComplete(int index) => Pending.Do();
    public void StopWorkerAni(int index) => Pending.Do();
}
