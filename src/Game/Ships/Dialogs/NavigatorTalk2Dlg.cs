namespace GaleHarbour;

/// <summary>Invites navigators to the port.</summary>
public sealed class NavigatorTalk2Dlg : PendingForm;
