namespace GaleHarbour;

/// <summary>Everything that lies or sails on a sea map.</summary>
public sealed class FieldManager
{
    public void UpdateLanguage() => Pending.Do();
}
