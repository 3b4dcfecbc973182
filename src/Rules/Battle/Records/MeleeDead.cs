namespace GaleHarbour;

/// <summary>The dead of a fight between crews, in the order in which they fall.</summary>
public sealed class MeleeDead
{
    /// <summary>They fall in four waves in each of six scenes.</summary>
    const float Waves = 24;

    /// <summary>The first dead of one side with the first of the other, and so on. A side without more leaves its half empty.</summary>
    public readonly List<CombatDeadData> combatDeadDataList = [];
    /// <summary>How many fall in a wave.</summary>
    public readonly float unitAttackFixedDieCnt, unitDefenseFixedDieCnt;

    public MeleeDead(IReadOnlyList<UnitDeadData> attackers, IReadOnlyList<UnitDeadData> defenders)
    {
        for (var i = 0; i < Math.Max(attackers.Count, defenders.Count); i++)
            combatDeadDataList.Add(new() { combatAttDeadCnt = Of(attackers, i), combatDefDeadCnt = Of(defenders, i) });
        unitAttackFixedDieCnt = attackers.Sum(dead => dead.deadCount) / Waves;
        unitDefenseFixedDieCnt = defenders.Sum(dead => dead.deadCount) / Waves;
    }

    static UnitDeadDirectData Of(IReadOnlyList<UnitDeadData> dead, int i) =>
        i < dead.Count ? new() { kind = dead[i].kind, deadCount = dead[i].deadCount } : new();
}
