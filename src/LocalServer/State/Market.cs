namespace GaleHarbour.Server;

/// <summary>The goods that the trading delegation has brought.</summary>
public sealed class Market : Stored
{
    /// <summary>A good by its row, and which of its four prices holds.</summary>
    public sealed class Good : Stored
    {
        public int Row, Discount;
    }

    public List<Good> Goods = [];
    public short Refreshes;
    /// <summary>When the goods last changed.</summary>
    public long At;
    /// <summary>A free change that a new period has brought.</summary>
    public bool Bonus;
}
