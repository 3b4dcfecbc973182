using static GaleHarbour.eBUFF_STAT_KIND;

namespace GaleHarbour.Server;

/// <summary>Research, the forges of weapons and cannons, torpedoes, and what buildings make of stocks and items.</summary>
public sealed partial class Session
{
    const int MostArms = 1_000_000;

    int Learned(int research) => Me.Research.GetValueOrDefault(research);

    int Study(Order order)
    {
        var table = TableRoyalSocietyInfo.Instance;
        var level = Learned(order.Kind);
        if (At(order.Plate) is not { Kind: KIND_BUILD_ROYALSOCIETY } society || order.Count != level + 1 || table.GetAny(order.Kind, level) is not { } row || table.GetAny(order.Kind, level + 1) == null) return Refusal.Unknown;
        if (Me.Works.Exists(work => work.Target == society.Id)) return Refusal.Researching;
        if (!Follows(row) || !row._reqBuildings.TrueForAll(need => Me.Buildings.Exists(building => building.Kind == need._buildingKind && building.Level >= need._buildingLevel))) return Refusal.NotYet;
        (int, long)[] items = [.. row._reqItems.Select(need => (need._kind, (long)need._count))];
        if (!Holds(items)) return Refusal.Item;
        var need = row._reqBuildings.Find(building => building._buildingKind == KIND_BUILD_ROYALSOCIETY)._buildingLevel;
        var (price, seconds) = Buffed(Need(row._reqBread, row._reqWood, row._reqSilver, row._reqTime), RESOURCE_RESEARCH + need, TIME_RESEARCH + need);
        seconds = ResearchTime(row._category, seconds);
        if (Pay(price, seconds, order.AtOnce) is not 0 and var refused) return refused;
        Take(order, items);
        Begin(order, society.Id, seconds);
        return Refusal.None;
    }

    /// <summary>Whether the researches before it are learned; "a or b and c" means "(a or b) and c".</summary>
    bool Follows(NrRoaySocietyDataInfo row)
    {
        bool Has(ReqParent need) => Learned(need._kind) >= need._level;
        var learned = row._reqReserches.Count == 0 || Has(row._reqReserches[0]);
        for (var i = 1; i < row._reqReserches.Count; i++)
        {
            var next = Has(row._reqReserches[i]);
            learned = row._operations.ElementAtOrDefault(i - 1) == INode.Operation.OR ? learned || next : learned && next;
        }
        return learned;
    }

    void EndStudy(Work work)
    {
        Me.Research[work.Kind] = work.Count;
        Done(work, work.Count);
        Count(eEVENTCONDITION_TYPE.UPGRADE_RESEARCH, work.Kind, 1);
    }

    int Forge(Order order, int kind)
    {
        if (At(order.Plate) is not { } forge || forge.Kind != kind || forge.Status != BuildStatus.Normal || order.Count is < 1 or > MostArms) return Refusal.Unknown;
        if (TableItemInfo.Instance.Get(order.Kind) is not { itemType: (int)eITEM_TYPE.ITEM_TYPE_MUNITION } arms) return Refusal.Unknown;
        if ((eITEM_USE_TYPE)arms.itemUseType is eITEM_USE_TYPE.FORGE_CANNON or eITEM_USE_TYPE.FORGE_GUNPOWDER != (kind == KIND_BUILD_BOOMHOUSE)) return Refusal.Unknown;
        if (Me.Results.Exists(work => work.Type == order.Type)) return Refusal.Later;
        if (Me.Works.Exists(work => work.Target == forge.Id)) return Refusal.Working;
        if (Row(forge)?.value[0] < arms.itemvalue7) return Refusal.Condition;
        if (arms.skillkind > 0 && Learned(arms.skillkind) < arms.skilllevel) return Refusal.NoResearch;
        var (price, seconds) = Buffed(Need(arms.itemvalue1, arms.itemvalue2, arms.itemvalue4, arms.itemvalue5, order.Count),
            kind == KIND_BUILD_FORGE ? RESOURCE_PRODUCE_WEAPON : RESOURCE_PRODUCE_CANNON, kind == KIND_BUILD_FORGE ? TIME_PRODUCE_WEAPON : TIME_PRODUCE_CANNON);
        if (Pay(price, seconds, order.AtOnce) is not 0 and var refused) return refused;
        Begin(order, forge.Id, seconds);
        return Refusal.None;
    }

    /// <summary>The client adds what it was told when the work ended, so no total goes out.</summary>
    void CollectArms(Work work)
    {
        Me.Items[work.Kind] = Me.Items.GetValueOrDefault(work.Kind) + work.Count;
        Send(b => Fb.GS_WORK_REWARD_STANDBY_COMPLETE_NFY.CreateGS_WORK_REWARD_STANDBY_COMPLETE_NFY(b, work.Id, work.Target, (sbyte)work.Type, work.Kind, work.Count));
        Count(work.Type == eCOMMAND_TYPE.FORGE_TYPE ? eEVENTCONDITION_TYPE.PRODUCT_WEAPON : eEVENTCONDITION_TYPE.PRODUCT_CANNON, work.Kind, work.Count);
    }

    /// <summary>The castle, the shipyard and the depot make items of stocks; the building's own level opens them.</summary>
    int Craft(Order order)
    {
        if (At(order.Plate) is not { } building || building.Kind != order.Kind || TableCraftItemInfo.Instance.Get(order.Kind, (short)order.Level) is not { } row) return Refusal.Unknown;
        if (building.Level < row.level) return Refusal.Condition;
        var times = Math.Clamp(order.Count, 1, MostArms);
        var price = PriceOf(row.reqAssetType, row.reqAssetValue) + PriceOf(row.reqAssetType1, row.reqAssetValue1) + PriceOf(row.reqAssetType2, row.reqAssetValue2);
        return Make(order, building, row.itemKind, row.itemAmount * times, price * times, row.reqTimeSec * times, []);
    }

    /// <summary>The embassy makes items of other items.</summary>
    int CraftOfItems(Order order)
    {
        if (At(order.Plate) is not { } building || building.Kind != order.Kind || TableCraftItem2Info.Instance.Get(order.Kind, (short)order.Level) is not { rewardItems: [var made, ..] } row) return Refusal.Unknown;
        return building.Level < row.level ? Refusal.Condition
            : Make(order, building, made.kind, (int)made.num, default, row.reqTimeSec, [.. row.needItems.Select(item => (item.kind, item.num))], row.cancelItems);
    }

    int MakeTorpedo(Order order)
    {
        if (At(order.Plate) is not { Kind: KIND_BUILD_TORPEDO } building || TableTorpedoInfo.Instance.Get(order.Count) is not { } row) return Refusal.Unknown;
        return building.Level < row.Torpedo_Unlock_BuildingLevel ? Refusal.Condition
            : Make(order, building, row.Kind, 1, new(row.TorpedoBread, row.TorpedoWood, row.TorpedoSilver), row.TorpedoTime, [(row.TorpedoItemKind, row.TorpedoItemCount)]);
    }

    /// <param name="back">Items that the player gets back who calls it off.</param>
    int Make(Order order, Building building, int kind, int count, Price price, long seconds, (int, long)[] items, List<Item>? back = null)
    {
        if (Me.Results.Exists(work => work.Target == building.Id)) return Refusal.Later;
        if (Me.Works.Exists(work => work.Target == building.Id)) return Refusal.Working;
        if (!Holds(items)) return Refusal.Item;
        if (Pay(price, seconds, order.AtOnce, crafting: true) is not 0 and var refused) return refused;
        Take(order, items);
        var work = Begin(order, building.Id, seconds, price);
        (work.Kind, work.Count, work.Level) = (kind, count, order.Level);
        foreach (var item in back ?? []) work.Used[item.kind] = item.num;
        return Refusal.None;
    }

    void CollectCraft(Work work)
    {
        var kind = work.Type == eCOMMAND_TYPE.SUMMON_TORPEDO ? TableItemInfo.Instance.GetAll().Values.First(item => item.itemType == (int)eITEM_TYPE.ITEM_TYPE_TORPEDO && item.itemUseType == work.Kind).itemKind : work.Kind;
        Gain(kind, work.Count);
        Send(b => Fb.GS_WORK_REWARD_STANDBY_COMPLETE_NFY.CreateGS_WORK_REWARD_STANDBY_COMPLETE_NFY(b, work.Id, work.Target, (sbyte)work.Type, work.Kind, work.Count));
    }

    void GS_TORPEDO_RELEASE_REQ(Fb.GS_TORPEDO_RELEASE_REQ request)
    {
        var (kind, count) = (request.TorpedoKind, request.TorpedoCountSub);
        var result = Judge(GiveUp(kind, count, eITEM_TYPE.ITEM_TYPE_TORPEDO));
        Send(b => Fb.GS_TORPEDO_RELEASE_ACK.CreateGS_TORPEDO_RELEASE_ACK(b, result, Me.Uid, kind, (int)Me.Items.GetValueOrDefault(kind), count));
    }

    void GS_FORGE_DELETE_REQ(Fb.GS_FORGE_DELETE_REQ request)
    {
        var (kind, count) = (request.ItemKind, request.ItemCountSub);
        var result = Judge(GiveUp(kind, count, eITEM_TYPE.ITEM_TYPE_MUNITION));
        Send(b => Fb.GS_FORGE_DELETE_ACK.CreateGS_FORGE_DELETE_ACK(b, result, Me.Uid, kind, (int)Me.Items.GetValueOrDefault(kind), count));
    }

    int GiveUp(int kind, int count, eITEM_TYPE type)
    {
        if (count < 1 || !Holds([(kind, count)]) || TableItemInfo.Instance.Get(kind)?.itemType != (int)type) return Refusal.Unknown;
        Me.Items[kind] -= count;
        return Refusal.None;
    }
}
