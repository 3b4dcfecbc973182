namespace GaleHarbour;

/// <summary>What the cave shelters, and the way back for it.</summary>
public sealed class MainShelterDlg : PendingForm;
