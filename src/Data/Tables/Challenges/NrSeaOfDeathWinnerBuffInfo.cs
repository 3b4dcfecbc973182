namespace GaleHarbour;

/// <summary>The buffs of a rank of the sea of death.</summary>
public sealed class NrSeaOfDeathWinnerBuffInfo : ISetRow
{
    public int Grade, Rank;
    public List<RewardBuff> RewardBuffList = [];
    public long DurationTime;
    public string IconName = "", IconAtlas = "";
    [TextKey] public string BuffName = "", BuffDesc = "";

    public void SetData(Row row) => row.Cells()
        .To(ref Grade).To(ref Rank).Pairs(ref RewardBuffList, (uid, level) => new(uid, level), Bad.IsZero)
        .To(ref DurationTime).To(ref IconName).To(ref IconAtlas).To(ref BuffName).To(ref BuffDesc);
}
