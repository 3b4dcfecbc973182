namespace GaleHarbour;

/// <summary>The sea maps that stand in the scene.</summary>
public static class FieldMapManager
{
    public static FieldMapMono? Get(FieldType fieldType) => Pending.Value<FieldMapMono>();
}
