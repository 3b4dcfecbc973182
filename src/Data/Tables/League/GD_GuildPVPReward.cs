namespace GaleHarbour;

/// <summary>The points, the rewards and the rules of the guilds' battleground.</summary>
[ConstObject]
public sealed class GD_GuildPVPReward : GameDataT<GD_GuildPVPReward>
{
    const string File = "ndt/common/common_guild_pvp_reward_info.txt";

    public int CONST_GUILD_BATTLEGROUND_FREE_TICKET_COUNT, CONST_GUILD_BATTLEGROUND_JOIN_MIN_MEMBER;
    public int CONST_GUILD_BATTLEGROUND_ENTER_CASTLE_LEVEL, CONST_REPLAY_GET_MAIL_TIME, CONST_END_REMAINING_TIME;
    public int CONST_START_REMAINING_TIMESTART_REMAINING_TIME, CONST_SUB_END_REGISTER_DECK_TIME, CONST_SUB_WAIT_MATCH_TIME;
    public int CONST_SUB_END_MATCH_TIME, CONST_SUB_END_REMAINING_TIME, CONST_DUMMY_SHIP_TIER, CONST_RANK_LIST_MAX_SIZE;
    public long CONST_MATCH_COMPARE_BATTLEPOWER, CONST_MATCH_COMPARE_WINPOINT;
    /// <summary>Users from here on, and this guild, are made up by the server.</summary>
    public long CONST_DUMMY_USER_ID = 1000000000000000000, CONST_DUMMY_GUILD_ID = 1000;
    public long CONST_RANKING_UPDATE_INTERVAL = 60;

    public GD_GuildPVPReward()
    {
        m_guild_table_point = AddTable<T_GuildPVPLeaguePoint>(File);
        m_guild_table_reward = AddTable<T_GuildPVPRewardInfo>(File);
    }

    public T_GuildPVPLeaguePoint m_guild_table_point { get; set; }
    public T_GuildPVPRewardInfo m_guild_table_reward { get; set; }

    public GUILDPVPREWARDLEAGUEPOINTINFO? GetGuildPVPPointInfo(int key) => m_guild_table_point.GetTableData(key);

    public GUILDPVPREWARDDATA? GetGuildPVPRewardInfo(int key) => m_guild_table_reward.GetTableData(key);

    public bool IsDummyUserID(long userID) => userID >= CONST_DUMMY_USER_ID;

    public bool IsDummyGuildID(long guildID) => guildID == CONST_DUMMY_GUILD_ID;
}
