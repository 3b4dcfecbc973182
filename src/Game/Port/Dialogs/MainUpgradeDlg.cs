namespace GaleHarbour;

/// <summary>What the next level of a building asks for and brings.</summary>
public sealed partial class MainUpgradeDlg : UIForm
{
    public void SetReqTime(int seconds) => Pending.Do();
}
