namespace GaleHarbour;

/// <summary>Marks the button of a header that leads out of its form; see <see cref="UIForm.BindWayOut"/>.</summary>
public sealed class WayOut : Component;
