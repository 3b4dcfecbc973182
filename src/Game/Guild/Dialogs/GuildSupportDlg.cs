namespace GaleHarbour;

/// <summary>Works that members of the guild ask help for.</summary>
public sealed class GuildSupportDlg : PendingForm;
