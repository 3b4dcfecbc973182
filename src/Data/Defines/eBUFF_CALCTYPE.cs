namespace GaleHarbour;

/// <summary>How a buff's value combines with a stat.</summary>
public enum eBUFF_CALCTYPE
{
    BUFF_CALCTYPE_NONE, BUFF_CALCTYPE_MULTIPLY, BUFF_CALCTYPE_ADDITIVE, BUFF_CALCTYPE_DISCOUNT, _MAX,
}
