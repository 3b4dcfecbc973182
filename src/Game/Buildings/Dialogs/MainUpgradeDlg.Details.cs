using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// What the next levels bring.
public sealed partial class MainUpgradeDlg
{
    internal const int BaseForge = 31000, BaseCannon = 32000;   // the first kinds of arms, which follow each other by tier

    /// <summary>Buildings that make something new at some level: the text for it, and what a tier or kind is called.</summary>
    static readonly Dictionary<int, (string Text, Func<int, string?> Name)> _makers = new()
    {
        [KIND_BUILD_BARRACK] = ("UI_BUILDING_UPGRADE_BARRACK_TRAIN", kind => TableBarrackInfo.Instance.Get(kind)?.Name),
        [KIND_BUILD_SHIPYARD] = ("UI_BUILDING_UPGRADE_SHIPYARD_SHIPBILDING", kind => TableShipInfo.Instance.Get(kind, 1)?.strName),
        [KIND_BUILD_FORGE] = ("UI_BUILDING_UPGRADE_FORGE_CANNON_CRAFT", tier => TableItemInfo.Instance.Get(BaseForge, tier)?.itemName),
        [KIND_BUILD_BOOMHOUSE] = ("UI_BUILDING_UPGRADE_FORGE_CANNON_CRAFT", tier => TableItemInfo.Instance.Get(BaseCannon, tier)?.itemName),
    };

    /// <summary>Groups of research in the order in which they are told.</summary>
    static readonly NrRoyalSocietyUIDataInfo.Group[] _research =
    [
        NrRoyalSocietyUIDataInfo.Group.REIGN, NrRoyalSocietyUIDataInfo.Group.TROOP, NrRoyalSocietyUIDataInfo.Group.SHIP,
        NrRoyalSocietyUIDataInfo.Group.RESOURCE,
        NrRoyalSocietyUIDataInfo.Group.TROOP2, NrRoyalSocietyUIDataInfo.Group.SHIP2,
    ];

    static string GetDetail(TerritoryBuilding building)
    {
        if (IsLastLevel(building)) return "";
        var news = building.kind switch
        {
            KIND_BUILD_CASTLE => Opens(building),
            KIND_BUILD_ROYALSOCIETY => Researches(building),
            _ => _makers.TryGetValue(building.kind, out var maker) ? Makes(building, maker.Text, maker.Name) : null,
        };
        var gains = building.GetNextUpgradeBuildingInfo() is { buildingLevel: var next } && next != building.Level
            ? MainDetailDlg.Gains(building, next) : "";
        news ??= gains != "" ? "" : Later(building)
            ?? Text(TableBuildingDetailInfo.Instance.Get(building.kind)?.FirstOrDefault()?.Description ?? "");
        return string.Join("\n", ((string[])[gains, news]).Where(part => part != ""));
    }

    /// <summary>What a level after the next one brings; null when the building gives the same at every level.</summary>
    static string? Later(TerritoryBuilding building)
    {
        for (var level = building.Level + 2; level <= PublicMethod.GetMaxBuildLevelFromServerAge(); level++)
            if (MainDetailDlg.Gains(building, level) is { Length: > 0 } gains) return AtLevel("UI_BUILDING_UPGRADE_LATER", level, gains);
        return null;
    }

    static string AtLevel(string text, int level, string what) =>
        string.Format(Text(PublicMethod.IsGoldLevel(level) ? text + "_SLEVEL" : text), PublicUIMethod.GetConvertSLevel(level), what);

    /// <summary>The next level that makes something better than the present one.</summary>
    static string? Makes(TerritoryBuilding building, string text, Func<int, string?> name)
    {
        var now = building.GetCurrentBuildingInfo();
        for (var row = now; row != null; row = TableBuildingInfo.Instance.GetNext(row.buildingKind, row.buildingLevel,
            row.buildingSubLevel))
        {
            if (row.buildingLevel > PublicMethod.GetMaxBuildLevelFromServerAge()) break;
            if (row.TopTier > now!.TopTier)
                return name((int)row.TopTier) is { } made ? AtLevel(text, row.buildingLevel, Text(made)) : null;
        }
        return null;
    }

    /// <summary>The buildings that the castle lets in next.</summary>
    static string? Opens(TerritoryBuilding castle)
    {
        for (var level = castle.Level + 1; level <= PublicMethod.GetMaxBuildLevelFromServerAge(); level++)
            if (LetsIn(level) is { Length: > 0 } news) return AtLevel("UI_BUILDING_UPGRADE_OPEN_CASTLE", level, news);
        return null;
    }

    /// <summary>Buildings that come with a level of the castle: a kind that does not stand yet, or one more than before.</summary>
    internal static string LetsIn(int castle)
    {
        var table = TableBuildingInfo.Instance;
        int Most(int kind, int level) => table.GetPossessionLimitCount(kind, level);
        var rows = table.GetEnum().Values.Where(row => row.possessionLimitNum > 0).ToList();
        return string.Join(", ",
        [
            .. rows.Where(row => !Stands(row.buildingKind) && row.dicNeedBuilding.GetValueOrDefault(KIND_BUILD_CASTLE) == castle)
                .Select(row => Text(row.buildingName)),
            .. rows.Where(row => castle > 1 && Most(row.buildingKind, castle) > Most(row.buildingKind, castle - 1))
                .Select(row => string.Format(Text("UI_BUILDING_ONE_MORE"), Text(row.buildingName))),
        ]);
    }

    internal static bool Stands(int kind) => Territory.Instance.BuildingDic.Values.Any(build => build.i32BuildKind == kind
        && (TerritoryBuilding.Status)build.i8Status is not (TerritoryBuilding.Status.LOCK or TerritoryBuilding.Status.UNLOCKREADY));

    static string? Researches(TerritoryBuilding society)
    {
        var waiting = TableRoyalSocietyInfo.Instance.RSDataInfoList.Keys
            .Select(kind => (kind, level: TableRoyalSocietyInfo.Instance.Get(kind, 0)?.needRoyalSocietyLevel ?? 0))
            .Where(skill => skill.level > society.Level).ToList();
        if (waiting.Count == 0) return null;
        var next = waiting.Min(skill => skill.level);
        var rows = waiting.Where(skill => skill.level == next)
            .Select(skill => TableRoyalSocietyUIInfo.Instance.Get(skill.kind)).OfType<NrRoyalSocietyUIDataInfo>()
            .Where(row => _research.Contains(row._group))
            .GroupBy(row => row._group).OrderBy(group => Array.IndexOf(_research, group.Key)).ToList();
        if (rows.Count == 0) return null;
        var text = $"{rows[0].First().GetGroupName()} ({Text("ROYALSOCIETY_CATEGORY", rows[0].Count())})";
        if (rows.Count > 1) text += " " + Text("UI_ROYALSOCIETY_DESC_OTHER", rows.Skip(1).Sum(group => group.Count()));
        return AtLevel("UI_BUILDING_UPGRADE_ROYALSOCIETY_RESEARCH", next, text);
    }
}
