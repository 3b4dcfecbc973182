namespace GaleHarbour;

/// <summary>Takes the player to the sea map and to something there: a monster, a fishing ground, an ally.</summary>
/// <param name="kinds">Any of these; empty for all.</param>
public sealed class FieldObjectIndicator(Field.OBJECT_FIND_TARGET type, int level = 0, params int[] kinds) : ToFieldIndicator
{
    public override void Help()
    {
        base.Help();
        FieldManager.Lead(type, level, kinds);
    }
}
