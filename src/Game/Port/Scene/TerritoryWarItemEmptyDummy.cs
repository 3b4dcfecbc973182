namespace GaleHarbour;

/// <summary>A spot of the weapon place that shows one of the player's munitions.</summary>
public sealed class TerritoryWarItemEmptyDummy : Component
{
    public static void UpdateWarItem() => Pending.Do();
}
