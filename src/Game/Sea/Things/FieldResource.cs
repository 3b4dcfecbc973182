namespace GaleHarbour;

/// <summary>What is known of a place to gather from: how much is left, and whose fleets sail there, fight for it or gather.</summary>
public sealed class FieldResource
{
    readonly Dictionary<long, FieldFleetBuilder> _fleets = [];

    public int RemainResourceCount, BonusRatio;

    public int GetRemainCount() => RemainResourceCount;
    public int GetBonusRatio() => BonusRatio;

    internal void Set(FieldFleetBuilder fleet) => _fleets[fleet.fleetIId] = fleet;
    internal bool Remove(long shipGroupID) => _fleets.Remove(shipGroupID);
    internal void ForgetFleets() => _fleets.Clear();

    static bool IsMember(long userID) => GuildManager.Instance.GetMemberInfoFromPersonID(userID) != null;

    /// <summary>In the given states, or in any.</summary>
    FieldFleetBuilder? First(Func<FieldFleetBuilder, bool> fits, params ReadOnlySpan<FleetState> states)
    {
        if (states.Length == 0) return _fleets.Values.FirstOrDefault(fits);
        foreach (var state in states)
            foreach (var fleet in _fleets.Values)
                if (fleet.state == state && fits(fleet)) return fleet;
        return null;
    }

    public bool HasUserShipGroup(long userID) => First(f => f.UserId == userID) != null;
    /// <summary>The player's fleet that sails there, else the one that gathers, else the one that leaves.</summary>
    public FieldFleetBuilder? GetFieldFleetBuilderByUserID(long userID) => First(f => f.UserId == userID, FleetState.GoTo, FleetState.Collect, FleetState.Return);
    public string GetFirstUserGuild(FleetState state) => First(_ => true, state)?.guildName ?? "";

    public bool HasGuildMember() => First(f => IsMember(f.UserId), FleetState.Collect, FleetState.GoTo) != null;
    public bool HasGuildMember_InState(FleetState state) => First(f => IsMember(f.UserId), state) != null;
    public bool HasGuildMemberCollect(long otherThan) => First(f => f.UserId != otherThan && IsMember(f.UserId), FleetState.Collect) != null;
    public bool HasEnemyFleet() => First(f => !IsMember(f.UserId), FleetState.Collect, FleetState.GoTo, FleetState.Combat) != null;
    public bool IsEnemyFleetGoTo() => GetEnemyFieldFleetBuilder(FleetState.GoTo) != null;
    public FieldFleetBuilder? GetEnemyFieldFleetBuilder(FleetState state) => First(f => !IsMember(f.UserId), state);

    public IEnumerable<FieldFleetBuilder> GetFleets(FleetState state) => _fleets.Values.Where(f => f.state == state);
    public int GetVaildFleetCount() => _fleets.Values.Count(f => f.state is FleetState.Collect or FleetState.GoTo);
    public int GetCollectLordCount() => _fleets.Values.Count(f => f.state == FleetState.Collect);
    public bool IsMyCollect() => First(f => f.UserId == User.Instance.UID, FleetState.Collect) != null;
    public bool IsIGoto() => First(f => f.UserId == User.Instance.UID, FleetState.GoTo) != null;
}
