namespace GaleHarbour.Server;

/// <summary>A piece of the lord's equipment.</summary>
public sealed class Piece : Stored
{
    /// <summary>Equipment ids start here: the client lists them beside kinds of items.</summary>
    public const long FirstId = 1_000_000;

    public const byte Held = 0, OnLord = 1, Crafted = 2;

    public long Id;
    public int Kind;
    public short Type, Tier;
    public byte State, Preset;
    /// <summary>The buffs of its options, each with a plain value or a share in ten-thousandths.</summary>
    public int[] Options = [];
    public float[] Values = [], Shares = [];
    /// <summary>How far each option has grown.</summary>
    public short[] Grown = new short[6];

    /// <summary>The same growth shared out anew, until the player takes it or leaves it; empty when there is none.</summary>
    public short[] Proposed = [];
    /// <summary>Tries in vain make the next ones cheaper for a while.</summary>
    public int Failures;
    public long FailuresUntil;

    public bool Worn => State == OnLord;

    /// <summary>As chat lines carry it.</summary>
    public string ToText() => string.Join('&', Id, Tier, Kind, string.Join(':', Options), string.Join(':', Values),
        string.Join(':', Shares), string.Join(':', Grown));

    /// <summary>Adds what the piece gives whoever wears it.</summary>
    public void AddBuffs(BuffTable table, long owner, int ownerType)
    {
        table.AddBuffs(EquipmentBuffs.OfOptions(owner, ownerType, Options, Values, Shares));
        table.AddBuffs(EquipmentBuffs.OfGrowth(owner, ownerType, Kind, Grown));
    }
}
