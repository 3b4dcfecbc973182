/*
 * Adds up buff amounts in three separate sums, one for each calculation type. AddUnitValue picks
 * the sum by type, GetUnitValue reads it back by the same type, and the + operator joins two
 * values sum by sum.
 */
namespace GaleHarbour;

/// <summary>The sums of the buffs on one stat, by the way they combine; in unit values.</summary>
public record struct UNITVALUE(long mulValue, long addValue, long disValue)
{
    /// <summary>
    /// Looks at the sums and not at how many buffs went in: 500 and -500 of one type count as zero
    /// again.
    /// </summary>
    public readonly bool zero => this == default;
    public readonly bool existMul => mulValue != 0;
    public readonly bool existAdd => addValue != 0;
    public readonly bool existDis => disValue != 0;

    public void Clear() => this = default;

    public readonly long GetUnitValue(int calcType) => (eBUFF_CALCTYPE)calcType switch
    {
        eBUFF_CALCTYPE.BUFF_CALCTYPE_MULTIPLY => mulValue,
        eBUFF_CALCTYPE.BUFF_CALCTYPE_ADDITIVE => addValue,
        eBUFF_CALCTYPE.BUFF_CALCTYPE_DISCOUNT => disValue,
        _ => 0,
    };

    /// <summary>
    /// Changes the struct in place, so a call on a copy leaves the source as it was; an unknown
    /// type adds nothing.
    /// </summary>
    public void AddUnitValue(int calcType, long unitValue)
    {
        if (calcType == (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_MULTIPLY) mulValue += unitValue;
        else if (calcType == (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_ADDITIVE) addValue += unitValue;
        else if (calcType == (int)eBUFF_CALCTYPE.BUFF_CALCTYPE_DISCOUNT) disValue += unitValue;
    }

    public static UNITVALUE operator +(UNITVALUE a, UNITVALUE b) =>
        new(a.mulValue + b.mulValue, a.addValue + b.addValue, a.disValue + b.disValue);
}
