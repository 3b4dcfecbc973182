namespace GaleHarbour;

/// <summary>One stack of items.</summary>
public sealed class Item(int kind = 0, long num = 0) : IComparable<Item>, IEquatable<Item>
{
    [Refers<TableItemInfo>] public int kind = kind;
    public long num = num;

    public Item(Item other) : this(other.kind, other.num) { }

    public int CompareTo(Item? other) => kind.CompareTo(other?.kind ?? 0);

    public bool Equals(Item? other) => other != null && kind == other.kind && num == other.num;

    public override bool Equals(object? obj) => Equals(obj as Item);

    public override int GetHashCode() => kind;
}
