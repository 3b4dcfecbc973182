namespace GaleHarbour;

/// <summary>The sea maps that stand in the scene.</summary>
public static class FieldMapManager
{
    public static FieldMapMono? Get(FieldType fieldType) => Pending.Value<FieldMapMono>();
    /// <summary>Whether a world boss lies at most so many cells from there.</summary>
    public static bool IsNearWorldBoss(FieldType fieldType, Vector3 at, int distance) => Pending.Value<bool>();
}
