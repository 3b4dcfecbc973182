namespace GaleHarbour;

// What the player has chosen on the sea map, and the fleet that the camera follows.
public sealed partial class GameCameraController
{
    public long SELECT_FIELDOBJECTID { get; set; }
    public int SELECT_GUILDBUILDKIND { get; set; }
    public bool SELECT_TO_WORLD { get; set; }

    FleetCommand? _followed;

    /// <summary>The fleet that the camera follows.</summary>
    public FleetCommand? FieldFleetCommand => OrNull(_followed) is { Node.On: true } fleet ? fleet : _followed = null;

    /// <summary>No building of the alliance is to be placed any more.</summary>
    public void UnSelectFieldObject() => (SELECT_FIELDOBJECTID, SELECT_GUILDBUILDKIND) = (0, 0);

    /// <summary>Goes on with a building of the alliance that was chosen in the port.</summary>
    public void ShowSelectFieldObject()
    {
        if (SELECT_TO_WORLD) Pending.Do();
    }

    public void ClearFleetCommand() => _followed = null;

    /// <summary>Follows a fleet, and shows its menu unless it shall just be followed.</summary>
    public void SetFieldFleetCommand(FleetCommand? fieldCommand, bool justFollow = false)
    {
        if (fieldCommand == null && _followed == null) return;
        if (_followed != fieldCommand) UIFormManager.Instance.CloseUIForm<FleetSelectDlg>();
        _followed = fieldCommand;
        if (fieldCommand == null) return;
        SetTargetPos(fieldCommand.uiDummy.Pos);
        if (justFollow || LOCK) return;
        UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();
        FleetSelectDlg.OpenOver(fieldCommand);
    }
}
