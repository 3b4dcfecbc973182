using System.Collections.Concurrent;

namespace GaleHarbour;

/// <summary>What the royal society researches; levels that need a higher castle than there can be are left out.</summary>
public sealed class TableRoyalSocietyInfo : SkillTable<TableRoyalSocietyInfo, NrRoaySocietyDataInfo>
{
    TableRoyalSocietyInfo() : base(row => row._kind, row => row._level) { }

    static readonly PerWorld<ILimitCastleLevelInfo?> _limit = new(() => null);

    /// <summary>What is open by the highest castle: clients with other limits may read the same table.</summary>
    readonly ConcurrentDictionary<int, Dictionary<int, List<NrRoaySocietyDataInfo>>> _open = [];

    public void SetLimitCastleLevelInfo(ILimitCastleLevelInfo info) => _limit.Value = info;

    /// <summary>The researches that are open; none before the limit is known.</summary>
    public Dictionary<int, List<NrRoaySocietyDataInfo>> RSDataInfoList =>
        _limit.Value is { } limit ? _open.GetOrAdd(limit.LimitCastleLevel, OpenUpTo) : [];

    public override void Clear()
    {
        base.Clear();
        _open.Clear();
    }

    public override List<NrRoaySocietyDataInfo>? GetByKind(int key) => RSDataInfoList.GetValueOrDefault(key);

    /// <summary>The row of a level, whatever the limit is.</summary>
    public NrRoaySocietyDataInfo? GetAny(int kind, int level) => Groups.GetValueOrDefault(kind)?.Find(row => row._level == level);

    /// <summary>Opens each research up to the level whose next step needs a castle beyond the limit.</summary>
    Dictionary<int, List<NrRoaySocietyDataInfo>> OpenUpTo(int castle)
    {
        Dictionary<int, List<NrRoaySocietyDataInfo>> all = [];
        foreach (var (kind, levels) in Groups)
        {
            var beyond = levels.FindIndex(row => row._reqBuildings.Exists(building => building._buildingLevel > castle));
            var open = beyond < 0 ? levels : levels[..(beyond == 0 ? 0 : beyond + 1)];
            if (open.Count > 0) all[kind] = open.ConvertAll(row => row.Within(castle));
        }
        return all;
    }

    /// <summary>How many levels of a group can be learned with buildings up to a level.</summary>
    public int GetTotalElemCount(int group, int limitBuildingLv) => RSDataInfoList.Values.Where(levels => levels[0]._category == group)
        .Sum(levels => levels.SkipLast(1)
            .Count(row => row._reqBuildings.TrueForAll(building => building._buildingLevel <= limitBuildingLv)));

    /// <summary>How many steps of all research the buildings of a level allow.</summary>
    public int CountWithin(int level) => Groups.Values.Sum(steps => steps.SkipLast(1)
        .Count(step => step._reqBuildings.TrueForAll(building => building._buildingLevel <= level)));

    public string GetGroupName(int group) => (NrRoaySocietyDataInfo.Group)group switch
    {
        NrRoaySocietyDataInfo.Group.ARMY => NTextManager.Instance.GetText("ROYALSOCIETY_CATEGORY_TROOP"),
        NrRoaySocietyDataInfo.Group.RESOURCE => NTextManager.Instance.GetText("ROYALSOCIETY_CATEGORY_RESOURCE"),
        NrRoaySocietyDataInfo.Group.MANAGEMENT => NTextManager.Instance.GetText("ROYALSOCIETY_CATEGORY_REIGN"),
        NrRoaySocietyDataInfo.Group.BATTLE => NTextManager.Instance.GetText("ROYALSOCIETY_CATEGORY_BATTLE"),
        NrRoaySocietyDataInfo.Group.FLEET => NTextManager.Instance.GetText("ROYALSOCIETY_CATEGORY_SHIP"),
        _ => "",
    };

    /// <summary>The levels of research that raise a stat, by the level of the royal society that they need.</summary>
    public bool GetRsKindByStatKind(int statKind, out SortedDictionary<int, (int kind, int level)> resultMap)
    {
        resultMap = [];
        foreach (var row in Groups.Values.SelectMany(levels => levels))
            if (row.buffElems.Exists(elem => elem.ContainsKind(statKind)
                && TableBuffElemInfo.Instance.MakeQuantity(elem, row._level, elem.isMultiplier) > 0))
                resultMap.TryAdd(row.needRoyalSocietyLevel, (row._kind, row._level));
        return resultMap.Count > 0;
    }
}
