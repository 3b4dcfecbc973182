namespace GaleHarbour;

/// <summary>A quest that a member does for the guild.</summary>
public sealed class GuildQuest(NrGuildQuestDataInfo info) : TableQuest(info)
{
    public override void ReqRewardGet() => NFlatBufferBuilder.SendBytes(b => Fb.GS_QUEST_GUILD_REWARD_GET_REQ.CreateGS_QUEST_GUILD_REWARD_GET_REQ(b, Kind));
}
