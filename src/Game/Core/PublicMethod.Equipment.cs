namespace GaleHarbour;

// Sets of equipment, torpedoes, and how the elements stand to each other.
public static partial class PublicMethod
{
    public static bool CheckValidSetBuffTier(out int setKind, out int tier)
    {
        (setKind, tier) = (0, 0);
        return Pending.Value<bool>();
    }

    public static bool CheckValidSetBuffTier_Preset(byte PresetNum, out int setKind, out int tier)
    {
        (setKind, tier) = (0, 0);
        return Pending.Value<bool>();
    }

    public static bool CheckBestSetBuff_Preset(byte PresetNum, out int setKind)
    {
        setKind = 0;
        return Pending.Value<bool>();
    }

    public static bool IsEquipChangeRecommend(EQUIPMENT_INFO EquipInfo, out EQUIPMENT_INFO? sourEquipInfo)
    {
        sourEquipInfo = null;
        return Pending.Value<bool>();
    }

    /// <summary>May advise another equipment for what the player is about to do, or the special store.</summary>
    public static void CheckRecommandPreset(GameDefine.ePRESET_ADVICE_TYPE type, bool isSpecialStoreCheck, bool OnlySpecialStoreCheck) => Pending.Do();

    public static int GetTorpedoItemKind(int torpedoKind) => Pending.Value<int>();
    public static bool IsShieldItem(int itemKind) =>
        TableItemInfo.Instance.Get(itemKind)?.buffElems.Exists(elem => elem.buffProperty.Contains((int)eBUFF_STAT_KIND.ITEM_PROTECT)) ?? false;
    public static int GetAllTorpedoCount() => Pending.Value<int>();
    public static void CheckTorpedoEffect(bool isSummon) => Pending.Do();

    /// <summary>Fire beats wind, wind beats water, water beats fire; holy and dark beat each other.</summary>
    public static GameDefine.eATTRIBUTE_RELATION CalculationAttribute(GameDefine.eSHIPMATE_ATTRIBUTE fireShipAttribute, GameDefine.eSHIPMATE_ATTRIBUTE hitShipAttribute) =>
        (fireShipAttribute, hitShipAttribute) switch
        {
            (GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE, GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WIND)
                or (GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WIND, GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER)
                or (GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER, GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE)
                or (GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_HOLY, GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_DARK)
                or (GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_DARK, GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_HOLY) => GameDefine.eATTRIBUTE_RELATION.RELATION_WIN,
            (GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WIND, GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE)
                or (GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER, GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WIND)
                or (GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE, GameDefine.eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER) => GameDefine.eATTRIBUTE_RELATION.RELATION_LOSE,
            _ => GameDefine.eATTRIBUTE_RELATION.RELATION_DRAW,
        };
}
