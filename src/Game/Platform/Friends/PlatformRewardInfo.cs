namespace GaleHarbour;

/// <summary>What a friend has left for the player.</summary>
public sealed class PlatformRewardInfo(Fb.PLATFORM_REWARD reward)
{
    /// <summary>Friends pass these on every day; the others come once.</summary>
    public const short FriendActivity = 4, FriendSupport = 5;

    public readonly long PlatformRewardID = reward.PlatformRewardID, SN = reward.SN;
    public readonly byte PlatformType = (byte)reward.PlatformType;
    public readonly short RewardType = reward.RewardType;
    public long RegisterTime = reward.RegisterTime;

    public bool IsGift => RewardType is FriendActivity or FriendSupport;
    public bool ComesByMail => PlatformType is 2 or 3;
}
