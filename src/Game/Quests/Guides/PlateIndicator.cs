namespace GaleHarbour;

/// <summary>Leads to a free plate for a building of that kind, or only to the fields.</summary>
public sealed class PlateIndicator(int buildingKind, bool onlymove) : IQuestHelper
{
    public int BuildingKind => buildingKind;

    public override void Help()
    {
        if (TerritoryController.Instance is not { } port) return;
        if (onlymove && port.GetAnyResourceController() is { } field) field.Focus(onlymove: true);
        else if (port.GetBuildingController_ByKind(buildingKind) is { BuildingData.IsLocked: true })
            new BuildingIndicator(buildingKind).Help();
        else if (port.FindEmptyResourcePlate() is { } plate) plate.FocusAndOpenDlg(buildingKind);
        else
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NO_EMPTY_PLATE"));
        }
    }
}
