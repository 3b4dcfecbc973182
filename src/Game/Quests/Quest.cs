namespace GaleHarbour;

/// <summary>A quest of the player.</summary>
public sealed class Quest(NrQuestDataInfo info) : TableQuest(info)
{
    public override void ReqRewardGet() => NFlatBufferBuilder.SendBytes(b => Fb.GS_QUEST_REWARD_GET_REQ.CreateGS_QUEST_REWARD_GET_REQ(b, Kind));
}
