namespace GaleHarbour;

/// <summary>A ship before a port, in one turn.</summary>
public sealed class FortressShip(long uid, int gunpowder)
{
    public readonly long Uid = uid;
    /// <summary>What she has before she fires; without any she cannot.</summary>
    public readonly int Gunpowder = gunpowder;
    /// <summary>What the turrets cost her, and what is left of her at the end.</summary>
    public int Damage, Durability, Troops;
    public readonly List<UnitDeadData> Dead = [];
}
