namespace GaleHarbour;

// The crew on deck, of whom some sleep.
public sealed partial class TerritoryObjectController
{
    readonly List<TerritoryUnit_ShipCrew> crewList = [];

    public int CrewCount => crewList.Count;
    /// <summary>How many of them have something for who wakes them.</summary>
    public int CrewRewardCount { get; private set; }

    static TerritoryObjectController? Of(long shipID) => TerritoryController.Instance?.GetShipController(shipID);

    /// <summary>Puts sailors on the ship's deck, once.</summary>
    public static TerritoryObjectController? BeginCrew(long shipID, int rewardCount)
    {
        if (Of(shipID) is not { Model: { } model } ship) return null;
        if (ship.crewList.Count > 0) return ship;
        foreach (var place in model.Find("SpawnRoot")?.Kids ?? default)
            if (Enum.TryParse<KIND_OBJ>(place.Name, out var kind) && TerritoryUnit_ShipCrew.Begin(kind, place) is { } sailor)
            {
                ship.crewList.Add(sailor);
                (sailor.shipID, sailor.shipCrewID) = (shipID, ship.crewList.Count);
            }
        var order = ship.crewList.ToArray();
        Random.Shared.Shuffle(order);
        ship.CrewRewardCount = Math.Min(rewardCount, order.Length);
        for (var i = 0; i < order.Length; i++)
            if (i < rewardCount) order[i].DoRest();
            else order[i].DoWork();
        return ship;
    }

    public static void DestroyAllCrew()
    {
        foreach (var ship in TerritoryController.Instance?.GetShipControllerArray() ?? []) ship.DestroyCrew();
    }

    public void DestroyCrew()
    {
        foreach (var sailor in crewList)
            if (Ok(sailor)) sailor.DestroyUnit();
        crewList.Clear();
        CrewRewardCount = 0;
    }

    /// <summary>The server's answer about a sailor whom the player has tapped.</summary>
    public static void WakeUpCrew(long shipID, int crewID, bool rewarded)
    {
        if (Of(shipID) is not { } ship || ship.crewList.Find(sailor => sailor.shipCrewID == crewID) is not { } found) return;
        found.DoWakeUp();
        found.hasRewarded = rewarded;
        if (rewarded) ship.CrewRewardCount--;
    }

    public TerritoryUnit_ShipCrew? GetAnyCrew() => crewList.Find(sailor => sailor.RestMode);
}
