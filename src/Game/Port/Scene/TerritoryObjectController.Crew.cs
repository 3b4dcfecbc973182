namespace GaleHarbour;

// The crew on deck.
public sealed partial class TerritoryObjectController
{
    /// <summary>How many of the crew sleep and have something for who wakes them.</summary>
    public int CrewRewardCount => 0;

    public int CrewCount => 0;

    public static TerritoryObjectController? BeginCrew(long shipID, int rewardCount) => Pending.Value<TerritoryObjectController>();
    public static void DestroyAllCrew() { }
}
