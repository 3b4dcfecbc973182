namespace PROTOCOL.COMMON;

/// <summary>The running season of the tower of challenge; -1 means there is none.</summary>
public sealed class TOWEROFCHALLENGE_SEASON_INFO
{
    public int Season = -1;
    public long StartTime, CompleteTime;

    public void Clear()
    {
        Season = -1;
        StartTime = 0;
        CompleteTime = 0;
    }

    public long GetLeftTime() => CompleteTime - StartTime;
}
