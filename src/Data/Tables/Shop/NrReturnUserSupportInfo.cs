namespace GaleHarbour;

/// <summary>What players of some levels get when they come back after long.</summary>
public sealed class NrReturnUserSupportInfo : ISetRow
{
    public int kind;
    public byte type;
    public short minLv, maxLv;
    public List<RewardItem> listRewardData = [];

    public void SetData(Row row) => row.Cells()
        .To(ref kind).To(ref type).To(ref minLv).To(ref maxLv).To(ref listRewardData, Bad.Skips);
}
