namespace GaleHarbour;

/// <summary>What the player keeps in the bag: items by kind, treasures, and equipment.</summary>
public sealed partial class Inventory : NrTSingleton<Inventory>
{
    Inventory() { }

    /// <summary>An item's number has changed.</summary>
    public event Action<int, long>? onUpateItem;
    public event Action<int, long>? onChangeForge;

    public TreasureInventory TreasureInven { get; } = new();

    // The trace code names the calling place; the server's item tracing asks for it.
    public bool SetItem(int trace, int kind, long num, long value1, long value2) => Pending.Value<bool>();
    public bool SetItemNum(int trace, int kind, long num) => Pending.Value<bool>();
    public bool AddItemNum(int trace, int kind, long delta) => Pending.Value<bool>();
    public void RemovePeriodItem(int kind) => Pending.Do();
    public void LogToast(int kind, long num, string call) => Pending.Do();
    public void ItemClear() => Pending.Do();
    public void AllClear() => Pending.Do();

    public Item? GetItem(int kind) => Pending.Value<Item>();
    public List<Item> GetAllItem() => Pending.Value<List<Item>>([]);
    /// <summary>The items of one type, or all others.</summary>
    public List<Item> GetItems(eITEM_TYPE itemType, bool ignoreType) => Pending.Value<List<Item>>([]);
    public List<Item> GetCraftMaterialItems(int grade) => Pending.Value<List<Item>>([]);
    public List<Item> GetKindOfSameCraftMaterialItems(int kind) => Pending.Value<List<Item>>([]);
    public Item? GetTicket(eTICKET_TYPE ticketType) => Pending.Value<Item>();
    public Item? GetAITicket(int grade) => Pending.Value<Item>();
    public int GetItemNum(int kind) => (int)GetItemKindNum(kind);
    public long GetItemKindNum(int kind) => Pending.Value<long>();
    public bool IsItemEnough(int kind, long need) => GetItemKindNum(kind) >= need;
    public int GetPeriodItemNum(int kind) => Pending.Value<int>();
    public long GetPeriodEndTime(int kind) => Pending.Value<long>();
    public int GetTotalItemCount() => Pending.Value<int>();
    public int GetTreasureItemNum(int kind) => Pending.Value<int>();
}
