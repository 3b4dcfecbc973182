namespace GaleHarbour;

/// <summary>The treasures that the player holds, and the pieces set into the collection.</summary>
public sealed class TreasureInventory
{
    public sealed class Treasure
    {
        public int Kind;
        public long Count;
    }

    public sealed class TreasureItem
    {
        public int Kind { get; set; }
        public int Level { get; set; }
        public long Exp { get; set; }
    }

    readonly List<Treasure> _treasures = [];
    readonly List<TreasureItem> _treasureItems = [];

    public List<Treasure> GetTreasures() => _treasures;
    public List<TreasureItem> GetTreasureItems() => _treasureItems;
    public Treasure? Get(int kind) => _treasures.Find(treasure => treasure.Kind == kind);
    public TreasureItem? GetItem(int kind) => _treasureItems.Find(item => item.Kind == kind);
    public int GetTreasureLevel(int kind) => GetItem(kind)?.Level ?? 0;
    public bool HasTreasure() => _treasures.Count > 0;
    public void UseTreasure(int kind) => _treasures.RemoveAll(treasure => treasure.Kind == kind);
    public void AddTreasure(int kind, long count) => Pending.Do();
    public void AddTreasureItem(int kind, long count) => Pending.Do();
}
