namespace GaleHarbour;

// What stands on the map, by cell.
public sealed partial class FieldManager
{
    readonly Dictionary<int, FieldObject> _fieldInstances = new(512);

    public IReadOnlyCollection<FieldObject> FieldObjects => _fieldInstances.Values;

    public FieldObject? GetFieldObject(int x, int y) => _fieldInstances.GetValueOrDefault(Field.GetPosKey(x, y));
    public FieldObject? GetFieldObjectFromUID(long uid) => _fieldInstances.Values.FirstOrDefault(thing => thing.foBuild.uid == uid);
    public bool ObjectExists(FieldObjBuilder builder) => _fieldInstances.ContainsKey(builder.posKey);

    /// <summary>Puts something on the map, or brings what stands there up to date; null when there is nothing to show it with.</summary>
    public FieldObject? AddFieldObjectInstance(FieldObjBuilder builder)
    {
        _createReserveContainer.RemoveAll(next => next.posKey == builder.posKey);   // what the last window said of it is older
        if (_fieldInstances.TryGetValue(builder.posKey, out var thing) && (thing.occupancy != builder.occupancy || thing.reserveRemove))
        {
            DelFieldObjectIntance(builder.x, builder.y);
            thing = null;
        }
        if (thing == null)
        {
            thing = RecycleManager.Instance.AcquireInstance(FieldObject.HolderKind(builder.occupancy))?.Get<FieldObject>();
            if (thing == null) return null;
            _fieldInstances[builder.posKey] = thing;
            thing.CreateFromRecycler(builder);
        }
        else if (!thing.foBuild.LooksLike(builder)) thing.UpdateState(builder);
        else thing.Keep(builder);
        if (IsFence(builder)) UpdateGuildFenceObjectIntance(builder.x, builder.y);
        AddRegionObjectInstance(builder);
        return thing;
    }

    public void DelFieldObjectIntance(int x, int y)
    {
        _createReserveContainer.RemoveAll(next => next.x == x && next.y == y);
        if (!_fieldInstances.Remove(Field.GetPosKey(x, y), out var thing)) return;
        if (IsFence(thing.foBuild)) UpdateGuildFenceObjectIntance(x, y);
        var left = thing.foBuild;
        DelRegionObjectIntance(left);
        thing.ReleaseToPool();
        // What comes after it may have been told of while it was still going
        for (var i = 0; i < left.size * left.size; i++) GetFieldObject(x + i % left.size, y + i / left.size)?.TakeCells();
    }

    internal void ClearObjects()
    {
        _windowInstances.Clear();
        _createReserveContainer.Clear();
        foreach (var thing in _fieldInstances.Values) thing.ReleaseToPool();
        _fieldInstances.Clear();
        foreach (var region in _regions.Values) region.Node.Destroy();
        _regions.Clear();
    }

    public void UpdateLanguage()
    {
        foreach (var thing in _fieldInstances.Values) thing.UpdateLanguage();
    }

    /// <summary>The player's guild has another name or flag: its members' isles and its buildings show it.</summary>
    public void UpdateGuildInfo()
    {
        var guild = GuildManager.Instance;
        foreach (var thing in _fieldInstances.Values)
        {
            var known = thing.foBuild;
            if (known.IsGuildBuilding ? known.uid != User.Instance.GUILDID : !known.IsIsle
                || guild.GetMemberInfoFromPersonID(known.uid) == null) continue;
            (known.guidNickName, known.flagID) = (guild.GetGuildNickName(), guild.GetGuild().GetGuildFlagID());
            known.symbolID = guild.GetGuild().GetGuildSymbol();
            thing.UpdateState(known);
            thing.UpdateLanguage();   // the tag stands before a building's name
        }
    }

    public void UpdateBattleRoyalPoint(short x, short y, long points)
    {
        if (GetFieldObject(x, y) is { foBuild.IsIsle: true } isle) isle.UpdateState(isle.foBuild with { battleRoyalPoint = points });
    }

    // ---- fences join with their neighbours

    static bool IsFence(in FieldObjBuilder builder) => builder.ndtKind == KIND_BUILD_GUILD_FENCE;

    static readonly (int X, int Y, int Bit)[] _sides = [(-1, 0, 1), (0, -1, 2), (0, 1, 4), (1, 0, 8)];

    /// <summary>Which neighbours are fences of the same guild: west 1, south 2, north 4, east 8.</summary>
    public int GetFieldFenceTileID(long guildID, int x, int y)
    {
        var sides = 0;
        foreach (var (right, up, bit) in _sides)
            if (GetFieldObject(x + right, y + up) is { } other && IsFence(other.foBuild) && other.foBuild.uid == guildID) sides |= bit;
        return sides;
    }

    void UpdateGuildFenceObjectIntance(int x, int y)
    {
        foreach (var (right, up, _) in _sides)
            if (GetFieldObject(x + right, y + up) is { } other && IsFence(other.foBuild)) other.updateComposit = true;
    }

    // ---- searches

    /// <summary>The nearest that fits; of equally near ones the first.</summary>
    public FieldObject? FindClosestFieldObject(short x, short y, Func<FieldObject, bool> fits) =>
        _fieldInstances.Values.Where(fits).MinBy(thing => GetDistance(x, y, thing.foBuild.x, thing.foBuild.y));

    /// <summary>The nearest beginner's target of that sort.</summary>
    public FieldObject? FindClosestFieldObject(short x, short y, Occupancy occupancy, int kind1, int kind2) =>
        FindClosestFieldObject(x, y, thing => thing.occupancy == occupancy && thing.foBuild.level <= 1
            && (thing.foBuild.ndtKind == kind1 || thing.foBuild.ndtKind == kind2));

    /// <summary>How far ships count it between two cells.</summary>
    public static double GetDistance(short startX, short startY, short endX, short endY) =>
        2 * Math.Sqrt(Math.Pow(endX - startX, 2) + Math.Pow(endY - startY, 2));
}
