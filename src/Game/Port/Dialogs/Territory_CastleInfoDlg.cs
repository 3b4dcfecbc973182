namespace GaleHarbour;

/// <summary>The plate over a building or a person: name, level, and the progress of what is being done.</summary>
public sealed class Territory_CastleInfoDlg : UIForm
{
    public void SetTerritory(TerritoryBuildingController building) => Pending.Do();
    public void SetName(string name) => Pending.Do();
    public void EnableTerritory(bool enable) => Pending.Do();
    public void ShowNameTween(bool show) => Pending.Do();

    public void EnableProgressbar() => Pending.Do();
    public void DisableProgressbar() => Pending.Do();
    public void SetSliderValue(string remainSec, float val) => Pending.Do();

    public void EnableIconTime(bool enable) => Pending.Do();
    public void SetIconTime(string timeLeft) => Pending.Do();
    public void SetPosition(Vector3 vPosition) => Pending.Do();
}
