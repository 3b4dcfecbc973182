namespace GaleHarbour;

/// <summary>A lord who fights for his alliance today.</summary>
public sealed class GuildBattleGroundUser(Fb.GUILD_BATTLEGROUND_USER user)
{
    public readonly long uId = user.UserID, defenseDeckBattlePower = user.DefenseDeckBattlePower,
        attackDeckBattlePower = user.AttackDeckBattlePower;
    public readonly int vipLv = user.VipLevel, level = user.IsleLevel, LordImgIdx = user.LordImage;
    public readonly string lordName = TableAINameInfo.Instance.Parse(user.LordName);
    public int userTicket = user.Ticket;
    /// <summary>The player has fought him.</summary>
    public bool fightCheck;
    public GuildBattleGroundBattleInfo battleInfo = new();

    public bool IsBeaten => battleInfo.lostPoint >= GuildLimits.WarFlags;
}

/// <summary>Whom a lord has fought today, and the flags that he has lost.</summary>
public sealed class GuildBattleGroundBattleInfo
{
    public long enemyUID_1, enemyUID_2;
    public int winPoint_1, winPoint_2, lostPoint;

    public bool CheckEnemy(long enemy) => enemy != 0 && (enemy == enemyUID_1 || enemy == enemyUID_2);

    /// <summary>Takes down a new enemy, as long as there is room for him.</summary>
    public bool SetBattleInfo(long enemy, int winPoint)
    {
        if (CheckEnemy(enemy)) return false;
        if (enemyUID_1 == 0) (enemyUID_1, winPoint_1) = (enemy, winPoint);
        else if (enemyUID_2 == 0) (enemyUID_2, winPoint_2) = (enemy, winPoint);
        else return false;
        return true;
    }
}
