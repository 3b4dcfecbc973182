namespace GaleHarbour;

/// <summary>The glow that a high piece of equipment has been given.</summary>
public sealed class EQUIPMENT_HIGHTIER_EFFECT
{
    public KIND_OBJ effectKind;
    public Node? effect;
}
