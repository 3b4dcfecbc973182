namespace GaleHarbour;

/// <summary>Says which troops sail on a ship.</summary>
public sealed class CrewOrganizationDlg : PendingForm;
