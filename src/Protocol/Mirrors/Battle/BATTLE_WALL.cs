namespace PROTOCOL.COMMON;

/// <summary>The wall of a port, with its cannons.</summary>
public sealed class BATTLE_WALL
{
    public int MaxDurability, OriginDurability, TurretCount;
}
