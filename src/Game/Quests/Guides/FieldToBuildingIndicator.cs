namespace GaleHarbour;

/// <summary>The same from the sea map: first back to the port.</summary>
public sealed class FieldToBuildingIndicator(int buildingKind) : BuildingIndicator(buildingKind)
{
    public override void Help() => PublicUIMethod.MoveToTerritory(base.Help);
}
