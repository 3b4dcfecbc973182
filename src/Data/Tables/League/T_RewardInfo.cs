namespace GaleHarbour;

/// <summary>The rewards of a league season.</summary>
public sealed class T_RewardInfo() : SectionTable<PVPREWARDDATA>("[TABLE]", row => row.pvpKind);
