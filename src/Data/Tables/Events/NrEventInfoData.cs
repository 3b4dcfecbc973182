/*
 * Reads an event of the board: its time and condition, two lists of rewards, then the texts, mail
 * and icon. SetData adds to the reward lists without emptying them, so it expects a new object.
 */
namespace GaleHarbour;

/// <summary>A timed event of the event board.</summary>
public sealed class NrEventInfoData : ISetRow
{
    public int Kind;
    [TextKey] public string Subject = "";
    public byte EventTime;
    public long StartTime, EndTime;
    public int ConditionKind, ConditionValue, TargetValue;
    public byte RewardType;
    public List<BuffReward> BuffRewards = [];
    public List<QuestReward> ItemRewards = [];
    [TextKey] public string Contents = "", Objective = "";
    public int BoradView;
    [TextKey] public string Mail_Title = "", Mail_From = "", Mail_Contents = "";
    public byte EventType;
    public string RewardAtlas = "", RewardSpriteName = "";
    [TextKey] public string RewardDesc = "";

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref Kind).To(ref Subject).To(ref EventTime).To(ref StartTime).To(ref EndTime)
            .To(ref ConditionKind).To(ref ConditionValue).To(ref TargetValue).To(ref RewardType);
        // Three reads add to the one list, each buff made of three numbers. The result goes back
        // into cells so that the next read continues behind it.
        for (var i = 0; i < 3; i++)
            cells = cells.Groups<int>(nameof(BuffRewards), 3, buff => BuffRewards.Add(new(buff[0], buff[1], buff[2])));
        // Seven reads of items follow, in pairs of two numbers; both loop counts must match the
        // columns, or the texts below are read from the wrong place.
        for (var i = 0; i < 7; i++) cells = cells.Groups<int>(nameof(ItemRewards), 2, item => ItemRewards.Add(new(item[0], item[1])));
        cells.To(ref Contents).To(ref Objective).To(ref BoradView).To(ref Mail_Title).To(ref Mail_From).To(ref Mail_Contents)
            .To(ref EventType).To(ref RewardAtlas).To(ref RewardSpriteName).To(ref RewardDesc);
    }
}
