namespace GaleHarbour;

/// <summary>What ranks of the guilds' battleground get.</summary>
public sealed class GUILDPVPREWARDDATA : ISetRow
{
    public int pvpKind, pvpRankMin, pvpRankMax;
    public List<RewardItem> items = [];

    public void SetData(Row row) => row.Cells().To(ref pvpKind).To(ref pvpRankMin).To(ref pvpRankMax).To(ref items, Bad.IsZero);
}
