namespace PROTOCOL.COMMON;

/// <summary>The title of a mail about a battle, as its receiver sees it; whom he fought is named.</summary>
public sealed class JsonBattleTitle
{
    public bool IsWin;
    public int BattleType;
    public string GuildName = "", LordName = "";
    public long BattleID;
    public int LordLevel, CastleLevel, ResourceLevel, ResourceType, TradeCityKind, ServerID, GuildBuildKind;
    public int TowerOfChallengeGrade;
    public long TowerOfChallengePoint;
    public int TorpedoKind, WallDamage;
    public BATTLE_KILLCOUNT KillCount = new();
}
