namespace GaleHarbour;

/// <summary>Somebody who walks through the port.</summary>
public partial class TerritoryUnit : Component
{
    static readonly PerWorld<TerritoryUnit?> _current = new(() => null);

    /// <summary>Whom the player has tapped last.</summary>
    public static TerritoryUnit? CurrentTrritoryUnit { get => OrNull(_current.Value); set => _current.Value = value; }

    public void ShowName(bool visible) => Pending.Do();
}
