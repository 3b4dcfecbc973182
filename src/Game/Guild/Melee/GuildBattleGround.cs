using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>The alliance war as the player knows it: the season and its days, both alliances, and his own fleets.</summary>
public sealed class GuildBattleGround
{
    static readonly PerWorld<GuildBattleGround> _instance = new(() => new());
    public static GuildBattleGround Instance => _instance.Value;

    /// <summary>How a fight has ended, until the player has seen what it has changed.</summary>
    public sealed record Outcome(long Attacker, long Defender, int TotalPoints, int Taken, int Won, int Tickets);

    public int nowSeason;
    /// <summary>The season, by the server's calendar, and until when its present day is prepared, fought and counted.</summary>
    public long startTime, regDeckCompleteTime, matchCompleteTime, remaningCompleteTime, completeTime;
    public GuildBattleGroundData guildDataMe = new();
    public GuildBattleGroundGuilds guildDataYour = new();
    /// <summary>0 for an alliance without a flag.</summary>
    public int myGuildRank;
    public Outcome? flagDirect;
    public long getHonorPoint;

    static GD_GuildPVPReward Rules => GD_GuildPVPReward.Ref;
    static long Now => ServerClock.Utc;
    long Drawing => regDeckCompleteTime - Rules.CONST_SUB_WAIT_MATCH_TIME;

    public bool isSeason => startTime != 0 && Now >= startTime && Now <= completeTime;
    /// <summary>Fleets can be chosen.</summary>
    public bool isRegisterDeck => regDeckCompleteTime != 0 && Now >= startTime && Now <= Drawing;
    public bool isWaitMatch => matchCompleteTime != 0 && Now > Drawing && Now <= regDeckCompleteTime;
    public bool isMatch => matchCompleteTime != 0 && Now > regDeckCompleteTime && Now <= matchCompleteTime;
    public bool isRemaning => remaningCompleteTime != 0 && Now > matchCompleteTime && Now <= remaningCompleteTime;
    /// <summary>An alliance can still come in.</summary>
    public bool isFirstDeckRegTime =>
        startTime != 0 && isRegisterDeck && Now <= startTime + (Rules.CONST_SUB_END_REGISTER_DECK_TIME - Rules.CONST_SUB_WAIT_MATCH_TIME);

    public string GetMyRankText() => myGuildRank > 0 ? string.Format(Text("UI_ALLIANCE_BATTLE_INFO_02"), myGuildRank)
        : guildDataMe.guildBaseData.totalWinPoint == 0 ? Text("UI_WAR_NO_FLAG")
        : string.Format(Text("UI_BATTLEFIELD_RANK_OVER"), Rules.CONST_RANK_LIST_MAX_SIZE);

    /// <summary>When the season ends, or the next begins.</summary>
    public string TimeLeft => string.Format(Text(isSeason ? "UI_ALLIANCE_BATTLE_RANK_REMAIN_TIME" : "UI_BATTLEFIELD_START_TIME_FORMAT"),
        Left(isSeason ? completeTime : startTime));

    static string Left(long end) => PublicMethod.TimeToString(Math.Max(0, end - Now));

    /// <summary>What is done now, and for how long.</summary>
    public string DayText => !isSeason ? TimeLeft
        : isRegisterDeck ? $"{Text("UI_ALLIANCE_BATTLE_DAY_01")}: {Left(Drawing)}"
        : isWaitMatch ? Text("UI_MESSAGE_ALLIANCE_BATTLE_2")
        : isMatch ? $"{Text("UI_ALLIANCE_BATTLE_DAY_02")}: {Left(matchCompleteTime)}"
        : isRemaning ? $"{Text("UI_ALLIANCE_BATTLE_DAY_03")}: {Left(remaningCompleteTime)}" : "";

    // ---- who may take part

    static bool IsHighEnough => Territory.Instance.GetCastleLevel() >= Rules.CONST_GUILD_BATTLEGROUND_ENTER_CASTLE_LEVEL;
    static bool HasBeenThere => GuildManager.Instance.GetMemberInfoFromPersonID(User.Instance.UID)?.IsJoinedOverOneDay(Now) == true;
    public static bool Leads => GuildManager.Instance.GetGuild().May(eGUILD_AUTH_START_EVENT);
    bool HasEntered => !guildDataMe.guildBaseData.IsEmptyGuildInfo();

    /// <summary>The player can do something there now.</summary>
    public bool IsOpen => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_GUILD_MERIDIA_BATTLE_FIELD) && IsHighEnough
        && !PublicMethod.IsBattleRoyalServer() && isSeason && User.Instance.HasGuild() && HasBeenThere
        && (isRegisterDeck || guildDataMe.defMeDeckData != null) && (HasEntered || isFirstDeckRegTime && Leads);

    public bool HasFleets => guildDataMe is { defMeDeckData: not null, attMeDeckData: not null };

    /// <summary>Something waits for him: fleets to choose, or an attack that he has left.</summary>
    public bool IsDue => IsOpen && (!HasEntered || (isMatch ? guildDataMe is { ticket: > 0, attMeDeckData: not null }
        : isRegisterDeck && !HasFleets));

    /// <summary>Why the player cannot go there; null when he can.</summary>
    public string? WhyNot =>
        !IsHighEnough
            ? string.Format(Text("ERROR_ALLIANCE_BATTLE_TERRITORY_LEVEL_SHORTFALL"), Rules.CONST_GUILD_BATTLEGROUND_ENTER_CASTLE_LEVEL)
        : !isSeason ? null : !HasBeenThere ? Text("MESSAGE_GUILD_ATTENDANCE_LIMIT_TIME")
        : isFirstDeckRegTime || HasEntered && (isRegisterDeck || guildDataMe.defMeDeckData != null) ? null
        : Text("UI_MESSAGE_ALLIANCE_BATTLE_5");

    // ---- what happens

    public static void Tell() => GameEventController.Instance.updatedEvent = eGameEvent.GuildBattleGroundUpdated;

    /// <summary>A fight between others counts at once; the player's own when he has seen it.</summary>
    public void Take(Outcome outcome)
    {
        if (outcome.Attacker == User.Instance.UID) flagDirect = outcome;
        else Count(outcome);
    }

    /// <summary>The player has seen his fight.</summary>
    /// <returns>What it has changed; nothing when that is counted already.</returns>
    public Outcome? CountMine()
    {
        var mine = flagDirect;
        flagDirect = null;
        if (mine == null) return null;
        guildDataMe.ticket = mine.Tickets;
        Count(mine);
        return mine;
    }

    void Count(Outcome outcome)
    {
        var (ours, theirs) = (guildDataMe.guildBaseData, guildDataYour);
        // Who fights is known only after a look at the board
        var attacks = GuildManager.Instance.GetMemberInfoFromPersonID(outcome.Attacker) != null
            || ours.userList.ContainsKey(outcome.Attacker);
        var (attackers, defenders) = attacks ? (ours, theirs) : (theirs, ours);
        attackers.totalWinPoint = Math.Max(attackers.totalWinPoint, outcome.TotalPoints);   // allies go on while he looks at his fight
        if (attackers.userList.TryGetValue(outcome.Attacker, out var attacker))
        {
            attacker.userTicket = outcome.Tickets;
            attacker.battleInfo.SetBattleInfo(outcome.Defender, outcome.Won);
        }
        if (defenders.userList.TryGetValue(outcome.Defender, out var defender))
        {
            defender.battleInfo.lostPoint += outcome.Taken;
            defender.fightCheck |= outcome.Attacker == User.Instance.UID;
        }
        Tell();
    }

    /// <summary>The player's alliance has another name or flies another flag.</summary>
    public void TakeFlag(Guild guild)
    {
        if (!HasEntered) return;
        var mine = guildDataMe.guildBaseData;
        (mine.guildName, mine.guildNickName) = (guild.GetGuildName(), guild.GetGuildNickName());
        (mine.guildFlagID, mine.guildSymbolID) = (guild.GetGuildFlagID(), guild.GetGuildSymbol());
        mine.guildNationalFlagID = guild.GetNationalFlag();
        Tell();
    }

    /// <summary>The player's alliance takes no part, or is his no longer.</summary>
    public void ClearGuildData()
    {
        guildDataMe = new() { ticket = guildDataMe.ticket };
        guildDataYour = new();
        myGuildRank = 0;
        flagDirect = null;
        Tell();
    }

    public void EndGuildBattleGroundSeason()
    {
        ClearGuildData();
        regDeckCompleteTime = 0;
        matchCompleteTime = 0;
        remaningCompleteTime = 0;
    }
}
