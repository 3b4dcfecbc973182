namespace GaleHarbour;

/// <summary>The board with everything that there is to do.</summary>
public sealed class TansyDlg : PendingForm
{
    public enum QuestMode { NORMAL, DAILY, CHALLENGE, GUILD }

    public void Refill(QuestMode mode) => Pending.Do();
    public void AckRewarded(QuestMode mode) => Pending.Do();
}
