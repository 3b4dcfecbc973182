using System.Collections;

namespace GaleHarbour;

/// <summary>A work in the port, a fleet at sea, a worker who has nothing to do, or something that comes anew each day.</summary>
/// <param name="end">By the server's clock; 0 for nothing under way.</param>
/// <param name="go">Brings the player there.</param>
public sealed class WorkStatus(string icon, string title, long end = 0, long total = 0, Action? go = null)
{
    public readonly string Icon = icon, Title = title;
    public readonly long End = end, Total = total;
    /// <summary>What is done, of how much; works go by the time instead.</summary>
    public (long Done, long Most)? Count { get; init; }
    /// <summary>How much of it the player has left, where it does not come anew.</summary>
    public long Stock { get; init; }
    /// <summary>Also leads there when all of it is done.</summary>
    public bool StaysOpen { get; init; }
    /// <summary>There is a way there.</summary>
    public bool Leads => go != null;

    /// <summary>None for works that nobody waits for, such as a shield.</summary>
    public static WorkStatus? Of(WORK_INFO work)
    {
        if (PortWork.Of(work) is not { Icon: not "" } look) return null;
        return new(look.ShowsItem && TableItemInfo.Instance.Get(work.KIND) is { } item ? item.itemIcon : look.Icon, look.Title(work),
            work.COMPLETETIME, work.GetTotalTime(), look.OnShip ? () => GoToShip(work.TARGET_IDX)
            : () => GoToBuilding(work.TARGET_IDX));
    }

    public static WorkStatus Of(Fleet fleet)
    {
        var target = fleet.HeadsHome ? "" : FleetTargets.Of(fleet);   // on its way home nobody asks any more where it was
        var says = target == "" || fleet.Title.Contains(target) ? fleet.Title : $"{fleet.Title}: {target}";   // "In Port Amaranth" is enough
        return new(fleet.Icon, says, fleet.End, fleet.Total, () => GoToFleet(fleet));
    }

    public void Go()
    {
        UIFormManager.Instance.FindUIForm<StatusDlg>()?.Close();
        go?.Invoke();
    }

    /// <summary>One that is at sea is found with her fleet.</summary>
    static void GoToShip(long id)
    {
        if (Fleets.Get(User.Instance.Ships.GetShipFromShipID(id)?.m_i64ShipGroupID ?? 0) is { } fleet) GoToFleet(fleet);
        else if (GameMain.IsTerritoryStage) TerritoryController.Instance?.GetShipController(id)?.Focus();
        else
        {
            User.Instance.Focus.reserveFocusShipID = id;
            GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        }
    }

    internal static void GoToBuilding(long id)
    {
        if (GameMain.IsTerritoryStage) TerritoryController.Instance?.GetBuildingController_ByIdx(id)?.Focus();
        else
        {
            User.Instance.Focus.reserveFocusBuildingID = id;
            GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        }
    }

    static void GoToFleet(Fleet fleet)
    {
        if (fleet.Story > 0) OperateFleetController.MoveCamera(fleet);
        else if (GameMain.IsFieldStage) UIFormManager.Instance.FindUIForm<OperateFleetDlg>()?.MoveToFleet(fleet.Id);
        else
        {
            (User.Instance.Focus.reserveFocusShipGroupID, User.Instance.Focus.reserveFocusShipRallyID) = (fleet.Id, fleet.Rally);
            User.Instance.ForceMoveFieldStage(FieldType.PVP, fleet.Goal);
        }
        if (fleet is { Story: 0, Stays: OCCUPANCY_WAIT_TARADE_CITY or OCCUPANCY_TROOP_TARADE_CITY or OCCUPANCY_RESOURCE
            or OCCUPANCY_RESOURCE_GUILD_OBJECT or OCCUPANCY_FLEET_SUPPORT or OCCUPANCY_WAIT_CHALLENGE })
            GameMain.Instance.Run(OpenMenuOver(fleet.ToX, fleet.ToY));
    }

    /// <summary>A fleet that lies somewhere is not seen: the menu of the place is its own, too.</summary>
    static IEnumerator OpenMenuOver(int x, int y)
    {
        const float ShownBy = 20;
        IClicked? place = null;
        yield return Wait.Until(() => FieldStage._InitComplete && FieldMapManager.Get(FieldType.PVP) is { } sea
            && (place = (IClicked?)sea.PortAt(x, y) ?? sea.fManager.GetFieldObject(x, y)) != null, ShownBy);
        place?.OnClick();
    }
}
