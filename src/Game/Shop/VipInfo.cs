namespace GaleHarbour;

/// <summary>The player's VIP level and its daily bonus.</summary>
public sealed class VipInfo
{
    public int Level => Pending.Value<int>();
    public long Point => Pending.Value<long>();
    public void SetBuff(int vipLevel) => Pending.Do();
}
