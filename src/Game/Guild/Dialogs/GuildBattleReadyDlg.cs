namespace GaleHarbour;

/// <summary>Who fights for the alliance in the next round.</summary>
public sealed class GuildBattleReadyDlg : UIForm;
