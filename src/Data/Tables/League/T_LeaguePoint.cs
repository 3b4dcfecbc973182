namespace GaleHarbour;

/// <summary>The leagues, by rising points.</summary>
public sealed class T_LeaguePoint() : SectionTable<PVPREWARDLEAGUEPOINTINFO>("[POINT]", row => row.kind);
