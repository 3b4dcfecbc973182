namespace GaleHarbour;

/// <summary>To which tree a level of a skill belongs.</summary>
public sealed record NrCommonSkillDataInfo(int skillKind, short skillLevel, int skillGroupKind);
