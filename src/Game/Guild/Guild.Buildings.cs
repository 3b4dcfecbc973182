/*
 * Keeps the guild's map buildings in one list and answers questions on them by id, cell, kind,
 * level and state. Both AddBuildInfo overloads feed the list and update a known building in place.
 * Counts, rampart searches and depot room are worked out from it on each call, so there are no
 * totals to keep in step. The check for a resource change also looks up the member's rank.
 * Relocation points are held apart from the list, together with their own time.
 */
namespace GaleHarbour;

// What the guild has built on the sea map.
public sealed partial class Guild
{

    /// <summary>
    /// Index lookups count the buildings of a kind in the order of this list, so removing one
    /// shifts those after it.
    /// </summary>
    readonly List<FIELD_GUILD_INFO> m_GuildBuildList = [];
    int m_RelocationPoint;
    long m_RelocationTime;

    /// <summary>
    /// Hands out the live list itself, so a caller who changes it changes the guild's buildings.
    /// </summary>
    public List<FIELD_GUILD_INFO> GetGuildBuildList() => m_GuildBuildList;

    /// <summary>Takes over what is told of a building; one of the same id on another cell is another building.</summary>
    public void AddBuildInfo(FIELD_GUILD_INFO build)
    {
        var known = GetBuildInfoFromCell(build.FieldObjectID, build.Cell_X, build.Cell_Y);
        // The fields are copied into the guild's own record: the object passed in is not kept, and
        // whoever holds a known record sees the new values.
        if (known == null) m_GuildBuildList.Add(known = new());
        known.FieldObjectID = build.FieldObjectID;
        known.GuildID = build.GuildID;
        known.Cell_X = build.Cell_X;
        known.Cell_Y = build.Cell_Y;
        known.Kind = build.Kind;
        known.Level = build.Level;
        known.HP = build.HP;
        known.Status = build.Status;
    }

    public void AddBuildInfo(Fb.FIELD_OBJECT_GUILD table)
    {
        var known = GetBuildInfoFromCell(table.UID, table.CellX, table.CellY);
        // The nickname is copied here just for a building that is not known yet; for a known one
        // this method only runs Set.
        if (known == null)
        {
            m_GuildBuildList.Add(known = new());
            TKString.StringChar(table.GuildNickName, known.GuildNickName);
        }
        known.Set(table);
    }

    /// <summary>
    /// Goes by id alone, so it drops the records of this id on whatever cell they are.
    /// </summary>
    public void RemoveBuild(long fieldObjectID) => m_GuildBuildList.RemoveAll(build => build.FieldObjectID == fieldObjectID);

    public FIELD_GUILD_INFO? GetBuildInfoFromFieldObjectID(long fieldObjectID) =>
        m_GuildBuildList.Find(build => build.FieldObjectID == fieldObjectID);
    public FIELD_GUILD_INFO? GetBuildInfoFromCell(long fieldObjectID, int x, int y) =>
        m_GuildBuildList.Find(build => build.FieldObjectID == fieldObjectID && build.Cell_X == x && build.Cell_Y == y);
    /// <summary>The building that stands at a cell.</summary>
    public FIELD_GUILD_INFO? GetLocationBuildInfoFromCell(int x, int y) =>
        m_GuildBuildList.Find(build => build.Cell_X == x && build.Cell_Y == y && IsPlaced(build));
    public FIELD_GUILD_INFO? GetBuildInfoFromKind(int kind, int level) =>
        m_GuildBuildList.Find(build => build.Kind == kind && build.Level == level);

    /// <summary>Buildings of one kind are counted through.</summary>
    public FIELD_GUILD_INFO? GetBuildInfoFromIndex(int kind, int index) => index < 0 ? null : Of(kind).ElementAtOrDefault(index);
    /// <summary>The count of that kind when the building is not among them.</summary>
    public int GetBuildIndexFromFieldObjectID(int kind, long fieldObjectID) =>
        Of(kind).TakeWhile(build => build.FieldObjectID != fieldObjectID).Count();

    public int GetBuildCount() => m_GuildBuildList.Count;
    public int GetBuildCountFromKind(int kind) => Of(kind).Count();
    /// <summary>
    /// Needs a finished building, whereas GetBuildCountFromKind counts them in any state.
    /// </summary>
    public bool HaveBuildFromKind(int kind) => Of(kind).Any(Stands);
    /// <summary>
    /// One building is enough, despite the name: with levels 2 and 5 present, asking for 4 gives
    /// true and asking for 6 gives false.
    /// </summary>
    public bool IsBuildCountFormUpperLevel(int kind, int level) => Of(kind).Any(build => build.Level >= level);

    IEnumerable<FIELD_GUILD_INFO> Of(int kind) => m_GuildBuildList.Where(build => build.Kind == kind);
    static bool IsPlaced(FIELD_GUILD_INFO build) => build.Status != (byte)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_NORELOCATION;
    static bool IsBuilding(FIELD_GUILD_INFO build) => build.Status == (byte)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_BUILDING;
    static bool Stands(FIELD_GUILD_INFO build) => CheckBuildStaus_ResourceCollect(build.Status);
    /// <summary>
    /// Only a finished building can count as damaged. Without a table row the durability is null,
    /// and the comparison then gives false.
    /// </summary>
    static bool IsDamaged(FIELD_GUILD_INFO build) =>
        Stands(build) && build.HP < TableGuildBuildingInfo.Instance.Get(build.Kind, build.Level)?.DURABILITY;

    // ---- ramparts

    IEnumerable<FIELD_GUILD_INFO> Ramparts => Of(KIND_BUILD_GUILD_FENCE);
    /// <summary>
    /// index runs over the ramparts not placed yet, not over all of them, and past the last one the
    /// result is null.
    /// </summary>
    public FIELD_GUILD_INFO? GetBuildFenseNoLocation(int index = 0) => Ramparts.Where(build => !IsPlaced(build)).ElementAtOrDefault(index);
    public FIELD_GUILD_INFO? GetBuildFenseBuilding() => Ramparts.FirstOrDefault(IsBuilding);
    public FIELD_GUILD_INFO? GetBuildFenseRepair() => Ramparts.FirstOrDefault(IsDamaged);
    public int GetFense_LocationCnt() => Ramparts.Count(IsPlaced);
    public int GetFense_NoLocationCnt() => Ramparts.Count(build => !IsPlaced(build));
    public int GetFense_BuildingCnt() => Ramparts.Count(IsBuilding);
    public int GetFense_RepairCnt() => Ramparts.Count(IsDamaged);

    // ---- limits

    /// <summary>Whether one more may be built.</summary>
    public bool CheckBuildLimit(int kind, int count)
    {
        var rules = TableConstData.Instance;
        var (most, buff) = kind switch
        {
            KIND_BUILD_GUILD_DEPOT => (rules.CONST_GUILD_BUILD_COUNT_DEPOT, eBUFF_STAT_KIND.GUILD_AMOUNT_MAXDEPOT),
            KIND_BUILD_GUILD_CANNON_TOWER => (rules.CONST_GUILD_BUILD_COUNT_CANNON, eBUFF_STAT_KIND.GUILD_AMOUNT_MAXCANNONTOWER),
            KIND_BUILD_GUILD_BUOY => (rules.CONST_GUILD_BUILD_COUNT_BUOY, eBUFF_STAT_KIND.GUILD_AMOUNT_MAXBUOY),
            KIND_BUILD_GUILD_FENCE => (rules.CONST_GUILD_BUILD_COUNT_RAMPART, eBUFF_STAT_KIND.GUILD_AMOUNT_MAXRAMPART),
            _ => (int.MaxValue, default),
        };
        // int.MaxValue marks a kind without a limit here and skips the buff. count is the number
        // before building: with a limit of 3, a count of 2 gives true and 3 gives false.
        return count < (most == int.MaxValue ? most : BuffAssistant.GetTotalOnGuild_U(most, buff));
    }

    public long GetMaxDepotAsset() => DepotSum(eBUFF_STAT_KIND.GUILD_AMOUNT_MAXRESOURCECAPACITY, room => room.PARAM1);
    public long GetMaxDayDepotAsset() => DepotSum(eBUFF_STAT_KIND.GUILD_AMOUNT_MAXDAIRYRESOURCECAPACITY, room => room.PARAM2);

    long DepotSum(eBUFF_STAT_KIND buff, Func<sGUILD_BUILDING_VALUE1, long> room)
    {
        // Only finished depots of level 1 or more give room; one still under construction adds
        // nothing.
        var depots = Of(KIND_BUILD_GUILD_DEPOT)
            .Where(depot => depot is { Level: > 0, Status: (int)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_BUILDED });
        // OfType drops the nulls that come from levels without a table row, so such depots add
        // nothing.
        var rows = depots.Select(depot => TableGuildBuildingInfo.Instance.Get(depot.Kind, depot.Level)).OfType<NrGuildBuildinglnfo>();
        // The buff is worked in for each depot before adding up, not once on the sum.
        return rows.Sum(row => BuffAssistant.GetTotalOnGuild_U(room(row.sVALUE1[0]), buff));
    }

    // ---- what a fortress or buoy gathers

    public static bool CheckBuildStaus_ResourceCollect(int status) => status == (int)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_BUILDED;

    /// <summary>Who may change it.</summary>
    public static bool CheckResourceChange(int kind, eGUILD_MEMBER_RANK rank) => kind switch
    {
        KIND_BUILD_GUILD_FORTRESS => rank > eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_SUB_MASTER,
        KIND_BUILD_GUILD_BUOY => rank > eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_OFFICER,
        _ => false,
    };

    /// <summary>What the server would answer.</summary>
    public int PreCheck_SendResourceChangeReq(long fieldObjectID, long userID, int resourceType)
    {
        // The order decides which reason is returned: first a missing member or a missing or
        // unfinished building, then the rank, then the resource, which must be one of the three
        // below and differ from what the building yields now.
        var (build, member) = (GetBuildInfoFromFieldObjectID(fieldObjectID), GetMemberInfoFromPersonID(userID));
        if (build == null || member == null || !Stands(build)) return R_FAIL_GUILD_RESOURCE_CHANGE_OTHER;
        if (!CheckResourceChange(build.Kind, member.m_eRank)) return R_FAIL_GUILD_RESOURCE_CHANGE_AUTH;
        return (eRESOURCE_TYPE)resourceType != build.Yields
            && (eRESOURCE_TYPE)resourceType is eRESOURCE_TYPE.eBREAD or eRESOURCE_TYPE.eWOOD or eRESOURCE_TYPE.eSILVERMINE
            ? R_OK : R_FAIL_GUILD_RESOURCE_CHANGE_OTHER;
    }

    // ---- points for moving buildings, which gather by themselves

    public void SetRelocationPoint(int points) => m_RelocationPoint = points;
    /// <summary>
    /// Gives the stored time as it is, without working anything out; GetRelocationPoint is what
    /// replaces it along with the points.
    /// </summary>
    public long GetRelocationTime() => m_RelocationTime;
    public void SetRelocationTime(long time) => m_RelocationTime = time;

    /// <summary>
    /// Reading also writes: points and time are worked out for the present moment and stored as a
    /// pair, so the next call goes on from there.
    /// </summary>
    public int GetRelocationPoint()
    {
        (m_RelocationPoint, m_RelocationTime) = MovePoints.At(ServerClock.Now, m_RelocationPoint, m_RelocationTime);
        return m_RelocationPoint;
    }
}
