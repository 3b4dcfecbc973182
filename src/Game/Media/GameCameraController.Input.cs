namespace GaleHarbour;

// Touches, and what the player has selected on the sea map.
public sealed partial class GameCameraController
{
    /// <summary>A drag in pixels; true keeps it from the camera.</summary>
    public event Func<Vector2, bool>? OnDragProcEvent;
    public event Action<bool, Vector2>? OnPressProcEvent;
    public event Action<Vector2>? OnLongPressProcEvent;

    public long SELECT_FIELDOBJECTID { get; set; }
    public int SELECT_GUILDBUILDKIND { get; set; }
    public bool SELECT_TO_WORLD { get; set; }

    public void UnSelectFieldObject() => Pending.Do();
    public void ShowSelectFieldObject() => Pending.Do();
    public void ClearFleetCommand() => Pending.Do();
    /// <summary>Follows a fleet, and shows its dialog unless it shall just be followed.</summary>
    public void SetFieldFleetCommand(FleetCommand? fieldCommand, bool justFollow = false) => Pending.Do();
}
