namespace PROTOCOL.COMMON;

/// <summary>What the reports about guild buildings share.</summary>
public abstract class MAIL_GUILD_NOTE_BASE(long sendtime)
{
    public long SendTime = sendtime;
    public int LostBattlePower, TotalUnitCount, InjuredUnitCount, SurvivedUnitCount, CellX, CellY;
}
