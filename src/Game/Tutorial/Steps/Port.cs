using System.Collections;

namespace GaleHarbour;

/// <summary>Brings the player to a building's menu, or only to the building; one that is still locked is opened first.</summary>
public sealed class TutorialStep_BuildingMenuGuide(int kind, bool onlymove = false) : TutorialStep(TutorialStep_Type.BUILDINGMENU)
{
    const float Glide = 0.3f, MenuOpens = 1, OpensBy = 60;

    protected override IEnumerator Play()
    {
        Manager.SpotGuide(null);
        if (TerritoryController.Instance?.GetBuildingController_ByKind(kind) is not { } building)
        {
            Manager.BreakOff($"There is no building {kind}");
            yield break;
        }
        if (building.IsBuildingLock())
        {
            Manager.StopSpotGuide();   // the ceremony ends with a tap
            building.Unlock();
            yield return Wait.Until(() => !building.isUnlockEffectPlaying, OpensBy);
            if (building.IsBuildingLock())
            {
                Manager.BreakOff($"Building {kind} stays locked");
                yield break;
            }
            Manager.SpotGuide(null);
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
        if (User.Instance.Ships._dicShipInfo.Values.FirstOrDefault(ship => ship.IsAtHome && fits(ship)) is not { } ship
            || TerritoryController.Instance?.GetShipController(ship.shipUID) is not { } docked)
        {
            Manager.BreakOff("No such ship is at home");
            yield break;
        }
        docked.Focus(Glide);
        yield return Wait.Sec(Glide + MenuOpens);
        Report();
    }
}

/// <summary>Brings the player to the menu of somebody who walks about the port.</summary>
public sealed class TutorialStep_UnitMenuGuide(Func<TerritoryUnit?> who) : TutorialStep(TutorialStep_Type.UNITMENU)
{
    const float Glide = 0.3f, MenuOpens = 1;

    protected override IEnumerator Play()
    {
        Manager.SpotGuide(null);
        if (who() is not { } person)
        {
            Manager.BreakOff("Nobody is there");
            yield break;
        }
        (person as TerritoryWalker)?.Halt();
        yield return Wait.Sec(Glide);
        person.Focus(Glide);
        yield return Wait.Sec(MenuOpens);
        Report();
    }
}

/// <summary>Looks closely at a ship on whose deck somebody sleeps, and waits until he is woken.</summary>
public sealed class TutorialStep_ShipCrewManage() : TutorialStep(TutorialStep_Type.SHIPCREW_MANAGE)
{
    const float Glide = 1, WakesIn = 1.5f;

    static CamController_TerritoryShip? Look => TerritoryController.Instance?.Node.Get<CamController_TerritoryShip>();

    /// <summary>The docked ship with somebody to wake.</summary>
    public static TerritoryObjectController? Ship => User.Instance.Ships._dicShipInfo.Values
        .Select(ship => TerritoryController.Instance?.GetShipController(ship.shipUID)).FirstOrDefault(ship => ship?.GetAnyCrew() != null);

    protected override IEnumerator Play()
    {
        Manager.SpotGuide(null);
        if (Ship is not { } ship)
        {
            Manager.BreakOff("Everybody is awake");
            yield break;
        }
        Look?.ZoomIn(ship);
        yield return Wait.Sec(Glide);
        if (ship.GetAnyCrew() is { } sleeper) Manager.SpotGuide(sleeper.Node);
        else Manager.BreakOff("Everybody is awake");
    }

    /// <summary>The player sees him start up, then the whole port again.</summary>
    protected override void Release()
    {
        Manager.StopSpotGuide();
        if (Look is { FocusMode: true } look) Tween.After(WakesIn, look.ZoomOut, look);
    }
}

/// <summary>Looks at a hostile ship that has come into the bay, and stays with her until she has stopped.</summary>
/// <param name="untilSunk">The player is to see to her: a tap lets the guns of the rampart answer.</param>
public sealed class TutorialStep_EmpireShip(bool untilSunk = false) : TutorialStep(TutorialStep_Type.EMPIRE_SHIP)
{
    const float Glide = 0.3f, Looks = 0.6f, StopsBy = 20;

    public static TerritoryUnit_EmpireShip? Ship => Enumerable.Range(0, TerritoryUnit_EmpireShip.Slots)
        .Select(TerritoryUnit_EmpireShip.GetEmpireShip).Where(ship => ship is { IsDead: false }).MinBy(ship => ship!.IsMoving);

    protected override IEnumerator Play()
    {
        Manager.SpotGuide(null);
        if (Ship is { } ship)
        {
            for (var end = Clock.Now + StopsBy; Ok(ship) && ship.IsMoving && Clock.Now < end;)
            {
                ship.Focus(Glide, onlymove: true);
                yield return Wait.Sec(Glide);
            }
            if (Ok(ship)) ship.Focus(Glide, onlymove: true);
            yield return Wait.Sec(Looks);
            if (untilSunk && Ok(ship) && !ship.IsDead) Manager.SpotGuide(ship.Node);
            while (untilSunk && Ok(ship) && !ship.IsDead) yield return null;
        }
        Report();
    }

    protected override void Release() => Manager.StopSpotGuide();
}
