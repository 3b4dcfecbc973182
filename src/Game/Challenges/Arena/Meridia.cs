namespace GaleHarbour;

/// <summary>The arena as the player knows it: the season, his deck and how it stands, and whom he may fight.</summary>
public sealed class Meridia
{
    static readonly PerWorld<Meridia> _instance = new(() => new());
    public static Meridia Instance => _instance.Value;

    /// <summary>A lord who fights there.</summary>
    public sealed record Fighter(long Id, string Name, int Face, int Vip, long Power, long Points, int Season, int Rank, int Server,
        BattleForecast.Odds? Odds, int Gain)
    {
        public Fighter(Fb.BATTLEGROUND_USER lord) : this(lord.UserID, PublicUIMethod.MergeGuildAndLrodName(lord.GuildName, lord.LordName),
            lord.LordImage, lord.VipLevel, lord.BattlePower, lord.BattlePoint, lord.Season, lord.Rank, lord.ServerID,
            lord.Odds > 0 ? (BattleForecast.Odds)(lord.Odds - 1) : null, lord.Gain) { }
    }

    /// <summary>The last fight, until the player has seen what it has changed.</summary>
    public sealed record Outcome(bool Won, long Before, long After);

    public int Season, Rank, Fights, Bought;
    public long Start, End, Points;
    /// <summary>The ships that fight for the player; null before he has chosen any.</summary>
    public BATTLE_RESULT? Deck;
    public List<Fighter> Opponents = [], Champions = [];
    /// <summary>When these were drawn.</summary>
    public long OpponentsAt;
    /// <summary>Where the player stood in the last season, when that still brings something.</summary>
    public (int Season, int Rank, long Points)? Reward;
    public Outcome? Last;

    public bool IsSeason => ServerClock.Utc >= Start && ServerClock.Utc <= End;

    static IEnumerable<PVPREWARDLEAGUEPOINTINFO> Leagues => GD_Reward.Ref.m_table_point;
    public static PVPREWARDLEAGUEPOINTINFO? LeagueOf(long points) =>
        Leagues.LastOrDefault(league => league.leaguePoint <= points) ?? Leagues.FirstOrDefault();
    public static PVPREWARDLEAGUEPOINTINFO? LeagueAbove(long points) => Leagues.FirstOrDefault(league => league.leaguePoint > points);
    public static string GetStrLeague(long points) => Text(LeagueOf(points)?.leagueName ?? "");

    /// <summary>When the season ends, or the next begins, if that is known yet.</summary>
    public string TimeLeft => !IsSeason && Start <= ServerClock.Utc ? Text("UI_BATTLEFIELD_READY_NEXT_SEASON")
        : string.Format(Text(IsSeason ? "UI_BATTLEFIELD_END_TIME_FORMAT" : "UI_BATTLEFIELD_START_TIME_FORMAT"),
            PublicMethod.TimeToString((IsSeason ? End : Start) - ServerClock.Utc));

    public string RankText => Place(Rank);
    public static string Place(int rank) => rank < 1 ? Text("UI_SECRET_MISSION_NO_RANK") : rank <= GD_Reward.Ref.CONST_THE_REST_RANK
        ? string.Format(Text("UI_EVENT_RANK"), rank) : string.Format(Text("UI_BATTLEFIELD_RANK_OVER"), GD_Reward.Ref.CONST_THE_REST_RANK);

    /// <summary>New lords have other worries.</summary>
    public static bool IsOpen => Territory.Instance.GetCastleLevel() >= TableConstData.Instance.CONST_ENTER_LEVEL_MERIDIA_BATTLEGROUND;
}
