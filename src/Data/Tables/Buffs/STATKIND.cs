/*
 * Splits a stat number into base and tier, so that stats can be matched by base alone or by both,
 * and sorted by base first.
 */
namespace GaleHarbour;

/// <summary>A stat kind split into its base, a multiple of 100, and its tier; tier 0 stands for all.</summary>
public readonly record struct STATKIND(int kindBase, int kindTier) : IComparable<STATKIND>
{
    public const int TIER_DEPTH = 100;

    /// <summary>
    /// Integer division cuts off the tier: 1203 gives base 1200 and tier 3, and statKind adds them
    /// up to 1203 again.
    /// </summary>
    public STATKIND(int statKind) : this(statKind / TIER_DEPTH * TIER_DEPTH, statKind % TIER_DEPTH) { }

    public int statKind => kindBase + kindTier;
    public bool isValid => kindBase >= TIER_DEPTH && kindBase % TIER_DEPTH == 0;
    public bool isAbsoluteKind => kindBase != 0 && kindTier == 0;

    public bool isSameKindBase(STATKIND other) => kindBase == other.kindBase;
    public bool isSameKindBase(int statKind) => isSameKindBase(new STATKIND(statKind));

    /// <summary>
    /// Tier 0 on either side matches: 1200 fits both 1201 and 1203, yet those two do not fit each
    /// other, so this cannot stand in for equality.
    /// </summary>
    public bool isCompatible(STATKIND other) =>
        isSameKindBase(other) && (kindTier == other.kindTier || kindTier == 0 || other.kindTier == 0);
    public bool isCompatible(int statKind) => isCompatible(new STATKIND(statKind));

    public int CompareTo(STATKIND other) => (kindBase, kindTier).CompareTo((other.kindBase, other.kindTier));
}
