namespace GaleHarbour;

/// <summary>Who sails against the player or with him, what is under way, what the day offers, and the way there.</summary>
public sealed class StatusDlg : UIForm
{
