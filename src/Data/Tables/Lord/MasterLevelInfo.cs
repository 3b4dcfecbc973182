namespace GaleHarbour;

/// <summary>What a master's level needs and gives.</summary>
public sealed class MasterLevelInfo
{
    public long RequiredExp;
    public MasterLevelUpReward Reward = new();
}
