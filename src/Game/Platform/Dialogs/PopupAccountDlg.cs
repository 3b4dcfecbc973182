namespace GaleHarbour;

/// <summary>The accounts that can be linked to the player's.</summary>
public sealed class PopupAccountDlg : PendingForm;
