/*
 * Looks up buff elements by id and turns them into amounts and buffs at a given level. The methods
 * that take an id fetch the row with Get and pass it to those that take an element. The amounts
 * come from MakeQuantity, which also converts between plain values and ten-thousandths, and
 * MakeReferenceBuffUnit puts them into a new BuffUnit in ten-thousandths.
 */
namespace GaleHarbour;

/// <summary>All buff elements by id; every other source of buffs names its effects by id and level.</summary>
public sealed class TableBuffElemInfo : KeyTable<TableBuffElemInfo, uint, NrBuffElemInfo>
{
    TableBuffElemInfo() : base(row => row.uid, Duplicates.Refuse) { }

    /// <summary>
    /// Ids of 0 and below give null here, before the cast to uint could turn a negative id into a
    /// large positive one.
    /// </summary>
    public NrBuffElemInfo? Get(int uid) => uid > 0 ? Get((uint)uid) : null;

    public BuffProperty? GetBuffProperty(uint uid) => Get(uid)?.buffProperty;

    public double MakeQuantity(uint uid, int buffLevel, bool getAsBasisPoint) => MakeQuantity(Get(uid), buffLevel, getAsBasisPoint);

    /// <summary>What the element gives at a level, plain or in ten-thousandths.</summary>
    public double MakeQuantity(NrBuffElemInfo? elem, int buffLevel, bool getAsBasisPoint)
    {
        // A missing element or level gives 0, which the caller cannot tell from a real amount of
        // 0.
        if (elem == null || !elem.GetLevelData(buffLevel, out var data)) return 0;
        // The element already counts in the unit asked for, so only the other cases need
        // converting.
        if (elem.isBasisPoint == getAsBasisPoint) return data.quantity;
        return getAsBasisPoint ? data.quantity * BuffRef.UNITNUM_PER_VALUE : data.quantity * BuffRef.VALUE_PER_UNITNUM;
    }

    /// <summary>
    /// A null element fails the pattern just as one of another type does, so both give 0.
    /// </summary>
    public double GetMulTypeQuantity(NrBuffElemInfo? elem, int buffLevel, bool getAsBasisPoint = false) =>
        elem is { isMultiplier: true } ? MakeQuantity(elem, buffLevel, getAsBasisPoint) : 0;

    public double GetAddTypeQuantity(NrBuffElemInfo? elem, int buffLevel, bool getAsBasisPoint = false) =>
        elem is { isAdditive: true } ? MakeQuantity(elem, buffLevel, getAsBasisPoint) : 0;

    public double GetDisTypeQuantity(NrBuffElemInfo? elem, int buffLevel, bool getAsBasisPoint = false) =>
        elem is { isDiscount: true } ? MakeQuantity(elem, buffLevel, getAsBasisPoint) : 0;

    public BuffUnit? MakeReferenceBuffUnit(uint uid, int buffLevel, long ownerID = 0, int ownerType = 0) =>
        Get(uid) is { } elem ? MakeReferenceBuffUnit(elem, buffLevel, ownerID, ownerType) : null;

    /// <summary>The buff that the element makes at a level; a level it does not have gives a buff of strength 0.</summary>
    public BuffUnit MakeReferenceBuffUnit(NrBuffElemInfo elem, int buffLevel, long ownerID = 0, int ownerType = 0)
    {
        var unit = new BuffUnit(ownerID, ownerType, elem.buffProperty);
        // The cast drops any fraction of a ten-thousandth: 12.7 is stored as 12.
        unit.SetUnitValue((long)MakeQuantity(elem, buffLevel, true), elem.calcType);
        return unit;
    }

    public List<BuffUnit> MakeBuffUnits(long ownerID, int ownerType, int buffLevel, IEnumerable<NrBuffElemInfo> elems) =>
        [.. elems.Select(elem => MakeReferenceBuffUnit(elem, buffLevel, ownerID, ownerType))];

    /// <summary>
    /// OfType drops the nulls of unknown ids, so the list can be shorter than uids and must not be
    /// matched to it by index.
    /// </summary>
    public List<BuffUnit> MakeBuffUnitsByID(long ownerID, int ownerType, int buffLevel, IEnumerable<uint> uids) =>
        MakeBuffUnits(ownerID, ownerType, buffLevel, uids.Select(Get).OfType<NrBuffElemInfo>());
}
