namespace GaleHarbour;

// Sets of equipment, torpedoes, and how the elements stand to each other.
public static partial class PublicMethod
{
    const int FullSet = 6, LeastTier = 3;

    /// <summary>The tier whose buffs the worn set gives; only high tiers give any.</summary>
    public static bool CheckValidSetBuffTier(out int setKind, out int tier) =>
        Inventory.Instance.GetEquipSetInfo(out tier, out setKind) && GivesBuffs(setKind, ref tier);
    public static bool CheckValidSetBuffTier_Preset(byte PresetNum, out int setKind, out int tier) =>
        Inventory.Instance.GetEquipSetInfo_Preset(PresetNum, out tier, out setKind) && GivesBuffs(setKind, ref tier);

    static bool GivesBuffs(int setKind, ref int tier)
    {
        var tiers = TableCraftEquipmentSetInfo.Instance.Get(setKind)?.buffsPerTier ?? [];
        for (; tier >= 1; tier--)
            if (tier < tiers.Length && tiers[tier] is { Count: > 0 } buffs
                && buffs.TrueForAll(id => TableBuffElemInfo.Instance.Get(id) != null)) return tier >= LeastTier;
        return false;
    }

    /// <summary>The set that most pieces of a preset belong to; between two the higher one.</summary>
    public static bool CheckBestSetBuff_Preset(byte PresetNum, out int setKind)
    {
        setKind = 0;
        if (Inventory.Instance.GetEquipPresetList(PresetNum) is not { Count: > 0 } ids) return false;
        if (ids.Count >= FullSet && CheckValidSetBuffTier_Preset(PresetNum, out setKind, out _)) return true;
        setKind = Pieces(ids).GroupBy(SetOf).Where(set => set.Key != 0).OrderByDescending(set => set.Count())
            .ThenByDescending(set => TableCraftEquipmentSetInfo.Instance.Get(set.Key)?.level ?? 0)
            .ThenByDescending(set => set.Key).FirstOrDefault()?.Key ?? 0;
        return setKind != 0;
    }

    /// <summary>Whether a piece is better than the one of its set that the current preset holds in its place.</summary>
    public static bool IsEquipChangeRecommend(EQUIPMENT_INFO? EquipInfo, out EQUIPMENT_INFO? sourEquipInfo)
    {
        sourEquipInfo = null;
        if (EquipInfo == null || SetOf(EquipInfo) is not (> 0 and var set)
            || Inventory.Instance.GetEquipPresetList(User.Instance.Presets.m_CurEquipPresetNum) is not { } ids) return false;
        var worn = Pieces(ids).FirstOrDefault(piece => SetOf(piece) == set && piece._type == EquipInfo._type);
        if (worn == null || worn._grade >= EquipInfo._grade) return false;
        sourEquipInfo = worn;
        return true;
    }

    static IEnumerable<EQUIPMENT_INFO> Pieces(List<long> ids) => ids.Select(Inventory.Instance.GetEquipment).OfType<EQUIPMENT_INFO>();

    /// <summary>The set of a piece; the server does not send it.</summary>
    internal static int SetOf(EQUIPMENT_INFO piece) =>
        piece._setKind != 0 ? piece._setKind
        : piece._setKind = (short)(TableCraftEquipmentRecipeInfo.Instance.Get(piece._kind)?._setKind ?? 0);

    /// <summary>May advise another equipment for what the player is about to do, or the special store.</summary>
    public static void CheckRecommandPreset(GameDefine.ePRESET_ADVICE_TYPE type, bool isSpecialStoreCheck, bool OnlySpecialStoreCheck)
    {
        const int Castle = GameDefine.KIND_BUILD_CASTLE;
        var level = Territory.Instance.GetBuildLevelFromKind(Castle);
        // At sea the building that was looked at last is still the chosen one
        if (isSpecialStoreCheck && GameMain.IsTerritoryStage
            && TerritoryBuildingController.CurBuildingController?.BuildingData is { kind: Castle } castle
            && User.Instance.SpecialStoreInfo.First?.LimitCastleLevel == level
            && Territory.Instance.Works.CheckAreadyRegistWork(castle.idx)
            && TerritoryController.Instance?.IsEnableUpgrade(Castle, castle.posIndex) == true)
            User.Instance.PackageShop.Go(new(Shelf.Special));
        else if (!OnlySpecialStoreCheck) UIFormManager.Instance.GetUIForm<EquipmentSlotRecommendDlg>()?.CheckIsNeedToOpen(type);
    }

    public static int GetTorpedoItemKind(int torpedoKind) =>
        TorpedoItems.LastOrDefault(kind => TableItemInfo.Instance.Get(kind)?.itemUseType == torpedoKind);
    public static bool IsShieldItem(int itemKind) =>
        TableItemInfo.Instance.Get(itemKind)?.buffElems.Exists(elem => elem.buffProperty.Contains((int)eBUFF_STAT_KIND.ITEM_PROTECT))
            ?? false;
    public static int GetAllTorpedoCount() => TorpedoItems.Sum(Inventory.Instance.GetItemNum);
    static IEnumerable<int> TorpedoItems =>
        Enumerable.Range(TableConstData.Instance.CONST_TORPEDO_START_ITEM_KIND,
            TableConstData.Instance.CONST_TORPEDO_END_ITEM_KIND - TableConstData.Instance.CONST_TORPEDO_START_ITEM_KIND + 1);

    /// <summary>The torpedo workshop shows by a few, some or many how many lie ready.</summary>
    /// <param name="isSummon">One more has just been made.</param>
    public static void CheckTorpedoEffect(bool isSummon)
    {
        if (TerritoryController.Instance?.GetBuildingController_ByKind(GameDefine.KIND_BUILD_TORPEDO)?.Model?.Find("Stock")
            ?.Get<StateAnim>() is not { } stock) return;
        var (count, table) = (GetAllTorpedoCount() + (isSummon ? 1 : 0), TableConstData.Instance);
        stock.Play($"idle{(count >= table.CONST_TORPEDO_NUMBER_DISPLAY3 ? 3 : count < table.CONST_TORPEDO_NUMBER_DISPLAY2 ? 1 : 2):00}");
    }

    /// <summary>Fire beats wind, wind beats water, water beats fire; holy and dark beat each other.</summary>
    public static GameDefine.eATTRIBUTE_RELATION CalculationAttribute(GameDefine.eSHIPMATE_ATTRIBUTE fireShipAttribute,
        GameDefine.eSHIPMATE_ATTRIBUTE hitShipAttribute) =>
        BattleRules.CalculationAttribute(fireShipAttribute, hitShipAttribute);
}
