using System.Collections;

namespace GaleHarbour;

/// <summary>Brings the player to a building's menu, or only to the building.</summary>
public sealed class TutorialStep_BuildingMenuGuide(int kind, bool onlymove = false) : TutorialStep(TutorialStep_Type.BUILDINGMENU)
{
    const float Glide = 0.3f, MenuOpens = 1;

    protected override IEnumerator Play()
    {
        Manager.SpotGuide(null);
        if (TerritoryController.Instance?.GetBuildingController_ByKind(kind) is not { } building)
        {
            Manager.ResetCurrentGuide();
            yield break;
        }
        building.Focus(Glide, onlymove);
        yield return Wait.Sec(onlymove ? 2 * Glide : Glide + MenuOpens);
        Report(kind.ToString());   // unless the menu that has opened did
    }

    protected override bool Matches(string value1, string value2) => Is(value1, kind);
}

/// <summary>Points at a free field and waits until it is tapped.</summary>
public sealed class TutorialStep_ResourcePlateGuide() : TutorialStep(TutorialStep_Type.RESOURCEPLATE)
{
    protected override IEnumerator Play()
    {
        if (TerritoryController.Instance?.FindEmptyResourcePlate() is { } plate)
        {
            Manager.SpotGuide(null);
            plate.Focus(() => { if (!Clear) Manager.SpotGuide(plate.Node); });
        }
        else
        {
            PublicSoundMethod.PlayClickFail();
            Manager.ClearCurrentGuideByForce();
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NO_EMPTY_PLATE"));
        }
        yield break;
    }

    protected override void Release() => Manager.StopSpotGuide();
}

/// <summary>Brings the player to the menu of a ship.</summary>
public sealed class TutorialStep_ShipGuide(Func<Ship, bool> fits) : TutorialStep(TutorialStep_Type.SHIPGUIDE)
{
    const float Glide = 0.3f, MenuOpens = 1;

    protected override IEnumerator Play()
    {
        Manager.SpotGuide(null);
        if (User.Instance._dicShipInfo.Values.FirstOrDefault(ship => ship.IsAtHome && fits(ship)) is not { } ship
            || TerritoryController.Instance?.GetShipController(ship.shipUID) is not { } docked)
        {
            Manager.ResetCurrentGuide();
            yield break;
        }
        docked.Focus(Glide);
        yield return Wait.Sec(Glide + MenuOpens);
        Report();
    }
}
