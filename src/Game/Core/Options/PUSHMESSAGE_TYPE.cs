namespace GaleHarbour;

/// <summary>What the server may send a notification for while the game is closed.</summary>
public enum PUSHMESSAGE_TYPE
{
    PUSH_ALL,
    PUSH_GUILD,
    PUSH_UPGRADE,
    PUSH_PRODUCE,
    PUSH_BATTLE,
    PUSH_FLEET,
    PUSH_NIGHT,
    PUSH_TERRITORY,
    PUSHMSG_MONTH_REWARD,
    PUSH_GUILD_PERSONAL,
    PUSH_ADVERTISE,
    PUSH_EMPIRE,
    PUSHMSG_GUILD_RAID,
    PUSH_EVENT_RANK,
    END,
}
