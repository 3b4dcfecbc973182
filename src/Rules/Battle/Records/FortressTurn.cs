namespace GaleHarbour;

/// <summary>A turn of the fire at a port.</summary>
public sealed class FortressTurn
{
    /// <summary>The attackers' ships in their order, those included that go down.</summary>
    public readonly List<FortressShip> Ships = [];
    /// <summary>The damage of each shot that hits the wall.</summary>
    public readonly List<int> WallHits = [];
    /// <summary>The port's troops that die.</summary>
    public readonly List<UnitDeadData> DeadTroops = [];
    public int WallDurability;
}
