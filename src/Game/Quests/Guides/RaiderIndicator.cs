namespace GaleHarbour;

/// <summary>Brings the camera to a hostile ship in the bay. Without one, the player hears that another will come.</summary>
public sealed class RaiderIndicator : IQuestHelper
{
    const float Seconds = 0.3f;

    public override void Help()
    {
        if (TutorialStep_EmpireShip.Ship is { } ship)
        {
            ship.Focus(Seconds, onlymove: true);
            return;
        }
        new BuildingIndicator(KIND_BUILD_RAMPART, onlymove: true).Help();
        Tell("UI_QUEST_NO_RAIDER");
    }
}
