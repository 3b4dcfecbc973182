namespace GaleHarbour;

/// <summary>Everything that lies or sails on a sea map.</summary>
public sealed partial class FieldManager
{
    public void ClearAll()
    {
        ClearObjects();
        ClearFleetCommands();
    }
}
