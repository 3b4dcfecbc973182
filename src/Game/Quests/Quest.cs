namespace GaleHarbour;

/// <summary>A quest of the player.</summary>
public sealed class Quest(NrQuestDataInfo info) : TableQuest(info)
{
    public override void ReqRewardGet() => SendBytes(b => b.GS_QUEST_REWARD_GET_REQ(Kind));
}
