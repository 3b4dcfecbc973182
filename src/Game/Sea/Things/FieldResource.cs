namespace GaleHarbour;

/// <summary>What is known of a place to gather from: how much is left, and whose fleets sail there, fight for it or gather.</summary>
public sealed class FieldResource(FieldType sea, int x, int y)
{
    public int RemainResourceCount, BonusRatio;

    public int GetRemainCount() => RemainResourceCount;
    public int GetBonusRatio() => BonusRatio;

    IEnumerable<Fleet> All => Fleets.All.Where(fleet => fleet.Gathers && (fleet.Sea, fleet.ToX, fleet.ToY) == (sea, x, y));

    static bool IsEnemy(Fleet fleet) => fleet.Owner != User.Instance.UID && !IsMember(fleet.Owner);
    static bool IsMember(long userID) => GuildManager.Instance.GetMemberInfoFromPersonID(userID) != null;

    /// <summary>In the given states, or in any.</summary>
    Fleet? First(Func<Fleet, bool> fits, params ReadOnlySpan<FleetState> states)
    {
        if (states.Length == 0) return All.FirstOrDefault(fits);
        foreach (var state in states)
            if (GetFleets(state).FirstOrDefault(fits) is { } fleet) return fleet;
        return null;
    }

    public bool HasUserShipGroup(long userID) => First(f => f.Owner == userID) != null;
    /// <summary>The player's fleet that sails there, else the one that gathers, else the one that leaves.</summary>
    public Fleet? GetFleetOf(long userID) => First(f => f.Owner == userID, FleetState.GoTo, FleetState.Collect, FleetState.Return);
    public string GetFirstUserGuild(FleetState state) => First(_ => true, state)?.GuildName ?? "";

    public bool HasGuildMember() => First(f => IsMember(f.Owner), FleetState.Collect, FleetState.GoTo) != null;
    public bool HasGuildMember_InState(FleetState state) => First(f => IsMember(f.Owner), state) != null;
    public bool HasGuildMemberCollect(long otherThan) => First(f => f.Owner != otherThan && IsMember(f.Owner), FleetState.Collect) != null;
    public bool HasEnemyFleet() => First(IsEnemy, FleetState.Collect, FleetState.GoTo, FleetState.Combat) != null;
    public bool IsEnemyFleetGoTo() => GetEnemyFleet(FleetState.GoTo) != null;
    public Fleet? GetEnemyFleet(FleetState state) => First(IsEnemy, state);

    public IEnumerable<Fleet> GetFleets(FleetState state) => All.Where(f => f.State == state);
    public int GetVaildFleetCount() => All.Count(f => f.State is FleetState.Collect or FleetState.GoTo);
    public int GetCollectLordCount() => All.Count(f => f.State == FleetState.Collect);
    public bool IsMyCollect() => First(f => f.Owner == User.Instance.UID, FleetState.Collect) != null;
    public bool IsIGoto() => First(f => f.Owner == User.Instance.UID, FleetState.GoTo) != null;
}
