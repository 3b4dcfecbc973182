namespace GaleHarbour;

public sealed class KestroCouponReward
{
    public int reward_type, reward_code;
    public string user_msg = "";
}
