namespace GaleHarbour;

/// <summary>The list of the player's mail.</summary>
public sealed class MailboxDlg : UIForm;
