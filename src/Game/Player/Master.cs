namespace GaleHarbour;

/// <summary>One master and what it has learned; lent ones expire.</summary>
public sealed class Master
{
    public int Kind { get; set; }
    public short Level { get; set; }
    public long Exp { get; set; }
    public long StartGameTime { get; set; }
    public long ExpireGameTime { get; set; }
}
