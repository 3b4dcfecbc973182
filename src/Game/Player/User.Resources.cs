using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// Whether the player can pay, what gold would cover the rest, and what lies in the bag for it.
public sealed partial class User
{
    static readonly (eRESOURCE_TYPE Type, eEXCHANGE_GOLD_TO Exchange)[] _stocks =
        [(eRESOURCE_TYPE.eBREAD, eEXCHANGE_GOLD_TO.EXCHANGE_BREAD), (eRESOURCE_TYPE.eWOOD, eEXCHANGE_GOLD_TO.EXCHANGE_WOOD),
            (eRESOURCE_TYPE.eSILVERMINE, eEXCHANGE_GOLD_TO.EXCHANGE_SILVER)];

    /// <summary>What the player holds of a resource; nobody holds iron.</summary>
    public long GetResource(eRESOURCE_TYPE type) =>
        type switch { eRESOURCE_TYPE.eBREAD => Bread, eRESOURCE_TYPE.eWOOD => Wood, eRESOURCE_TYPE.eSILVERMINE => Silver,
            eRESOURCE_TYPE.eGOLDMINE => Gold, _ => 0 };

    public bool IsEnoughResource(eRESOURCE_TYPE type, long required) =>
        type is >= eRESOURCE_TYPE.eBREAD and <= eRESOURCE_TYPE.eGOLDMINE
            && GetResource(type) >= (type == eRESOURCE_TYPE.eIRONMINE ? Math.Max(0, required) : required);

    public bool IsEnoughBread(long required) => Bread >= required;
    public bool IsEnoughWood(long required) => Wood >= required;
    public bool IsEnoughSilver(long required) => Silver >= required;
    public bool IsEnoughGold(long required) => Gold >= required;

    // ---- gold

    public long CalcNeedGoldFromMyAsset(eEXCHANGE_GOLD_TO exchangeType, double amount)
    {
        var lacks = amount - GetResource(Array.Find(_stocks, stock => stock.Exchange == exchangeType).Type);   // seconds lie in no store
        return lacks <= 0 ? 0 : PublicMethod.REVISE_REQUIRED(PublicMethod.exchange_resource_to_gold(exchangeType, lacks));
    }

    public long CalcNeedGoldFromMyAssets(long bread, long wood, long iron, long silver, long timesec) =>
        PublicMethod.exchange_resource_to_gold(Math.Max(0, bread - Bread), Math.Max(0, wood - Wood), Math.Max(0, iron),
            Math.Max(0, silver - Silver), Math.Max(0, timesec));

    public long CalcNeedGoldFromMyAssets(GameLogic.Resources.ASSET reqAsset, long timesec) =>
        PublicMethod.exchange_resource_to_gold((reqAsset - assets.Get()).OverZero(), Math.Max(0, timesec));

    public long CalcNeedCraftItemGoldFromMyAssets(GameLogic.Resources.ASSET reqAsset, long timesec) =>
        PublicMethod.exchange_craftitem_to_gold((reqAsset - assets.Get()).OverZero(), Math.Max(0, timesec));

    public long CalcNeedGoldFromMyAssetsWithoutMyAsset(GameLogic.Resources.ASSET reqAsset, long timesec) =>
        PublicMethod.exchange_resource_to_gold(reqAsset, Math.Max(0, timesec));

    // ---- sack and warehouse

    public long GetConsumeSackPoint(eSACK_TARGET_TYPE sackType, int level, int targetLevel) => Plunder.Cost(sackType, level, targetLevel);

    public int GetWareHouseMaxAmount()
    {
        var level = Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_WAREHOUSE);
        return level < 1 ? 0
            : (int)BuffAssistant.GetTotalOnUser_U(TableBuildingInfo.Instance.Get(KIND_BUILD_WAREHOUSE, level, 0)?.Room ?? 0,
                eBUFF_STAT_KIND.AMOUNT_WAREHOUSE_CAPACITY);
    }

    public int GetWareHouseCurAmount() =>
        (int)Trade.ListWareHouseTradeItem.Sum(good => TableTradeItemInfo.Instance.Get(good.TradeItemKind) is { } row
            ? Math.Max(0, good.TradeItemCount * (double)row.Volume) : 0);

    // ---- resource items

    /// <summary>The packs of bread, wood or silver in the bag, smallest kinds first.</summary>
    static IEnumerable<(Item Held, NrItemDataInfo Row)> ResourcePacks(eRESOURCE_TYPE type) => Inventory.Instance.GetAllItem()
        .Select(item => (item, row: TableItemInfo.Instance.Get(item.kind)!))
        .Where(pack => pack.row is { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE, itemUseType: (int)eITEM_USE_TYPE.RESOURCE_VALUE,
            Amount: > 0 } && pack.row.Resource == type && pack.item.num > 0)
        .OrderBy(pack => pack.item.kind);

    /// <summary>Whether packs in the bag cover what is missing, and the depot has room for it.</summary>
    public bool CheckMultiUseResourceItemsAuto(long bread, long wood, long silver)
    {
        var port = Territory.Instance;
        var (lacks, fits) = (false, false);
        foreach (var (type, need, room) in ((eRESOURCE_TYPE, long, long)[])
            [(eRESOURCE_TYPE.eBREAD, bread, port.MaxBread()), (eRESOURCE_TYPE.eWOOD, wood, port.MaxWood()),
                (eRESOURCE_TYPE.eSILVERMINE, silver, port.MaxSilver())])
        {
            var (held, packs) = (GetResource(type), ResourcePacks(type).ToList());
            if (need > room || need - held > packs.Sum(pack => pack.Held.num * pack.Row.Amount)) return false;
            lacks |= held < need;
            fits |= packs.Count > 0 && held + packs[0].Row.Amount <= room;
        }
        return lacks && fits;
    }

    /// <summary>Adds the items, and how many of each, that cover what is missing.</summary>
    public void CalculateNeedAsset(List<ITEM_INFO> items, long bread, long wood, long silver)
    {
        foreach (var (type, missing) in ((eRESOURCE_TYPE, long)[])[(eRESOURCE_TYPE.eBREAD, bread), (eRESOURCE_TYPE.eWOOD, wood),
            (eRESOURCE_TYPE.eSILVERMINE, silver)])
        {
            var left = missing;
            foreach (var (held, row) in ResourcePacks(type))
            {
                if (left <= 0) break;
                var count = (int)Math.Min(held.num, (left + row.Amount - 1) / row.Amount);
                items.Add(new() { ItemKind = held.kind, ItemNum = count });
                left -= count * (long)row.Amount;
            }
        }
    }

    public void SendResourceItemMultiUse(List<ITEM_INFO> items, long needBread, long needWood, long needSilver, bool isImmediate)
    {
        if (!CheckMultiUseResourceItemsAuto(needBread, needWood, needSilver))
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("NOTICE_RESOURCE_ITEM_AUTO_USE_ERROR"));
            return;
        }
        SendBytes(b => b.GS_RESOURCE_ITEM_MULTI_USE_REQ(items.Select(item =>
            b.NEED_ITEM(item.ItemKind, item.ItemNum, Inventory.Instance.GetItemNum(item.ItemKind))),
            b.ASSET(Bread: needBread, Wood: needWood, Silver: needSilver), b.ASSET(Bread: Bread, Wood: Wood, Silver: Silver), isImmediate
            ? (sbyte)1 : default));
    }
}
