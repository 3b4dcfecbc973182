namespace GaleHarbour;

/// <summary>One cell of the sea map, in the bits of the map file: land or water, and what stands on it.</summary>
public record struct FieldCell(uint bitFields)
{
    const uint Land = 1, Occupied = 0x1E, FromOrigin = 0x60, Instance = 0x80, Fire = 0x100, Shielded = 0x200, Assault = 0x400,
        CareZone = 0x4000, SlowZone = 0x8000;

    /// <summary>On which side the first cell of the thing lies that covers this one.</summary>
    [Flags]
    public enum Bound { Orgin, Left = 32, Down = 64 }

    public bool isWater { readonly get => !Has(Land); set => Set(Land, !value); }

    public Occupancy occupancy
    {
        readonly get => (Occupancy)((bitFields & Occupied) >> 1);
        set => bitFields = bitFields & ~Occupied | (uint)value << 1 & Occupied;
    }

    public Bound flagOriginDir { readonly get => (Bound)(bitFields & FromOrigin); set =>
        bitFields = bitFields & ~FromOrigin | (uint)value & FromOrigin; }
    /// <summary>Something in the scene stands for it.</summary>
    public bool instantiate { readonly get => Has(Instance); set => Set(Instance, value); }
    public bool fire { readonly get => Has(Fire); set => Set(Fire, value); }
    public bool shield { readonly get => Has(Shielded); set => Set(Shielded, value); }
    public bool assault { readonly get => Has(Assault); set => Set(Assault, value); }
    /// <summary>Water before a trade city, which is kept free.</summary>
    public bool careZone { readonly get => Has(CareZone); set => Set(CareZone, value); }
    public bool slowZone { readonly get => Has(SlowZone); set => Set(SlowZone, value); }
    /// <summary>The kind of what stands there.</summary>
    public ushort instanceId { readonly get => (ushort)(bitFields >> 16); set => bitFields = bitFields & 0xFFFF | (uint)value << 16; }

    public readonly bool isEmptyWater => (bitFields & (Land | Occupied)) == 0;
    public readonly bool isOrigin => (bitFields & FromOrigin) == 0;

    readonly bool Has(uint bit) => (bitFields & bit) != 0;
    void Set(uint bit, bool value) => bitFields = value ? bitFields | bit : bitFields & ~bit;
}
