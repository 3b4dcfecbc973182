using static GaleHarbour.Things;

namespace GaleHarbour;

/// <summary>What the player keeps in the bag: items by kind, treasures, and equipment.</summary>
public sealed partial class Inventory : NrTSingleton<Inventory>
{
    /// <summary>An item that lasts for a while.</summary>
    public readonly record struct PeriodItem(int kind, long num, long startTime, long endTime);

    const int LastNativeKind = 999;

    /// <summary>In order of arrival, and by kind.</summary>
    readonly List<Item> _items = [];
    readonly Dictionary<int, Item> _byKind = [];
    readonly List<PeriodItem> _periodItems = [];
    Action<ItemTrace>? _trace;

    Inventory() { }

    /// <summary>An item's number has changed; the second is for weapons and cannons.</summary>
    public event Action<int, long>? onUpateItem, onChangeForge;

    /// <summary>Told of resources that came as items: they never should.</summary>
    public Action<string>? logCallback;

    public TreasureInventory TreasureInven { get; } = new();
    /// <summary>When the tickets of the battle royal expire.</summary>
    public long BattleroyalTicketExpiredTime { get; private set; }

    // While the server traces items it is told of every use.
    public void SetCollectFunc(Action<ItemTrace>? callback) => _trace = callback;
    public bool OnItenTrace() => _trace != null;

    /// <summary>Whoever shows the bag hears that something in it has changed.</summary>
    static void Changed() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.Items, 0);

    /// <summary>Sets a count from the server's record; period items and tickets bring their times.</summary>
    public bool SetItem(ItemTrace trace, int kind, long num, long value1, long value2)
    {
        if (IsPeriodItem(kind))
        {
            RemovePeriodItem(kind);
            _periodItems.Add(new(kind, num, value1, value2));
            Changed();
            return true;
        }
        if (IsTicket(kind)) BattleroyalTicketExpiredTime = num < 1 ? 0 : value2;
        return Store(trace, kind, num, nameof(SetItem));
    }

    public bool SetItemNum(ItemTrace trace, int kind, long num)
    {
        if (!Store(trace, kind, num, nameof(SetItemNum))) return false;
        TellForge(kind, num);
        return true;
    }

    public bool AddItemNum(ItemTrace trace, int kind, long delta)
    {
        if (kind < 1) return false;
        if (delta < 1) _trace?.Invoke(trace);
        if (IsTreasurePiece(kind)) TreasureInven.AddTreasureItem(kind, (TreasureInven.GetItem(kind)?.Exp ?? 0) + delta);
        else if (!IsTreasure(kind)) Put(kind, GetItemKindNum(kind) + delta);
        else if ((TreasureInven.Get(kind)?.Count ?? 0) + delta is > 0 and var sum) TreasureInven.AddTreasure(kind, sum);
        else TreasureInven.UseTreasure(kind);
        Changed();
        TellForge(kind, GetItemKindNum(kind));
        Report(kind, delta, nameof(AddItemNum));
        return true;
    }

    public void RemovePeriodItem(int kind)
    {
        if (_periodItems.RemoveAll(item => item.kind == kind) > 0) Changed();
    }

    public void ItemClear()
    {
        _items.Clear();
        _byKind.Clear();
        _periodItems.Clear();
        TreasureInven.Clear();
        Changed();
    }

    public void AllClear()
    {
        ItemClear();
        EquipmentClear();
        ClearEquipmentDistribute();
    }

    public Item? GetItem(int kind) => _byKind.GetValueOrDefault(kind);
    public long GetItemKindNum(int kind) => GetItem(kind)?.num ?? 0;
    /// <summary>The same for messages, which hold no larger number.</summary>
    public int GetItemNum(int kind) => (int)Math.Min(int.MaxValue, GetItemKindNum(kind));
    public bool IsItemEnough(int kind, long need) => GetItem(kind) is { } item && item.num >= need;
    public List<Item> GetAllItem() => _items;

    /// <summary>The items of one type, or all others.</summary>
    public List<Item> GetItems(eITEM_TYPE itemType, bool ignoreType) => GetItems(ignoreType, itemType);
    public List<Item> GetItems(bool ignoreType, params eITEM_TYPE[] itemTypes) =>
        _items.FindAll(item => TableItemInfo.Instance.Get(item.kind) is { } row
            && itemTypes.Contains((eITEM_TYPE)row.itemType) != ignoreType);

    public List<Item> GetCraftMaterialItems(int grade) =>
        _items.FindAll(item => IsCraftMaterial(item.kind) && TableItemInfo.Instance.Get(item.kind) is { } row
            && row.itemType == (int)eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL && row.grade < grade);

    /// <summary>The same material in every grade there is, held or not.</summary>
    public List<Item> GetKindOfSameCraftMaterialItems(int kind)
    {
        List<Item> same = [];
        if (!IsCraftMaterial(kind)) return same;
        for (var grade = 0; grade < TableConstData.Instance.CONST_CRAFT_MATERIAL_GRADE_LIMIT; grade++)
        {
            var other = 51000 + 1000 * grade + kind % 1000;
            if (TableItemInfo.Instance.Get(other) is { } row && row.itemType == (int)eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL)
                same.Add(GetItem(other) ?? new(other));
        }
        return same;
    }

    public Item? GetTicket(eTICKET_TYPE ticketType) => FindTicket(row => row.GetTicketType() == ticketType);
    public Item? GetAITicket(int grade) =>
        FindTicket(row => row.GetTicketType() == eTICKET_TYPE.TICKET_ATTACK_AI && row.LicenceGrade == grade);

    public int GetPeriodItemNum(int kind) => (int)Math.Min(int.MaxValue, _periodItems.Find(item => item.kind == kind).num);
    public long GetPeriodEndTime(int kind) => _periodItems.Find(item => item.kind == kind).endTime;

    public int GetTotalItemCount() =>
        _items.Count + TreasureInven.GetTreasures().Count(treasure => treasure.Count > 0) + TreasureInven.GetTreasureItems()
            .Count(item => item.Exp > 0);
    public int GetTreasureItemNum(int kind) => (int)(TreasureInven.Get(kind)?.Count ?? 0);

    public void LogToast(int kind, long num, string call) => logCallback?.Invoke($"{call}() | Kind [Count]: {kind} [{num}]");

    bool Store(ItemTrace trace, int kind, long num, string call)
    {
        if (kind < 1) return false;
        if (IsTreasurePiece(kind)) TreasureInven.AddTreasureItem(kind, num);
        else if (IsTreasure(kind)) TreasureInven.AddTreasure(kind, num);
        else
        {
            if (num < 1) _trace?.Invoke(trace);
            Put(kind, num);
        }
        Changed();
        Report(kind, num, call);
        return true;
    }

    /// <summary>A count below 1 takes the item out of the bag.</summary>
    void Put(int kind, long num)
    {
        if (num < 1 && IsTicket(kind)) BattleroyalTicketExpiredTime = 0;
        var item = GetItem(kind);
        if (item == null && num < 1) return;
        if (item == null)
        {
            _items.Add(item = new(kind));
            _byKind.Add(kind, item);
        }
        item.num = num;
        if (num < 1)
        {
            _items.Remove(item);
            _byKind.Remove(kind);
        }
        onUpateItem?.Invoke(kind, num);
    }

    void TellForge(int kind, long num)
    {
        if (!IsTreasure(kind) && TableItemInfo.Instance.Get(kind) is { } row && row.itemType == (int)eITEM_TYPE.ITEM_TYPE_MUNITION)
            onChangeForge?.Invoke(kind, num);
    }

    void Report(int kind, long num, string call)
    {
        if (kind <= LastNativeKind) LogToast(kind, num, call);
    }

    Item? FindTicket(Func<NrItemDataInfo, bool> fits) =>
        _items.Find(item => TableItemInfo.Instance.Get(item.kind) is { } row && row.itemType == (int)eITEM_TYPE.ITEM_TYPE_TICKET
            && fits(row));

    static bool IsPeriodItem(int kind) => kind is >= 33301 and <= 33308;
    static bool IsTicket(int kind) => kind is BattleRoyalSeal or BlackPennant;
    static bool IsCraftMaterial(int kind) => kind is >= 50000 and <= 59999;
    static bool IsTreasurePiece(int kind) => kind is >= TREASURE_START_KIND and < TREASURE_USE_ITEM_START_KIND;
    static bool IsTreasure(int kind) => kind is >= TREASURE_ITEM_START_KIND and < TREASURE_USE_ITEM_START_KIND;
}
