using static GaleHarbour.GameDefine.eEVENTCONDITION_TYPE;

namespace GaleHarbour;

// What players read of a quest: what to do, to what, and how far it is.
public abstract partial class TableQuest
{
    eEVENTCONDITION_TYPE What => (eEVENTCONDITION_TYPE)ConditionKind;

    public string GetDesc()
    {
        var text = Text(Row.Contents);
        return What switch
        {
            POSSESE_RESOURCE => string.Format(text, PublicUIMethod.GetLevelString(Row.TargetValue)),
            SELL_EQUIPMENT or EQUIP_FULLSET or GUILD_RALLY_KILL_ADMC_OVER or (>= CRAFT_EQUIP_HEAD and <= CRAFT_EQUIP_ACCESSORY) =>
                string.Format(text, ConditionValue),
            CRAFT_PIRATECODEX or CRAFT_RECOVERYTOOL or CRAFT_LICENSE => string.Format(text, Row.TargetValue),
            (>= CRAFT_EQUIP_HEAD_OVER and <= CRAFT_EQUIP_ACCESSORY_OVER) or (>= CRAFT_EQUIP_01LV and <= CRAFT_EQUIP_30LV) =>
                string.Format(text, ConditionValue, Row.TargetValue),
            _ => text,
        };
    }

    /// <summary>The highlighted name of what counts; empty when anything does, or when the description has said it.</summary>
    public string GetValueText() => ConditionValue != 0 && ValueText() is { Length: > 0 } text
        && !GetDesc().Contains(text.Trim('[', ']'), StringComparison.OrdinalIgnoreCase) ? $"[A8650F]{text}[-]" : "";

    string ValueText()
    {
        static string InBrackets(string? key) => key == null ? "" : $"[{Text(key)}]";
        static string OrBetter(string? key) => key == null ? "" : string.Format(Text("CONDITION_ANDOVER_FORMAT"), Text(key));
        var value = ConditionValue;
        string? Ship() => TableShipInfo.Instance.Get(value, 1)?.strName;
        string? Troops() => TableBarrackInfo.Instance.Get(value)?.Name;
        string? Item() => TableItemInfo.Instance.Get(value)?.itemName;
        return What switch
        {
            BUILD_SHIP or REPAIR_SHIP or UPGRADE_SHIP or BUILD_SHIP_START or START_UPGRADE_SHIP or HAVE_SHIP => InBrackets(Ship()),
            RECRUIT_UNIT or HAVE_ARMY => InBrackets(Troops()),
            UPGRADE_BUILDING or CREATE_BUILDING or RESOURCEBUILD_NUM =>
                InBrackets(TableBuildingInfo.Instance.Get(value, 1, 0)?.buildingName),
            eEVENTCONDITION_TYPE.USE_ITEM or PRODUCT_MUNTION or PRODUCT_WEAPON or PRODUCT_CANNON or HAVE_MUNITION or HAVE_WEAPON
                or HAVE_CANNON => InBrackets(Item()),
            RECRUIT_UNIT_OVER or RECRUIT_UNIT_OVER_START => OrBetter(Troops()),
            BUILD_SHIP_OVER => OrBetter(Ship()),
            PRODUCT_WEAPON_OVER or PRODUCT_CANNON_OVER or PRODUCT_WEAPON_OVER_START or PRODUCT_CANNON_OVER_START => OrBetter(Item()),
            UPGRADE_RESEARCH when TableRoyalSocietyUIInfo.Instance.Get(value) is { } research =>
                $"[{research.GetGroupName()} : {Text(research._name)}]",
            RESEARCH_PROGRESS => $"[{TableRoyalSocietyInfo.Instance.GetGroupName(value)}]",
            PRODUCTION_RESOURCE => $"[{((eRESOURCE_TYPE)value).GetResourceTypeName2()}]",
            KILL_MONSTER => Monster(value),
            KILL_TRADINGSHIP => Monster(value + QuestHelpers.Merchants),
            _ => "",
        };
    }

    string Monster(int kind)
    {
        if (TableMonsterInfo.Instance.Get(kind) is not { } monster) return "";
        var name = Text(monster.MonsterName);
        if (ConditionValue < 0) return $"[{name}]";
        var level = PublicMethod.IsGoldLevel(ConditionValue)
            ? string.Format(Text("UI_BUILDING_INFO_SLEVEL_04"), PublicUIMethod.GetSLevelString(ConditionValue))
            : string.Format(Text("UI_COMMON_LEVEL_FORMAT"), ConditionValue);
        return $"[{level} {name}]";
    }

    /// <summary>How far it is; empty for what is done at once.</summary>
    public string GetTargetText() => What switch
    {
        UPGRADE_BUILDING => PublicUIMethod.GetBuildingLevelString(Row.TargetValue),
        POSSESE_RESOURCE when Text(Row.Contents).Contains("{0}") => "",   // the text has named the level that is asked for
        STORYMODE_JOIN => "",
        RESEARCH_PROGRESS => $"{CurrentValue() / 100.0}/{Row.TargetValue / 100.0}%",
        NPC_ATTACK_WIN_OVER => string.Format(Text("CONDITION_ANDOVER_FORMAT"), PublicUIMethod.GetBuildingLevelString(ConditionValue)),
        BATTLEPOWER => Counter,
        >= CRAFT_EQUIP_01LV and <= CRAFT_EQUIP_30LV => "",
        _ => Row.TargetValue < 2 ? "" : Counter,
    };

    string Counter => $"{CurrentValue():N0} / {Row.TargetValue:N0}";
}
