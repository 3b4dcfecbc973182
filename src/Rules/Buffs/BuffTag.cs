namespace GaleHarbour;

/// <summary>What fills a table of buffs, and who holds it.</summary>
public sealed class BuffTag(int contentStyle)
{
    public int contentStyle { get; } = contentStyle;
    public long holderID { get; private set; }
    public int holderType { get; private set; }

    public void SetTag(long holderID, int holderType) => (this.holderID, this.holderType) = (holderID, holderType);

    public bool isSameHolder(long id, int type) => holderID == id && holderType == type;
}
