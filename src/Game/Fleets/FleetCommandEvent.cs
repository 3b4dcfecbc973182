namespace GaleHarbour;

/// <summary>Opens the menu of the fleet when one of its ships is tapped.</summary>
public sealed class FleetCommandEvent : Component, IClicked
{
    public void OnClick()
    {
        if (Node.GetAbove<FleetCommand>() is { } fleet) GameCameraController.Instance?.SetFieldFleetCommand(fleet);
    }
}
