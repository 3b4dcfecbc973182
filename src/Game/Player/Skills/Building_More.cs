namespace GaleHarbour;

/// <summary>A building must have a level.</summary>
public sealed class Building_More(int buildingKind, int buildingLevel) : ICondition(Condition.Building_Level_More)
{
    public int buildingKind { get; } = buildingKind;
    public int buildingLevel { get; } = buildingLevel;

    public override bool IsPossible() => Territory.Instance.GetBuildLevelFromKind(buildingKind) >= buildingLevel;
}
