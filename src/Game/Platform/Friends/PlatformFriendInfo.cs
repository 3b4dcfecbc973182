namespace GaleHarbour;

/// <summary>A friend at the social network who sails on these seas, too.</summary>
public sealed class PlatformFriendInfo
{
    public long SN, LastConnectTime, BattlePower;
    public string PlatformID = "", LordName = "";
    /// <summary>The name at the social network.</summary>
    public string PlatformName = "";
    public int ServerID, ImageID;
    public short LordLevel;
    /// <summary>The player has brought this one here.</summary>
    public bool recommendFriend;
    /// <summary>Only the id is known; the rest has to be asked for.</summary>
    public bool NeedRequestInfo;
    /// <summary>When the player last sent a present.</summary>
    public long PresentReceiveTime;
    /// <summary>What the friend left for the player.</summary>
    public List<PlatformRewardInfo> RewardList = [];

    public bool CanSendPresent => PresentReceiveTime == 0 || ServerClock.Utc >= PresentReceiveTime + OneDay;

    public void Set(Fb.PLATFORM_FRIEND friend)
    {
        SN = friend.SN;
        PlatformID = friend.PlatformID;
        ServerID = friend.ServerID;
        LordName = friend.LordName;
        LastConnectTime = friend.LastConnectTime;
        BattlePower = friend.BattlePower;
        ImageID = friend.ImageID;
        LordLevel = friend.LordLevel;
        (PresentReceiveTime, NeedRequestInfo) = (friend.PresentReceiveTime, false);
    }
}
