using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// The lines of the panel: most show a value of the level with the player's buffs, some tell what the level brings.
public sealed partial class MainDetailDlg
{
    const int Percent = 1;   // a value in hundredths of a percent
    const int SeatsForImmortals = 3;
    /// <summary>The shipyard's line about blueprints, and the level from which on it draws them.</summary>
    const int Blueprints = 8, FirstBlueprints = 32;

    /// <summary>What the building gives at a level; what differs from its own is marked.</summary>
    public static List<BuildingDetail> Rows(TerritoryBuilding building, int level)
    {
        var (table, kind) = (TableBuildingInfo.Instance, building.kind);
        List<BuildingDetail> rows = [];
        if (table.Get(kind, level, 0) is not { } target) return rows;
        var current = table.Get(kind, building.Level, 0) ?? target;
        foreach (var line in TableBuildingDetailInfo.Instance.Get(kind) ?? [])
        {
            if (line.LineNumber == 0 || level < line.Con_Building_Level_Min || level >= line.Con_Building_Level_Max) continue;
            var (title, stat) = (Text(line.Title), (eBUFF_STAT_KIND)line.Related_stat_Kind);
            if (line.RefValue != 0 && (kind, line.LineNumber) == (KIND_BUILD_SHIPYARD, Blueprints))
            {
                if (level >= FirstBlueprints) rows.Add(new(line.IconName, title, $"{TableConstData.Instance.CONST_BLUE_PRINT_MAKE_LIMIT}"));
                continue;
            }
            if (line.Buff_Display_flag != 0 && target.BuffElems.Where(buff => buff.buffDescKind == line.Related_stat_Kind)
                .ToArray() is { Length: > 0 } given)
            {
                rows.AddRange(given.Select(buff => new BuildingDetail(line.IconName, title, Given(buff, level),
                    differs: Given(buff, level) != Given(buff, building.Level))));
                continue;
            }
            if ((line.RefValue == 0 ? Counted(line, target) : target.Value(line.RefValue)) is not { } plain)
            {
                rows.Add(new(line.IconName, Brings(line, target) is { Length: > 0 } news ? $"{title}: [b]{news}[/b]" : title, ""));
                continue;
            }
            var before = line.RefValue == 0 ? Counted(line, current) ?? 0 : current.Value(line.RefValue);
            var buffed = stat == 0 ? plain : BuffAssistant.GetTotalOnUser_U(plain, stat);
            if (kind == KIND_BUILD_MEALPLACE && line.RefValue == SeatsForImmortals) buffed = plain + Math.Floor((buffed - plain) / 10);
            if (line.Buff_Display_flag != 0 && buffed == plain) continue;
            rows.Add(new(line.IconName, title, Show(buffed, line.MarkType), buffed > plain ? $"(+{Show(buffed - plain, line.MarkType)})"
                : "", plain != before));
        }
        return rows;
    }

    /// <summary>What the next level adds, as "Beds: 100 > 120".</summary>
    public static string Gains(TerritoryBuilding building, int level)
    {
        var now = Rows(building, building.Level);
        string Before(BuildingDetail row) => now.Find(same => (same.Title, same.Icon) == (row.Title, row.Icon))?.Value ?? "0";
        return string.Join("\n", Rows(building, level).Where(row => row.Differs)
            .Select(row => $"{row.Title}: {Before(row)}\u00a0>\u00a0[b]{row.Value}[/b]"));   // both numbers on one line
    }

    static string Show(double value, int mark) => mark == Percent ? $"{value * 0.01:0.##}%" : $"{value:#,0.###}";

    /// <summary>What a buff of the building's own gives at a level.</summary>
    static string Given(NrBuffElemInfo buff, int level)
    {
        var amount = buff.MakeQuantity(level, convertPctToRate: true)
            * (TableStatDefineInfo.Instance.Get(buff.buffDescKind, 0, 0)?.declineType < 0 ? -1 : 1);
        return buff.isAdditive ? $"{amount:#,0.###}" : $"{amount * 100:0.##}%";
    }

    /// <summary>Numbers that stand in tables of their own.</summary>
    static double? Counted(NrBuildingDetailInfoData line, NrBuildingDataInfo row)
    {
        var index = TableBuildingDetailInfo.Instance.GetExceptInfoIndex(line);
        switch (row.buildingKind)
        {
            case KIND_BUILD_DEPOT when index > 0 && TableDepotInfo.Instance.Get(row.buildingLevel) is { } cellar:
                return ((ReadOnlySpan<long>)[cellar.Protected_Food, cellar.Protected_Wood, cellar.Protected_Silver, cellar.Max_Food,
                    cellar.Max_Wood, cellar.Max_Silver])[Math.Min(index, 6) - 1];
            case KIND_BUILD_DEPOT when index is 7 or 8: return row.Value(4);
            case KIND_BUILD_CASTLE when index == 1: return AtATime(row, item => item.IsMarqueLicense());
            case KIND_BUILD_CASTLE when index == 2: return AtATime(row, item => item.IsStrikeLicense());
            case KIND_BUILD_SHIPYARD when index == 1: return AtATime(row, item => item.itemKind == CONST_BACKUP_TOOL_KIND);
            case KIND_BUILD_EMBASSY when index == 0: return AtATime(row, item => item.itemKind == CONST_CODEX_KIND);
            case KIND_BUILD_EMBASSY when index == 1: return AtATime(row, item => item.itemKind == CONST_SUMMON_KIND);
            case KIND_BUILD_WORKSHOP when index is 0 or 1: return row.Value(3 + index);
            case KIND_BUILD_TRADING_DELEGATION when index == 1: return row.Goods;
            case KIND_BUILD_TRADING_DELEGATION when index == 2: return TableDelegationShopInfo.Instance.GetNewItemCount(row.buildingLevel);
            case KIND_BUILD_ROYALSOCIETY: return TableRoyalSocietyInfo.Instance.CountWithin(row.buildingLevel);
            case KIND_BUILD_GAMBLINGHOUSE when index == 0: return TableGambleDiceInfo.Instance.Get(row.buildingLevel)?.FreeCount;
            case KIND_BUILD_MEALPLACE or KIND_BUILD_CAVE: return Math.Floor(row.MealSaving * 60 * 0.0001);
            default: return null;
        }
    }

    /// <summary>How many of an item are made in one go.</summary>
    static double AtATime(NrBuildingDataInfo row, Func<NrItemDataInfo, bool> wanted) =>
        (TableCraftItemInfo.Instance.GetTargetMap(row.buildingKind) ?? []).Values
            .Where(made => made.level <= row.buildingLevel && TableItemInfo.Instance.Get(made.itemKind) is { } item && wanted(item))
            .MaxBy(made => made.level)?.itemAmount ?? 0;

    /// <summary>What is new at that level; a line of words has nothing beside it.</summary>
    static string Brings(NrBuildingDetailInfoData line, NrBuildingDataInfo row)
    {
        if (row.buildingKind == KIND_BUILD_BARRACK && TableBuildingDetailInfo.Instance.GetExceptInfoIndex(line) == 0)
            return Or(Text(TableBarrackInfo.Instance.GetNewImmortalArmy(row.buildingLevel)?.Name ?? ""));
        var table = TableBuildingInfo.Instance;
        if (row.buildingKind == KIND_BUILD_CASTLE)
            return Or(MainUpgradeDlg.LetsIn(row.buildingLevel));
        if (!_news.TryGetValue(row.buildingKind, out var news)) return "";
        var now = (int)row.Value(news.Value + 1);
        return Or(table.GetPrev(row.buildingKind, row.buildingLevel, 0) is { } before && (int)before.Value(news.Value + 1) != now
            ? Text(news.Name(now) ?? "") : "");
    }

    static string Or(string news) => news != "" ? news : Text("UI_FIELD_MENU_SCOUT_DATA_NONE");

    /// <summary>The value that grows when a building learns to make something, and what that is called.</summary>
    static readonly Dictionary<int, (int Value, Func<int, string?> Name)> _news = new()
    {
        [KIND_BUILD_BARRACK] = (0, kind => TableBarrackInfo.Instance.Get(kind)?.Name),
        [KIND_BUILD_SHIPYARD] = (0, kind => TableShipInfo.Instance.Get(kind, 1)?.strName),
        [KIND_BUILD_FORGE] = (0, tier => TableItemInfo.Instance.Get(MainUpgradeDlg.BaseForge, tier)?.itemName),
        [KIND_BUILD_BOOMHOUSE] = (0, tier => TableItemInfo.Instance.Get(MainUpgradeDlg.BaseCannon, tier)?.itemName),
        [KIND_BUILD_TORPEDO] = (2, tier => TableTorpedoInfo.Instance.GetAll().Values.FirstOrDefault(torpedo => torpedo.Tier == tier)?.Name),
    };
}
