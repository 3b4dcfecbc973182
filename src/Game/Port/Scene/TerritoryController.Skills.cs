namespace GaleHarbour;

// What the lord's skills show in the port.
public sealed partial class TerritoryController
{
    public void ShowAllHarvestEffect() => Pending.Do();
    public void ShowShipAccelEffect() => Pending.Do();
    public void ShowAttackUpEffect() => Pending.Do();
    public void ShowSurvivalStrategyEffect() => Pending.Do();
}
