namespace GaleHarbour;

/// <summary>Dead of both sides who fall at the same time.</summary>
public sealed class CombatDeadData
{
    public UnitDeadDirectData combatAttDeadCnt = new(), combatDefDeadCnt = new();
}
