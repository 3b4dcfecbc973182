namespace GaleHarbour;

/// <summary>A quest that a member does for the guild.</summary>
public sealed class GuildQuest(NrGuildQuestDataInfo info) : TableQuest(info)
{
    public override void ReqRewardGet() => SendBytes(b => b.GS_QUEST_GUILD_REWARD_GET_REQ(Kind));
}
