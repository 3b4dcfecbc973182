namespace GaleHarbour;

/// <summary>A sea map in the scene.</summary>
public sealed partial class FieldMapMono : Component
{
    public FieldType fieldType;
    public readonly FieldMap fMap = new();
    public readonly FieldManager fManager = new();

    protected override void Created() => FieldMapManager.Add(fieldType, this);

    /// <summary>Asks the server for what lies around the camera.</summary>
    public void SendRequestFieldData() => Pending.Do();
}
