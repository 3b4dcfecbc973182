/*
 * Holds the costs and gains of working on equipment, one row for each set type and option level.
 * The row is found through TableWorkshopInfo, and the two notice checks compare a grade with its
 * thresholds.
 */
namespace GaleHarbour;

/// <summary>What working on equipment of a set type and grade costs and gives.</summary>
public sealed class NrWorkshopInfo : ISetRow
{
    public int _id;
    public short _setType;
    public int _optionLevel;
    public List<long> _requireSilver = [], _requireSecond = [];
    public short noticeGuildLv, noticeFacebookLv;
    public int _giveupSiler, _rewarditemkind;
    public List<int> _tier_per_itemcount = [];
    public int sellSilverRatio, sellGemkind;
    public List<int> sellGemNums = [];
    public int needGemkind;
    public List<int> needGemNums = [];

    /// <summary>
    /// The calls follow the order of the columns, so a field moved or left out here shifts the
    /// columns of those after it.
    /// </summary>
    public void SetData(Row row) => row.Cells()
        .To(ref _id).To(ref _setType).To(ref _optionLevel).To(ref _requireSilver, Bad.Skips)
        .To(ref _requireSecond, Bad.Skips).To(ref noticeGuildLv).To(ref noticeFacebookLv).To(ref _giveupSiler)
        .To(ref _rewarditemkind).To(ref _tier_per_itemcount, Bad.Skips).To(ref sellSilverRatio).To(ref sellGemkind)
        .To(ref sellGemNums, Bad.Skips).To(ref needGemkind).To(ref needGemNums, Bad.Skips);

    /// <summary>
    /// The threshold itself counts: with noticeGuildLv at 4, grade 4 passes and grade 3 does not.
    /// </summary>
    public bool PossibleGuildNotice(int grade) => grade >= noticeGuildLv;

    public bool PossibleFacebookNotice(int grade) => grade >= noticeFacebookLv;
}
