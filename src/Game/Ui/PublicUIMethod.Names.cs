namespace GaleHarbour;

// Levels, names and labels.
public static partial class PublicUIMethod
{
    const int GoldLevelOffset = 30;
    const short MasterSet = (short)eEQUIPMENT_SET_TYPE.MASTER;

    /// <summary>Gold levels count anew from 1.</summary>
    public static int GetConvertSLevel(int curLevel) => PublicMethod.IsGoldLevel(curLevel) ? curLevel - GoldLevelOffset : curLevel;
    public static string GetSLevelString(int curLevel) => GetConvertSLevel(curLevel).ToString();
    /// <summary>For a badge that has room for the number alone.</summary>
    public static string GetBadgeLevelString(int level) => (PublicMethod.IsGoldLevel(level) ? "S" : "") + GetSLevelString(level);
    /// <summary>The sign before a level.</summary>
    public static string GetLevelCommonString(int level) =>
        Text(PublicMethod.IsGoldLevel(level) ? "UI_BUILDING_INFO_SLEVEL_03" : "UI_COMMON_LEVEL");
    public static string GetLevelString(int level) => Text("UI_COMMON_LEVEL") + level;
    public static string GetBuildingLevelString(int level) => GetLevelCommonString(level) + GetConvertSLevel(level);
    /// <summary>What keeps a house from making something, in a word or two; empty when nothing does.</summary>
    /// <param name="opensAt">The house's level that first makes it.</param>
    public static string GetLockString(bool isReached, int opensAt, bool isResearched) =>
        !isReached ? GetBuildingLevelString(opensAt) : isResearched ? "" : Caption.Translate("Research");
    /// <summary>Where a bare level would be taken for the lord's own.</summary>
    public static string GetCastleLevelString(int level) =>
        string.Format(Text(PublicMethod.IsGoldLevel(level) ? "UI_BUILDING_INFO_SLEVEL_01" : "UI_ACCOUNTSHIFT_CASTLE_LEVEL_FORMAT"),
            GetConvertSLevel(level));
    public static string GetEquipmentLevelString(int level, short setType) =>
        setType != MasterSet ? GetLevelString(level)
        : Text(level < TableConstData.Instance.CONST_10_TIER_EQUIP_LEVEL ? "UI_QUEST_CHALLENGE_MASTER_LABEL" : "UI_LABEL_LEGEND_EQUIPMENT");
    public static string GetLevelBGString(int curLevel, bool bFieldObject) =>
        (bFieldObject ? "Image_EpIcon_Back_0" : "Window_Function_Box_0") + (PublicMethod.IsGoldLevel(curLevel) ? bFieldObject ? 4 : 2 : 1);
    /// <summary>A level and its step in one number, as 1203 for 12-3.</summary>
    public static string MergeMainAndSubLevelString(long value) =>
        value % 100 == 0 ? GetSLevelString((int)(value / 100)) : $"{GetConvertSLevel((int)(value / 100))}-{value % 100}";
    public static string GetLevelAndName(int level, string name) => $"{GetLevelString(level)} {name}";
    public static string GetSLevelAndName(int level, string name) => $"{GetBuildingLevelString(level)} {name}";
    /// <summary>Monsters have gold levels, too.</summary>
    public static string GetLevelAndName(NrMonsterDataInfo monster) => GetSLevelAndName(monster.MonsterLevel, Text(monster.MonsterName));

    /// <summary>The guild's short name in brackets; pirates have none.</summary>
    public static string GuildName(string? guildName) =>
        guildName is null or "" or GameDefine.NOTORIOUS_PIRATE_GUILD ? "" : $"[b][{guildName}][/b]";
    public static string MergeGuildAndLrodName(string? guildName, string lordName) => $"{GuildName(guildName)} {lordName}".TrimStart();
    public static string GetGuildMessage(string? guildMsg, string guildNickname) =>
        string.IsNullOrEmpty(guildMsg) ? string.Format(Text("UI_MAIL_GUILD_DESC_DEFAULT"), guildNickname) : guildMsg;
    public static string GetServerName(int nServerID) => $"{GetServerFirstName(0).Trim()} #{nServerID}";
    /// <summary>Merged servers are called otherwise.</summary>
    public static string GetServerFirstName(int nCombinationCount) =>
        Text(nCombinationCount != 0 ? "UI_WORLDMAP_EMPIRE_COMBINE_1" : "UI_WORLDMAP_EMPIRE");
    /// <summary>The elements of navigators, as their texts and pictures are called.</summary>
    static readonly string[] _elements = ["", "FIRE", "WATER", "WIND", "LIGHT", "DARK"];

    static string ElementKey(eSHIPMATE_ATTRIBUTE element) => _elements.ElementAtOrDefault((int)element) ?? "";
    public static string GetTalismanName(eSHIPMATE_ATTRIBUTE element) => Text($"UI_MATE_TALISMAN_{ElementKey(element)}_TEXT");
    public static string GetTalismanDesc(eSHIPMATE_ATTRIBUTE element) => Text($"UI_MATE_TALISMAN_{ElementKey(element)}_DESC");
    /// <summary>What helps against an element; empty for who has none.</summary>
    public static string GetTalismanRemedy(eSHIPMATE_ATTRIBUTE element) => Enum.GetValues<eSHIPMATE_ATTRIBUTE>()
        .FirstOrDefault(own => BattleRules.CalculationAttribute(own, element) == eATTRIBUTE_RELATION.RELATION_WIN) is not 0 and var best
            ? GetTalismanDesc(best) : "";
    public static string GetTalismanSpriteName(eSHIPMATE_ATTRIBUTE element) => $"talisman_{ElementKey(element).ToLowerInvariant()}";

    public static void ShowMateLevelupPopup(long mateID, long skillKind, int prevSkillLv, int newSkillLv)
    {
        if (User.Instance.Navigators.GetShipMateByUID(mateID) is not { } mate) return;
        EventDirectionQueueManager.Instance.Add(new ShipMateLevelUpDirection(mate, skillKind, newSkillLv > prevSkillLv ? newSkillLv : 0));
    }

    public static string GetShipMateName(int mateKind) => TableShipMateInfo.Instance.Get(mateKind) is { } row ? Text(row.mateNameText) : "";
    public static string GetBuffDescription(uint buffKind) => TableBuffElemInfo.Instance.Get(buffKind) is { } row ? Text(row.buffName) : "";
    public static string MakeBuffString(NrBuffElemInfo? buffElem, int level)
    {
        if (buffElem == null || level <= 0 || TableStatDefineInfo.Instance.Get(buffElem) is not { } stat) return "";
        var amount = stat.GetPrintedValue(TableBuffElemInfo.Instance.MakeQuantity(buffElem, level, true), buffElem.targetType);
        var (value, unit) = buffElem.isAdditive ? (amount * 0.0001, stat.additiveMeasureSuffix)
            : (amount * 0.01, buffElem.isDiscount ? NrStatDefineDataInfo.CONST_MEASURE_PERCENT : stat.multiplyMeasureSuffix);
        return $"{Text(stat.GetBuffName(buffElem.calcType))} {value:#,0.#}{(unit == "" ? "" : Text(unit))}";
    }

    /// <summary>What is said of something; as long as it is closed, also when it opens.</summary>
    public static string WithOpening(string about, int castle) => castle <= Territory.Instance.GetCastleLevel() ? about
        : $"{about}{(about.EndsWith('.') ? ' ' : '\n')}{string.Format(Text("UI_MYCITY_RESOURCE_FIELD_MAX_CONDITION_MESSAGE"), castle)}";

    public static string AddGradeToCraftMaterialName(int itemKind)
    {
        if (TableItemInfo.Instance.Get(itemKind) is not { } row) return "";
        var grade = row.itemType == (int)eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL && row.grade > 1
            ? $" [{Text($"UI_TEXT_GRADE{row.grade}")}]" : "";
        return Text(row.itemName) + grade;
    }

    public static string GetString_CombineCondition(eCOMBINE_EVENT_TYPE eventType, long value) => eventType switch
    {
        eCOMBINE_EVENT_TYPE.EVENT_UNIQUE_SHIP_LEVELUP => GetLevelString((int)value),
        eCOMBINE_EVENT_TYPE.EVENT_MONSTER_HUNT_RANKER => GetBuildingLevelString((int)value),
        eCOMBINE_EVENT_TYPE.EVENT_CASTLE_LEVEL => GetLevelCommonString((int)(value / 100)) + MergeMainAndSubLevelString(value),
        _ => $"{value:N0}",
    };

    public static string GetString_CombinePoint(eCOMBINE_POINT_TYPE pointType, long value) =>
        pointType == eCOMBINE_POINT_TYPE.MONSTER ? GetBuildingLevelString((int)value) : $"{value:N0}";

    static readonly string[] _equipParts = ["HEAD", "BODY", "HAND", "FOOT", "WEAPON", "ACCESSORY"];

    public static string GetEquipPartName(int equippart) =>
        equippart >= 1 && equippart <= _equipParts.Length ? Text("UI_LORD_EQUIPMENT_" + _equipParts[equippart - 1]) : "";

    /// <summary>What a guild is told of a work that it can speed up.</summary>
    public static string GetGuildWorkText(eCOMMAND_TYPE workType, int workKind)
    {
        if (PortWork.Of(workType) is not { Guild: not "" } work) return "";
        return string.Format(Text("UI_GUILD_SUPPORT_TYPE_" + work.Guild), work.Name?.Invoke(new() { KIND = workKind }) ?? "");
    }

    /// <summary>How far something is, in whole miles.</summary>
    public static string GetDistanceString(float cells) => $"{(int)cells:N0} {Text("UI_COMMON_KM").Trim()}";
    public static string GetVersionString() => "Ver " + App.Version;
}
