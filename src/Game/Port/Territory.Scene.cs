namespace GaleHarbour;

// Sounds and effects of the port's scene.
public sealed partial class Territory
{
    public void PlaySound_GroundCliff(bool enable) => Pending.Do();
    public void EnableTroopSound(bool enable) => Pending.Do();
    public void EnableMarketSound(bool enable) => Pending.Do();
    /// <summary>Shows the port burning.</summary>
    public void OnTerritoryFire(bool show) => Pending.Do();
    public void Refresh_TerritoryUnit_Guild() => Pending.Do();
    public void RefreshBuildingMenu(bool byCommandAnswer) => Pending.Do();
}
