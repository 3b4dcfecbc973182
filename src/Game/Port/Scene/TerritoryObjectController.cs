namespace GaleHarbour;

/// <summary>One ship that lies in the port.</summary>
public sealed partial class TerritoryObjectController : Component
{
    public void OnClick() => Pending.Do();
    public void AttachEffect(KIND_OBJ kind) => Pending.Do();
}
