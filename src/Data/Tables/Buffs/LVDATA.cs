namespace GaleHarbour;

/// <summary>
/// What a buff element gives at one level: an amount, and for crafted options how far it may go above it, in which steps.
/// </summary>
public record struct LVDATA(long quantity, long range, long rangeSnap);
