namespace GaleHarbour;

/// <summary>The treasures that the player holds, and the pieces set into the collection.</summary>
public sealed class TreasureInventory
{
    public sealed class Treasure(int kind)
    {
        public int Kind { get; } = kind;
        public long Count;
    }

    /// <summary>A piece of the collection: its level follows from its experience.</summary>
    public sealed class TreasureItem(int kind)
    {
        public int Kind { get; } = kind;
        public long Exp;
        public int Level => TableTreasureInfo.Instance.Get(Kind)?.GetTreasureLevel(Exp) ?? 0;
    }

    readonly List<Treasure> _treasures = [];
    readonly List<TreasureItem> _treasureItems = [];

    public List<Treasure> GetTreasures() => _treasures;
    public List<TreasureItem> GetTreasureItems() => _treasureItems;
    public Treasure? Get(int kind) => _treasures.Find(treasure => treasure.Kind == kind);
    public TreasureItem? GetItem(int kind) => _treasureItems.Find(item => item.Kind == kind);
    public int GetTreasureLevel(int kind) => GetItem(kind)?.Level ?? 0;

    public bool HasTreasure() => _treasures.Count > 0;
    public bool HasTreasure(int setKind) =>
        _treasures.Exists(treasure => TableItemInfo.Instance.Get(treasure.Kind)?.itemUseType == setKind);
    public void UseTreasure(int kind) => _treasures.RemoveAll(treasure => treasure.Kind == kind);

    public void AddTreasure(int kind, long count)
    {
        if (kind == 0 || count == 0) return;
        var treasure = Get(kind);
        if (treasure == null) _treasures.Add(treasure = new(kind));
        treasure.Count = count;
    }

    public void AddTreasureItem(int kind, long exp)
    {
        var item = GetItem(kind);
        if (item == null) _treasureItems.Add(item = new(kind));
        item.Exp = exp;
    }

    public void Clear()
    {
        _treasures.Clear();
        _treasureItems.Clear();
    }
}
