namespace GaleHarbour;

/// <summary>An alliance in the alliance war, with those who fight for it today.</summary>
public sealed class GuildBattleGroundGuilds
{
    public int season, serverID, totalWinPoint, guildFlagID, guildSymbolID, guildNationalFlagID, guildMasterLordImgID;
    public long guildID;
    public string guildName = "", guildNickName = "";
    public Dictionary<long, GuildBattleGroundUser> userList = [];

    public long totalDefenseBattlePower => userList.Values.Sum(user => user.defenseDeckBattlePower);
    public int FlagsAtFirst => GuildLimits.WarFlags * userList.Count;
    public int FlagsLeft => FlagsAtFirst - userList.Values.Sum(user => user.battleInfo.lostPoint);

    public bool IsEmptyGuildInfo() => guildNickName == "" || guildName == "" || guildID == 0;

    public void SetGuildInfo(Fb.GUILD_BATTLEGROUND_GUILD guild)
    {
        guildID = guild.GuildID;
        guildFlagID = guild.GuildFlagID;
        guildSymbolID = guild.GuildSymbolID;
        guildName = guild.GuildName;
        guildNickName = guild.GuildNickName;
        serverID = guild.ServerID;
        guildNationalFlagID = guild.NationalFlagID;
        season = guild.Season;
        totalWinPoint = guild.TotalWinPoint;
        guildMasterLordImgID = guild.MasterLordImgID;
    }

    /// <summary>Takes over who fights, and how it went for each; nobody is there twice.</summary>
    public void SetUsers(IEnumerable<Fb.GUILD_BATTLEGROUND_USER> users, IEnumerable<Fb.GUILD_BATTLEGROUND_BATTLE> battles)
    {
        userList = [];
        foreach (var user in users) userList.TryAdd(user.UserID, new(user));
        foreach (var battle in battles)
            if (userList.TryGetValue(battle.UserID, out var user))
                user.battleInfo = new() { enemyUID_1 = battle.EnemyUID1, winPoint_1 = battle.WinPoint1, enemyUID_2 = battle.EnemyUID2,
                    winPoint_2 = battle.WinPoint2, lostPoint = battle.LostPoint };
    }
}
