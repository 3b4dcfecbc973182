namespace GaleHarbour;

/// <summary>Chooses what the cave shelters.</summary>
public sealed class MainShelterDlg : PendingForm;
