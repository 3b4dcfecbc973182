namespace GaleHarbour;

/// <summary>The season of the battle royal.</summary>
public sealed class SeaOfDeathSeason
{
    public int Season, ServerID, CurrentState;
    public long StartTime, CompleteTime;
}
