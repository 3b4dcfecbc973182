namespace GaleHarbour;

/// <summary>The head-up of buildings that have nothing of their own to show.</summary>
public sealed class TerritoryBuildingHeadupDlg : BuildingHeadupDlg;
