namespace GaleHarbour;

/// <summary>How long something cannot be done yet.</summary>
public sealed class LimitCoolTimeDlg : UIForm
{
    public void UpdateRemainTime() => Pending.Do();
}
