namespace GaleHarbour;

/// <summary>A treasure and its levels.</summary>
public sealed class NrTreasureDataInfo : ISetRow
{
    [Refers<TableItemInfo>] public int treasureKind;
    [TextKey] public string _TextKeyTreasureName = "", _TextKeytreasureSetName = "", _TextKeybuffName = "";
    [Refers<TableTreasureCollectionInfo>] public int treasureSetKind;
    public int treasurePosition;
    [Filled] public List<int> treasureBuffKinds = [];
    /// <summary>By level, from 0 on.</summary>
    public readonly List<NrTreasureLevelInfo> listLevelInfo = [new(0, 0)];
    public string illustName = "";
    [Filled] public List<int> listDropMonsterKinds = [];

    public string treasureName => NTextManager.Instance.GetText(_TextKeyTreasureName);
    public string treasureSetName => NTextManager.Instance.GetText(_TextKeytreasureSetName);
    public string buffName => NTextManager.Instance.GetText(_TextKeybuffName);

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref treasureKind).To(ref _TextKeyTreasureName).To(ref treasureSetKind).To(ref _TextKeytreasureSetName)
            .To(ref treasurePosition).To(ref treasureBuffKinds);
        for (var level = 1; level <= MAX_TREASURE_LEVEL; level++)
        {
            int exp = 0, buff = 0;
            cells = cells.Pair(ref exp, ref buff, Bad.Ends, nameof(listLevelInfo));
            listLevelInfo.Add(new(exp, buff));
        }
        cells.To(ref _TextKeybuffName).To(ref illustName).To(ref listDropMonsterKinds);
    }

    /// <summary>The highest level whose threshold the experience has reached.</summary>
    public int GetTreasureLevel(long exp)
    {
        var next = listLevelInfo.FindIndex(level => exp < level.requireExp);
        return (next < 0 ? listLevelInfo.Count : next) - 1;
    }

    /// <summary>The level that counts: the house lets none grow beyond its own measure.</summary>
    public int GetLevelIn(NrBuildingDataInfo? house, long exp) =>
        Math.Min(GetTreasureLevel(exp), house == null ? MAX_TREASURE_LEVEL : house.TreasureLevel);

    /// <summary>What it does for its owner at a level.</summary>
    public List<BuffUnit> MakeBuffs(long owner, int ownerType, int level) => level < 1 ? []
        : TableBuffElemInfo.Instance.MakeBuffUnitsByID(owner, ownerType, level, treasureBuffKinds.Select(kind => (uint)kind));

    /// <summary>The experience from a level to the next; at the top that of the last step.</summary>
    public int GetRequiredExp(int level)
    {
        var next = Math.Min(level + 1, MAX_TREASURE_LEVEL);
        return listLevelInfo[next].requireExp - listLevelInfo[next - 1].requireExp;
    }

    public long GetAcquiredExp(int level, long exp)
    {
        var acquired = exp - listLevelInfo[level].requireExp;
        return level < MAX_TREASURE_LEVEL ? acquired : Math.Min(acquired, GetRequiredExp(level));
    }

    /// <summary>From 0 to 1.</summary>
    public float GetProgPercent(int level, long exp) => (float)GetAcquiredExp(level, exp) / GetRequiredExp(level);

    public int GetReward(int exp) => GetRewardByLevel(GetTreasureLevel(exp));

    public int GetRewardByLevel(int level) => listLevelInfo.ElementAtOrDefault(level)?.buffPercentage ?? 0;

    public List<int> GetBuffKinds() => treasureBuffKinds;

    public string GetBuffName() => buffName;
}
