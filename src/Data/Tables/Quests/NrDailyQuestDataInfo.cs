namespace GaleHarbour;

/// <summary>A quest of every day, with three steps.</summary>
public sealed class NrDailyQuestDataInfo : ISetRow
{
    public int kind;
    [Refers<eEVENTCONDITION_TYPE>] public int conditionKind;
    public int conditionValue;
    public readonly int[] targetValues = new int[3], rewardPoints = new int[3];
    public readonly List<QuestReward>[] Rewards = [[], [], []];
    /// <summary>The castle level from which each step is offered.</summary>
    public readonly int[] openCastleLevels = new int[3];
    [TextKey] public string Contents = "", Desc = "";

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref kind).To(ref conditionKind).To(ref conditionValue);
        for (var step = 0; step < targetValues.Length; step++) cells = cells.To(ref targetValues[step]).To(ref rewardPoints[step]);
        for (var step = 0; step < Rewards.Length; step++) cells = cells.To(ref Rewards[step]);
        cells.To(openCastleLevels).To(ref Contents).To(ref Desc);
    }
}
