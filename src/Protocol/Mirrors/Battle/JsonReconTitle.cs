namespace PROTOCOL.COMMON;

/// <summary>The title of a mail about scouts, one's own or another's.</summary>
public sealed class JsonReconTitle
{
    public int BattleType, EnemyType;
    public string GuildName = "", LordName = "";
    /// <summary>Who was scouted.</summary>
    public long UserID;
    public int CellX, CellY, LordImage, LordLevel, CastleLevel, GuildBuildKind, GuildBuildLevel;
    public long ResourceLevel, ResourceType, CollectBread, CollectWood, CollectSilver;
}
