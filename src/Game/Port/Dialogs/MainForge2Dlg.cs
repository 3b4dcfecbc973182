namespace GaleHarbour;

/// <summary>Weapons and cannons, made in both forges.</summary>
public sealed class MainForge2Dlg : PendingForm;
