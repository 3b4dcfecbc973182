namespace GaleHarbour;

/// <summary>The season of the battle between servers, in either of its forms.</summary>
public sealed class SeaOfDeathSeason
{
    public int Season, ServerID, CurrentState;
    public long StartTime, CompleteTime;

    /// <summary>Until the battle that runs is over, or the next one begins.</summary>
    public string TimeLeft => PublicMethod.TimeToString(Math.Max(0,
        ServerClock.UtcLeft(PublicMethod.IsInProgressBattleRoyal() ? CompleteTime : StartTime)));

    /// <summary>In the sea of death: this season's battle runs, or is over.</summary>
    public static bool HasFought => User.Instance.m_SeaOfDeathSeasonInfo.CurrentState > (int)eSEAOFDEATH_SEASON_STATE.STATE_IN_PROGRESS_START;
}
