/*
 * Holds the buffs, their duration and their display texts for one rank, filled by SetData from a
 * row.
 */
namespace GaleHarbour;

/// <summary>The buffs of a rank of the battle royal.</summary>
public sealed class NrBattleRoyalWinnerBuffInfo : ISetRow
{
    public int Rank;
    public List<RewardBuff> RewardBuffList = [];
    public long DurationTime;
    public string IconName = "", IconAtlas = "";
    [TextKey] public string BuffName = "", BuffDesc = "";

    /// <summary>
    /// Bad.IsZero keeps empty or unreadable places as 0, so that each id stays beside its own
    /// level.
    /// </summary>
    public void SetData(Row row) => row.Cells()
        .To(ref Rank).Pairs(ref RewardBuffList, (uid, level) => new(uid, level), Bad.IsZero).To(ref DurationTime)
        .To(ref IconName).To(ref IconAtlas).To(ref BuffName).To(ref BuffDesc);
}
