namespace GaleHarbour;

/// <summary>A buff element given at a level.</summary>
public record struct RewardBuff([property: Refers<TableBuffElemInfo>] int buff_UID, int buff_Level);
