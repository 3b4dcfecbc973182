namespace GaleHarbour;

// What the player has chosen on the sea map, and the fleet that the camera follows.
public sealed partial class GameCameraController
{
    public long SELECT_FIELDOBJECTID { get; set; }
    public int SELECT_GUILDBUILDKIND { get; set; }
    public bool SELECT_TO_WORLD { get; set; }

    public FleetCommand? FieldFleetCommand { get; private set; }

    public void UnSelectFieldObject() => Pending.Do();
    public void ShowSelectFieldObject() => Pending.Do();
    public void ClearFleetCommand() => FieldFleetCommand = null;

    /// <summary>Follows a fleet, and shows its dialog unless it shall just be followed.</summary>
    public void SetFieldFleetCommand(FleetCommand? fieldCommand, bool justFollow = false)
    {
        if (fieldCommand == null && FieldFleetCommand == null) return;
        Pending.Do();
    }
}
