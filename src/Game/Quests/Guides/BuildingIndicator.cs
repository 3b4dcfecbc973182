namespace GaleHarbour;

/// <summary>Brings the camera to a building of a kind, or to a free plate for it.</summary>
/// <param name="buildingKind">0 for any that can be upgraded; while there is none the castle's page says what is lacking.</param>
public class BuildingIndicator(int buildingKind, bool onlymove = false) : IQuestHelper
{
    const float Seconds = 0.3f;

    public int BuildingKind => buildingKind;

    public override void Help()
    {
        if (Port is not { } port) return;
        // A wreck lies there for some time only; there is something in the baggage on the quay, too.
        var kind = buildingKind == GameDefine.KIND_BUILD_SHIPWRECK && !ShipWreck.IsThere ? GameDefine.KIND_BUILD_SECONDBAGGAGE : buildingKind;
        var any = kind == 0 ? port.FindUpgradableBuilding() : null;
        if ((any ?? port.GetBuildingController_ByKind(kind == 0 ? GameDefine.KIND_BUILD_CASTLE : kind)) is { } building)
            building.Focus(Seconds, onlymove);
        else new PlateIndicator(buildingKind, false).Help();
    }
}
