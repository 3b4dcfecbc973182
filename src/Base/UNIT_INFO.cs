namespace PROTOCOL.COMMON;

/// <summary>A count of units of one kind; the data tables hold such counts too.</summary>
public sealed class UNIT_INFO
{
    public int i32UnitKind, i32Cnt;
}
