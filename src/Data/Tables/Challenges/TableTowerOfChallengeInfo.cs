namespace GaleHarbour;

/// <summary>The stages of the tower, by season.</summary>
public sealed class TableTowerOfChallengeInfo : GroupTable<TableTowerOfChallengeInfo, int, NrTowerOfChallengeInfo>
{
    TableTowerOfChallengeInfo() : base(row => row.Season) { }

    /// <summary>A stage stands once in its season.</summary>
    public override void Add(NrTowerOfChallengeInfo row)
    {
        if (GetByKind(row.Season)?.Exists(stage => stage.Kind == row.Kind) ?? false) NDebug.LogError("TableTowerOfChallengeInfo error!");
        else base.Add(row);
    }

    public List<NrTowerOfChallengeInfo>? GetListBySeason(int Season) => Groups.OfSeason(Season);

    public NrTowerOfChallengeInfo? Get(int Season, int Kind) => GetListBySeason(Season)?.Find(stage => stage.Kind == Kind);

    public List<NrTowerOfChallengeInfo>? GetByDiff(int Season, int Diff) =>
        GetListBySeason(Season)?.FindAll(stage => stage.Difficulty == Diff);

    /// <summary>The next stage to be taken; the last one when all are.</summary>
    public int GetKindToFocus(int Season, int Diff, int ClearCount)
    {
        var stages = GetByDiff(Season, Diff) ?? [];
        return (ClearCount < stages.Count ? stages[ClearCount] : ClearCount == stages.Count ? stages.LastOrDefault() : null)?.Kind ?? 0;
    }

    public int GetFirstStageKind(int Season, int Diff) =>
        GetByDiff(Season, Diff)?.Select(stage => stage.Kind).DefaultIfEmpty(int.MaxValue).Min() ?? 0;

    public int GetShipTotalCount(int Season, int kind) => Get(Season, kind)?.ListShipInfo.Count ?? 0;

    public int GetArmyTotalCount(int Season, int kind) =>
        Get(Season, kind)?.ListShipInfo.Sum(ship => ship.ListUnitInfo.Sum(unit => unit.i32Cnt)) ?? 0;
}
