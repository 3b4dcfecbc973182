namespace GaleHarbour;

// What farms, mills and mines bring.
public sealed partial class Territory
{
    /// <summary>How full a building's store is since the last harvest.</summary>
    public float GetProducedResourcePercent(TerritoryBuilding building) => Pending.Value<float>();
}
