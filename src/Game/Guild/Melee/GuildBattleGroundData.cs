namespace GaleHarbour;

/// <summary>The player's side in the alliance war.</summary>
public sealed class GuildBattleGroundData
{
    /// <summary>Members whose fleets are ready, how the season's days ended, and enemies whom the player may still attack.</summary>
    public int memberCnt, winCount, drawCount, loseCount, ticket;
    public GuildBattleGroundGuilds guildBaseData = new();
    /// <summary>The fleets with which he attacks and defends; null before he has chosen them.</summary>
    public BATTLE_RESULT? attMeDeckData, defMeDeckData;

    public bool Holds(long ship) => attMeDeckData?.Ships.Exists(other => other.UID == ship) == true
        || defMeDeckData?.Ships.Exists(other => other.UID == ship) == true;
}
