namespace GaleHarbour.Server;

/// <summary>Something that an alliance has built at sea.</summary>
public sealed class AllianceHouse : Stored
{
    /// <summary>Members bring what it takes; it stands; it was taken down and waits for another place.</summary>
    public const byte Site = (byte)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_BUILDING,
        Built = (byte)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_BUILDED, Stored = (byte)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_NORELOCATION;

    public long Id;
    public int Kind, Level, X, Y, Durability;
    public byte Status;
    /// <summary>When somebody last carried off what had been gathered there.</summary>
    public long RobbedAt;
    /// <summary>What members have brought, by its place among the requirements.</summary>
    public long[] Brought = new long[4];
    /// <summary>Where a gun tower aims, in degrees; when it has loaded, and when it has turned.</summary>
    public int Aim;
    public long Loaded, Turned;
    /// <summary>When a player last turned it.</summary>
    public long Aimed;
    /// <summary>What fleets gather at a fortress or buoy.</summary>
    public eRESOURCE_TYPE Yields;

    internal bool IsTower => Kind == KIND_BUILD_GUILD_CANNON_TOWER && Status == Built;
    /// <summary>Clients round the time that is left.</summary>
    internal bool HasTurned => Turned <= LocalServer.Now + 1;
    internal bool IsReady => HasTurned && Loaded <= LocalServer.Now + 1;
    /// <summary>The first of three numbers in which messages say the rest; the others are <see cref="Loaded"/> and <see cref="Turned"/>.</summary>
    internal long Told => Kind == KIND_BUILD_GUILD_CANNON_TOWER ? Aim : (long)Yields;

    internal Occupancy On => Kind is KIND_BUILD_GUILD_CANNON_TOWER or KIND_BUILD_GUILD_FENCE ? Occupancy.GuildBuild_1x1
        : Occupancy.GuildBuild_2x2;
}
