/*
 * Represents one buff of an owner, with its strength in ten-thousandths and its way of combining.
 * It is built either on a shared BuffProperty or on a bare buff id with a single stat kind, and
 * the accessors hide which of the two it is. The owner and the identity are fixed at construction;
 * only the value and calcType change later.
 */
namespace GaleHarbour;

/// <summary>One buff in force: whose it is, how strong, and how it combines.</summary>
public sealed class BuffUnit
{
    readonly uint _buffUID;
    readonly int _kind;
    readonly BuffProperty? _property;

    /// <summary>
    /// Strength starts at 0 with calcType 0 until SetUnitValue or SetRealValue is called.
    /// </summary>
    public BuffUnit(long ownerID, int ownerType, BuffProperty? property)
    {
        this.ownerID = ownerID;
        this.ownerType = ownerType;
        isPropertyBased = true;
        _property = property;
    }

    public BuffUnit(long ownerID, int ownerType, uint buffUID, int statKind)
    {
        this.ownerID = ownerID;
        this.ownerType = ownerType;
        _buffUID = buffUID;
        _kind = statKind;
    }

    /// <summary>A copy; the property stays shared.</summary>
    public BuffUnit(BuffUnit other)
    {
        ownerID = other.ownerID;
        ownerType = other.ownerType;
        isPropertyBased = other.isPropertyBased;
        _property = other._property;
        _buffUID = other._buffUID;
        _kind = other._kind;
        SetUnitValue(other.unitValue, other.calcType);
    }

    /// <summary>What an alliance gives its members, as a member holds it himself.</summary>
    public BuffUnit Received()
    {
        // The target is part of the property, which other units may share, so a new property is
        // built with OWNER as target. Kinds are read through kind(index), which also covers a unit
        // built on a bare id: its one kind is carried over.
        var own = new BuffUnit(ownerID, ownerType, new BuffProperty(buffUID, (int)eBUFF_TARGET.OWNER, property?.state ?? 0,
            Enumerable.Range(0, kindCount).Select(kind)));
        own.SetUnitValue(unitValue, calcType);
        return own;
    }

    public long ownerID { get; }
    public int ownerType { get; }
    public bool isPropertyBased { get; }
    public int calcType { get; private set; }
    public long unitValue { get; set; }

    public bool zero => unitValue == 0;
    public bool calcMultiply => calcType == (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_MULTIPLY;
    public bool calcAdditive => calcType == (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_ADDITIVE;
    public bool calcDiscount => calcType == (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_DISCOUNT;

    public BuffProperty? property => _property;
    /// <summary>
    /// A property-based unit that was given no property reports id 0.
    /// </summary>
    public uint buffUID => isPropertyBased ? _property?.buffUID ?? 0 : _buffUID;
    public int kindCount => _property?.kindCount ?? 1;
    /// <summary>
    /// With a property, an index out of range gives 0. Without one, the index is ignored and the
    /// single kind returned.
    /// </summary>
    public int kind(int index) => _property?.GetKind(index) ?? _kind;

    public double realValue
    {
        get => BuffRef.ConvertUnitToRealValue(unitValue);
        // The conversion cuts off what is finer than a ten-thousandth: 0.00019 is stored as 1.
        set => unitValue = BuffRef.ConvertRealToUnitValue(value);
    }

    public void SetUnitValue(long value, int calcType) => (unitValue, this.calcType) = (value, calcType);

    public void SetRealValue(double value, int calcType) => SetUnitValue(BuffRef.ConvertRealToUnitValue(value), calcType);

    public void Clear() => SetUnitValue(0, 0);

    /// <summary>
    /// Properties are compared by reference, so two separate objects with the same content count as
    /// different. The owner plays no part; isSameOwner checks that.
    /// </summary>
    public bool isSame(BuffUnit other) => unitValue == other.unitValue && calcType == other.calcType
        && ReferenceEquals(property, other.property);

    public bool isSameOwner(long id, int type) => ownerID == id && ownerType == type;
}
