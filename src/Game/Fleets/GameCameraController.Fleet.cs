namespace GaleHarbour;

// The fleet that the camera follows.
public sealed partial class GameCameraController
{
    FleetCommand? _followed;

    /// <summary>The fleet that the camera follows.</summary>
    public FleetCommand? FieldFleetCommand => OrNull(_followed) is { Node.On: true } fleet ? fleet : _followed = null;

    public void ClearFleetCommand() => _followed = null;

    /// <summary>Follows a fleet, and shows its menu unless it shall just be followed.</summary>
    public void SetFieldFleetCommand(FleetCommand? fieldCommand, bool justFollow = false)
    {
        if (fieldCommand == null && _followed == null) return;
        if (_followed != fieldCommand) UIFormManager.Instance.CloseUIForm<FleetSelectDlg>();
        _followed = fieldCommand;
        if (fieldCommand == null) return;
        Aim(_now, fieldCommand.uiDummy.Pos, toGround: true);
        if (justFollow || LOCK) return;
        UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();
        FleetSelectDlg.OpenOver(fieldCommand);
    }
}
