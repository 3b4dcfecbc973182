using static GaleHarbour.eBUFF_STAT_KIND;
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// What buildings make besides their own work, and the lord's equipment.
public sealed partial record OrderPrice
{
    public static OrderPrice OfCraft(NrCraftItemInfo row, int times = 1)
    {
        var (bread, wood, iron, silver) = (0L, 0L, 0L, 0L);
        Add(row.reqAssetType, row.reqAssetValue);
        Add(row.reqAssetType1, row.reqAssetValue1);
        Add(row.reqAssetType2, row.reqAssetValue2);
        return new(bread * times, wood * times, iron * times, silver * times, row.reqTimeSec * times) { IsCraft = true };

        void Add(short good, long count)
        {
            if (good == (int)eRESOURCE_TYPE.eBREAD) bread += count;
            if (good == (int)eRESOURCE_TYPE.eWOOD) wood += count;
            if (good == (int)eRESOURCE_TYPE.eIRONMINE) iron += count;
            if (good == (int)eRESOURCE_TYPE.eSILVERMINE) silver += count;
        }
    }

    /// <summary>Items made of other items.</summary>
    public static OrderPrice OfSummons(NrCraftItem2Info row) =>
        new(0, 0, 0, 0, row.reqTimeSec) { IsCraft = true, Items = Parts(row.needItems.Select(item => (item.kind, item.num))) };

    /// <summary>Nobody keeps a stock of iron, so it takes none, whatever the table says.</summary>
    public static OrderPrice OfTorpedo(NrTorpedoDataInfo row) =>
        new(row.TorpedoBread, row.TorpedoWood, 0, row.TorpedoSilver, row.TorpedoTime)
        {
            IsCraft = true, Items = Parts((row.TorpedoItemKind, row.TorpedoItemCount)),
        };

    public static OrderPrice OfHourglass(NrBlacksmithInfo row) => new(0, 0, 0, row.reqSilver, row.reqTimeSec);

    /// <summary>
    /// None when the tables name no cost. The tier that the recipe begins with says what the work costs, whatever the materials; a better
    /// workshop is cheaper and faster.
    /// </summary>
    public static OrderPrice? OfEquipment(NrCraftEquipmentRecipeInfo recipe, NrBuildingDataInfo workshop, IBuyer buyer)
    {
        if (TableItemInfo.Instance.Get(recipe._ceKind) is not { } piece
            || TableCraftEquipmentSetInfo.Instance.Get(recipe._setKind) is not { } set
            || TableWorkshopInfo.Instance.Get(recipe.setType, set.level) is not { } costs) return null;
        var rules = TableConstData.Instance;
        var isBest = set.setType == (short)eEQUIPMENT_SET_TYPE.MASTER && set.level == rules.CONST_10_TIER_EQUIP_LEVEL;
        var tier = isBest ? rules.CONST_10_TIER_EQUIP_MATERIAL_MIN_GRADE : recipe.GetMinTier(0);
        if (tier < 1 || costs._requireSilver.Count < tier || costs._requireSecond.Count < tier) return null;
        var silver = costs._requireSilver[tier - 1] * (1 - workshop.WorkshopSaving * Rate);
        var seconds = costs._requireSecond[tier - 1] * (1 - workshop.WorkshopHaste * Rate);
        if (set.setType == (short)eEQUIPMENT_SET_TYPE.MASTER)
            (silver, seconds) = (buyer.Buffed(RESOURCE_MASTER_CRAFT + piece.EquipmentPlace, silver),
                buyer.Buffed(TIME_MASTER_CRAFT + piece.EquipmentPlace, seconds));
        return Buffed(buyer, RESOURCE_CRAFT + piece.EquipmentPlace, TIME_CRAFT + piece.EquipmentPlace, new(0, 0, 0, silver, seconds));
    }
}
