namespace GaleHarbour;

/// <summary>What a guild gets when so many members came on a day.</summary>
public sealed class NrGuildAttendanceReward : ISetRow
{
    public int _id, _attendanceMemberNum;
    public readonly List<RewardItem> _listRewardItem = [];

    public void SetData(Row row)
    {
        var items = new int[10];
        row.Cells().To(ref _id).To(ref _attendanceMemberNum).To(items);
        foreach (var item in items.Chunk(2)) _listRewardItem.Add(new(item[0], item[1]));
    }
}
