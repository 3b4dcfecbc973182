namespace GaleHarbour.Server;

/// <summary>Something that an alliance has built at sea.</summary>
public sealed class AllianceHouse : Stored
{
    /// <summary>Members bring what it takes; it stands; it was taken down and waits for another place.</summary>
    public const byte Site = 0, Built = 1, Stored = 2;

    public long Id;
    public int Kind, Level, X, Y, Durability;
    public byte Status;
    /// <summary>When somebody last carried off what had been gathered there.</summary>
    public long RobbedAt;
    /// <summary>What members have brought, by its place among the requirements.</summary>
    public long[] Brought = new long[4];
    /// <summary>
    /// Of a gun tower: where it aims, until when it loads, until when it turns. Of a fortress or buoy: what fleets
    /// gather there.
    /// </summary>
    public long[] Values = new long[5];

    internal bool IsTower => Kind == KIND_BUILD_GUILD_CANNON_TOWER && Status == Built;
    internal long Aim => Values[0];
    /// <summary>Clients round the time that is left.</summary>
    internal bool IsReady => Math.Max(Values[1], Values[2]) <= LocalServer.Now + 1;

    internal Occupancy On => Kind is KIND_BUILD_GUILD_CANNON_TOWER or KIND_BUILD_GUILD_FENCE ? Occupancy.GuildBuild_1x1
        : Occupancy.GuildBuild_2x2;
}
