namespace GaleHarbour;

/// <summary>A building that must stand first, at a level.</summary>
public record struct ReqBuilding([property: Refers<TableBuildingInfo>] int _buildingKind, short _buildingLevel);
