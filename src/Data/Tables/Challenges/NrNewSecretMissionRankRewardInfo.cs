namespace GaleHarbour;

/// <summary>What ranks of a secret mission get in a period.</summary>
public sealed class NrNewSecretMissionRankRewardInfo : ISetRow
{
    public DateTime _startDT, _endDT;
    public int _missionType, _rankMin, _rankMax;
    public List<RewardItem> _listRewardItems = [];
    public long _rankrankPointMin;

    public void SetData(Row row) => row.Cells()
        .To(ref _startDT).To(ref _endDT).To(ref _missionType).To(ref _rankMin).To(ref _rankMax)
        .To(ref _listRewardItems, Bad.Skips).To(ref _rankrankPointMin);
}
