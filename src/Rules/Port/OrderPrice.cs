using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What an order to the port takes, the buffs of its giver counted: the client shows it, the server charges it.</summary>
public sealed partial record OrderPrice(long Bread, long Wood, long Iron, long Silver, long Seconds)
{
    static readonly (eRESOURCE_TYPE Good, eEXCHANGE_GOLD_TO Gold, int Lack)[] _goods =
    [
        (eRESOURCE_TYPE.eBREAD, eEXCHANGE_GOLD_TO.EXCHANGE_BREAD, R_FAIL_LACK_BREAD),
        (eRESOURCE_TYPE.eWOOD, eEXCHANGE_GOLD_TO.EXCHANGE_WOOD, R_FAIL_LACK_WOOD),
        (eRESOURCE_TYPE.eIRONMINE, eEXCHANGE_GOLD_TO.EXCHANGE_IRON, R_FAIL_LACK_IRON),
        (eRESOURCE_TYPE.eSILVERMINE, eEXCHANGE_GOLD_TO.EXCHANGE_SILVER, R_FAIL_LACK_SILVER),
    ];

    public static readonly OrderPrice None = new(0, 0, 0, 0, 0);

    /// <summary>Things from the bag, and troops that go into others.</summary>
    public IReadOnlyList<Item> Items { get; init; } = [];
    public IReadOnlyList<Item> Troops { get; init; } = [];

    /// <summary>The last seconds, which cost no gold.</summary>
    public long FreeSeconds { get; init; }
    /// <summary>Seconds of crafting have a price of their own.</summary>
    bool IsCraft { get; init; }
    /// <summary>No gold stands in for the arms of immortal troops.</summary>
    bool TakesNoGoldForArms { get; init; }

    public long this[eRESOURCE_TYPE good] => good switch
    {
        eRESOURCE_TYPE.eBREAD => Bread,
        eRESOURCE_TYPE.eWOOD => Wood,
        eRESOURCE_TYPE.eIRONMINE => Iron,
        eRESOURCE_TYPE.eSILVERMINE => Silver,
        _ => 0,
    };

    public static OrderPrice operator +(OrderPrice a, OrderPrice b) =>
        new(a.Bread + b.Bread, a.Wood + b.Wood, a.Iron + b.Iron, a.Silver + b.Silver, a.Seconds + b.Seconds)
        {
            Items = [.. a.Items.Concat(b.Items).GroupBy(item => item.kind, (kind, items) => new Item(kind, items.Sum(item => item.num)))],
        };

    /// <summary>The same when packs from the bag bring all goods that are missing.</summary>
    public OrderPrice WithPacks => this with { Bread = 0, Wood = 0, Silver = 0 };

    /// <summary>Gold for having it at once: for the time, for goods that are missing, and for arms where the server allows it.</summary>
    public long Gold(IBuyer buyer)
    {
        var seconds = Math.Max(0, Seconds - FreeSeconds);
        var gold = IsCraft ? GoldPrice.OfCrafting(seconds) : GoldPrice.Of(eEXCHANGE_GOLD_TO.EXCHANGE_TIMESEC, seconds);
        foreach (var (good, exchange, _) in _goods) gold += GoldPrice.Of(exchange, Math.Max(0, this[good] - buyer.Stock(good)));
        return Revise.FarFromZero(gold) + Items.Sum(item => CanBuy(item, buyer) ? GoldForArms(item, buyer) : 0);
    }

    /// <summary>The first thing that is missing, as the number of the refusal.</summary>
    public int Lack(IBuyer buyer, bool atOnce = false)
    {
        if (atOnce && buyer.Stock(eRESOURCE_TYPE.eGOLDMINE) < Gold(buyer)) return R_FAIL_LACK_GOLD;
        foreach (var (good, _, lack) in _goods)
            if (!atOnce && buyer.Stock(good) < this[good]) return lack;
        return HasParts(buyer, atOnce) ? R_OK : R_FAIL_PRODUCT_CONDITION_ITEM;
    }

    /// <summary>All that no pack brings: things and troops.</summary>
    public bool HasParts(IBuyer buyer, bool atOnce = false) =>
        Items.All(item => buyer.Items(item.kind) >= item.num || atOnce && CanBuy(item, buyer))
        && Troops.All(troops => buyer.Troops(troops.kind) >= troops.num);

    /// <summary>Gold buys only what the player's own forge could make.</summary>
    bool CanBuy(Item item, IBuyer buyer)
    {
        if (TakesNoGoldForArms || !buyer.PaysGoldForArms) return false;
        if (TableItemInfo.Instance.Get(item.kind) is not { } arms || !arms.IsForgeItem()) return false;
        if (arms.itemUseType != (int)eITEM_USE_TYPE.FORGE_CANNON) return true;
        var forge = buyer.Building(KIND_BUILD_BOOMHOUSE);
        return (arms.skillkind == 0 || buyer.Research(arms.skillkind) > 0) && (forge == 0 || forge >= arms.ForgeLevel);
    }

    /// <summary>Missing arms cost what making them would, and no stock is taken for them.</summary>
    static long GoldForArms(Item item, IBuyer buyer)
    {
        var missing = item.num - buyer.Items(item.kind);
        if (missing <= 0) return 0;
        var price = OfArms(TableItemInfo.Instance.Get(item.kind)!, missing, buyer);
        return GoldPrice.Of(price.Bread, price.Wood, 0, price.Silver, price.Seconds);
    }

    // ---- what the prices of all orders share

    const double Rate = 0.0001;   // tables count in ten-thousandths

    /// <summary>Buffs make goods and time cheaper; then both are whole numbers, rounded up.</summary>
    static OrderPrice Buffed(IBuyer buyer, eBUFF_STAT_KIND goods, eBUFF_STAT_KIND time, RequireToProduce cost)
    {
        long Whole(eBUFF_STAT_KIND stat, double amount) => Revise.Whole(buyer.Buffed(stat, amount));
        var (bread, wood, iron, silver) = (Whole(goods, cost.bread), Whole(goods, cost.wood), Whole(goods, cost.iron), Whole(goods,
            cost.silver));
        return new(bread, wood, iron, silver, Whole(time, cost.timeSec));
    }

    /// <summary>An event of the server makes it faster.</summary>
    OrderPrice Hurried(long discount) => this with { Seconds = Math.Max(0, Seconds - Seconds * discount / 10000) };

    /// <summary>Leaves out what a table names without a kind or a count.</summary>
    static Item[] Parts(params IEnumerable<(int Kind, long Count)> parts) =>
        [.. parts.Where(part => part is { Kind: > 0, Count: > 0 }).Select(part => new Item(part.Kind, part.Count))];
}
