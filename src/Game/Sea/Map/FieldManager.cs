namespace GaleHarbour;

/// <summary>Everything that lies or sails on a sea map.</summary>
public sealed partial class FieldManager(FieldMapMono map)
{
    public void ClearAll()
    {
        ClearObjects();
        ClearFleetCommands();
    }
}
