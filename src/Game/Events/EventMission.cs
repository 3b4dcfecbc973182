namespace GaleHarbour;

/// <summary>An event quest, as the server tells it.</summary>
public sealed record EventMission(int EventKind, int Order, long End, long Total, long Target, IReadOnlyList<Item> Rewards, string Title,
    string Contents, string Image,
    int Completed, int Repeats, int ProgressType, int Condition, bool IsPaid, EventMission.States State)
{
    public enum States { REWARDED = 0, PROCESSING = 2, EXPIRE = 5 }

    public bool IsOver => State == States.EXPIRE || State == States.PROCESSING && ServerClock.UtcLeft(End) <= 0;

    public static EventMission Of(Fb.EVENT_MISSION_ITEM item) => new(item.EventKind, item.OrderIdx, item.EndDt, item.TotalValue,
        item.TargetValue,
        [.. item.RewardItem.Select(gift => new Item(gift.ItemKind, gift.ItemNum))], Say(item.Subject), Say(item.Contents),
        item.BackgroundImg, item.CompleteCnt, item.RepeatCnt,
        item.ProgressType, item.ConditionKind, item.HasRewarded > 0, (States)item.CompleteType);

    /// <summary>Servers say the key of a text, or the text itself.</summary>
    public static string Say(string text) => NTextManager.Instance[NTextManager.DEFAULT_GROUP, text] is not "" and var known ? known : text;
}
