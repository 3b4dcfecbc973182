namespace GaleHarbour;

/// <summary>What ranks of a league season get.</summary>
public sealed class PVPREWARDDATA : ISetRow
{
    public int pvpKind, pvpRankMin, pvpLimitRank;
    public List<RewardItem> items = [];

    public void SetData(Row row) => row.Cells().To(ref pvpKind).To(ref pvpRankMin).To(ref pvpLimitRank).To(ref items);
}
