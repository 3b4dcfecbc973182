namespace GaleHarbour;

/// <summary>What the royal society researches; levels that need a higher castle than there can be are left out.</summary>
public sealed class TableRoyalSocietyInfo : SkillTable<TableRoyalSocietyInfo, NrRoaySocietyDataInfo>
{
    TableRoyalSocietyInfo() : base(row => row._kind, row => row._level) { }

    readonly Dictionary<int, List<NrRoaySocietyDataInfo>> _open = [];
    ILimitCastleLevelInfo? _limit;
    int _openFor;

    public void SetLimitCastleLevelInfo(ILimitCastleLevelInfo info) => _limit = info;

    /// <summary>The researches that are open; none before the limit is known.</summary>
    public Dictionary<int, List<NrRoaySocietyDataInfo>> RSDataInfoList
    {
        get
        {
            CheckLimitLevel();
            return _open;
        }
    }

    public override void Clear()
    {
        base.Clear();
        _open.Clear();
        _openFor = 0;
    }

    public override List<NrRoaySocietyDataInfo>? GetByKind(int key) => RSDataInfoList.GetValueOrDefault(key);

    /// <summary>The row of a level, whatever the limit is.</summary>
    public NrRoaySocietyDataInfo? GetAny(int kind, int level) => Groups.GetValueOrDefault(kind)?.Find(row => row._level == level);

    /// <summary>Opens each research up to the level whose next step needs a castle beyond the limit.</summary>
    public void CheckLimitLevel()
    {
        if (_limit == null || _limit.LimitCastleLevel == _openFor) return;
        _openFor = _limit.LimitCastleLevel;
        _open.Clear();
        foreach (var (kind, levels) in Groups)
        {
            var beyond = levels.FindIndex(row => row._reqBuildings.Exists(building => building._buildingLevel > _openFor));
            var open = beyond < 0 ? levels : levels[..(beyond == 0 ? 0 : beyond + 1)];
            if (open.Count > 0) _open[kind] = open.ConvertAll(row => row.Within(_openFor));
        }
    }

    /// <summary>How many levels of a group can be learned with buildings up to a level.</summary>
    public int GetTotalElemCount(int group, int limitBuildingLv) => RSDataInfoList.Values.Where(levels => levels[0]._category == group)
        .Sum(levels => levels.SkipLast(1)
            .Count(row => row._reqBuildings.TrueForAll(building => building._buildingLevel <= limitBuildingLv)));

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
