namespace GaleHarbour;

/// <summary>Everything that lies or sails on a sea map.</summary>
public sealed class FieldManager
{
    public void UpdateLanguage() => Pending.Do();

    /// <summary>Searches the sea for something and brings the player there.</summary>
    public static void Lead(Field.OBJECT_FIND_TARGET type, int level, int[] kinds) => Pending.Do();
}
