namespace GaleHarbour;

/// <summary>The leagues and their season rewards.</summary>
[ConstObject]
public sealed class GD_Reward : GameDataT<GD_Reward>
{
    const string File = "ndt/common_pvp_reward_info";

    public int CONST_FREE_FIGHT_COUNT, CONST_COUNT_CHARGE_FIRST_GOLD, CONST_REFRESH_TIME, CONST_REFRESH_GOLD;
    public int CONST_THE_REST_RANK, CONST_LIST_POINT_INTERVAL;

    public GD_Reward()
    {
        m_table_point = AddTable<T_LeaguePoint>(File);
        m_table_reward = AddTable<T_RewardInfo>(File);
        foreach (var table in Tables) table.SetAppResources(true);
    }

    public T_LeaguePoint m_table_point { get; set; }
    public T_RewardInfo m_table_reward { get; set; }

    public PVPREWARDLEAGUEPOINTINFO? GetPVPPointInfo(int key) => m_table_point.GetTableData(key);

    public PVPREWARDDATA? GetPVPRewardInfo(int key) => m_table_reward.GetTableData(key);
}
