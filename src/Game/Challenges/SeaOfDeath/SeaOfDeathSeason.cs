namespace GaleHarbour;

/// <summary>The season of the battle between servers, in either of its forms.</summary>
public sealed class SeaOfDeathSeason
{
    public int Season, ServerID, CurrentState;
    public long StartTime, CompleteTime;

    /// <summary>In the sea of death: this season's battle runs, or is over.</summary>
    public static bool HasFought => User.Instance.m_SeaOfDeathSeasonInfo.CurrentState > (int)eSEAOFDEATH_SEASON_STATE.STATE_IN_PROGRESS_START;
}
