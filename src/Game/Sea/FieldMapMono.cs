namespace GaleHarbour;

/// <summary>A sea map in the scene.</summary>
public sealed class FieldMapMono : Component
{
    public readonly FieldManager fManager = new();
}
