namespace GaleHarbour.Server;

/// <summary>An order that takes time, or has ended and waits to be collected.</summary>
public sealed class Work : Stored
{
    public long Id, Target;
    public eCOMMAND_TYPE Type;
    public int Kind, Count;
    public long Start, End;
    /// <summary>Which level it leads to, or what it gives has; which builder or berth it takes.</summary>
    public long Level, Slot;
    /// <summary>Where a buff comes from that lasts as long as the work.</summary>
    public eBUFF_CONTENTS_TYPE Source;
    /// <summary>What a cancelled order gives back.</summary>
    public Price Paid;
    /// <summary>The day of a wreck was over while her lord was away, and she has not been given up.</summary>
    public bool Spared;
    /// <summary>Seconds gained by speeding up.</summary>
    public long Gained;
    /// <summary>Allies who have shortened it; nothing as long as nobody has asked them.</summary>
    public HashSet<long>? Helpers;
    /// <summary>Items that a cancelled order gives back.</summary>
    public Dictionary<int, long> Used = [];
    /// <summary>The equipment that is being made.</summary>
    public Piece? Piece;
    /// <summary>The ally whose master it is.</summary>
    public long Lender;
    /// <summary>Wounded that are being cured.</summary>
    public Dictionary<int, int> Cured = [];

    /// <summary>Of an item; a truce may come from allies as well.</summary>
    internal bool IsEffect => Type == eCOMMAND_TYPE.ITEM_PERIOD_USE || Type == eCOMMAND_TYPE.ISLE_SHIELD_TYPE
        && TableItemInfo.Instance.Get(Kind)?.itemUseType == (int)eITEM_USE_TYPE.BUFF_SHIELD;
    /// <summary>What winners are good at for a while.</summary>
    internal bool IsPrize => Source == eBUFF_CONTENTS_TYPE.BUFF_BATTLEROYAL_WINNERSERVER;
    internal bool IsBlessing => Source == eBUFF_CONTENTS_TYPE.BUFF_MARENTINE_CONQUEST;

    /// <summary>The two numbers in which messages say the rest.</summary>
    internal (long Value1, long Value2) Told => Type == eCOMMAND_TYPE.BUFF_WORK ? ((long)Source, Level) : (Level, Slot);
}
