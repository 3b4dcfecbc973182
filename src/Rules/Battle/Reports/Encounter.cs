using System.Numerics;

namespace GaleHarbour;

/// <summary>Two sides that are about to fight; on each the first lord leads.</summary>
public sealed record Encounter(long Id, ReportLord[] Attackers, ReportLord[] Defenders)
{
    const int SeedBits = 28;

    /// <summary>The luck of a battle is drawn from its number.</summary>
    /// <param name="seed">From 1 up, below 2 to the power of 28.</param>
    public static long IdOf(int seed, uint number) => (long)seed << 32 | number;

    /// <summary>A number for a new battle. Seeds with few or nearly all bits set begin with poor luck.</summary>
    public static long NewId(Random dice, uint number)
    {
        int seed;
        do seed = dice.Next(1, 1 << SeedBits);
        while (BitOperations.PopCount((uint)seed) is < 8 or > 20);
        return IdOf(seed, number);
    }

    /// <summary>Whether a lord fights a monster.</summary>
    public bool IsHunt { get; init; }

    /// <summary>Says what a lord has won, or lost, of resources.</summary>
    public Func<FoughtBattle, ReportLord, JsonAsset>? Spoils { get; init; }

    /// <summary>Writes the piece of equipment that the attackers carry off if they win.</summary>
    public Func<FlatBufferBuilder, Offset<PROTOCOL.FLATBUFFERS.EQUIPMENT>>? Prize { get; init; }
}
