namespace GaleHarbour;

/// <summary>The war of the guilds.</summary>
public sealed class GuildMeleeDlg : PendingForm;
