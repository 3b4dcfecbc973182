namespace PROTOCOL.COMMON;

/// <summary>What scouts have seen.</summary>
public sealed class RECON_USER_RESULT
{
    /// <summary>The lord of the place first, then those who support him.</summary>
    public List<BATTLE_RESULT> EnemyBase = [];
    /// <summary>The ships of all of them, unless each has his own.</summary>
    public List<JsonShip> EnemyShip = [];
    /// <summary>Who sent the scouts.</summary>
    public BATTLE_RESULT User = new();
    public bool IsShip, IsUnit;
    public int BattleType, IsleLevel;
}
