using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// The lines of the panel: most show a value of the level with the player's buffs, some tell what the level brings.
public sealed partial class MainDetailDlg
{
    const int Percent = 1;   // a value in hundredths of a percent

    static List<BuildingDetail> Rows(TerritoryBuilding building, int level)
    {
        var (table, kind) = (TableBuildingInfo.Instance, building.kind);
        List<BuildingDetail> rows = [];
        if (table.Get(kind, level, 0) is not { } target) return rows;
        var current = table.Get(kind, building.Level, 0) ?? target;
        foreach (var line in TableBuildingDetailInfo.Instance.Get(kind) ?? [])
        {
            if (line.LineNumber == 0 || level < line.Con_Building_Level_Min || level > line.Con_Building_Level_Max) continue;
            var title = Text(line.Title);
            if (line.RefValue == 0)
            {
                rows.Add(new(line.IconName, title, Brings(target, level)));
                continue;
            }
            double plain = target.value[line.RefValue - 1], before = current.value[line.RefValue - 1];
            var buffed = line.Related_stat_Kind == 0 ? plain : BuffAssistant.GetTotalOnUser_U(plain, (eBUFF_STAT_KIND)line.Related_stat_Kind);
            if (line.Buff_Display_flag != 0 && buffed == plain) continue;
            rows.Add(new(line.IconName, title, Show(buffed, line.MarkType), buffed > plain ? $"(+{Show(buffed - plain, line.MarkType)})" : "", plain != before));
        }
        return rows;
    }

    static string Show(double value, int mark) => mark == Percent ? $"{value * 0.01:0.##}%" : $"{value:#,0.###}";

    /// <summary>What is new at that level.</summary>
    static string Brings(NrBuildingDataInfo row, int level)
    {
        var before = TableBuildingInfo.Instance.GetPrev(row.buildingKind, level, 0);
        var now = (int)row.value[0];
        var key = row.buildingKind switch
        {
            KIND_BUILD_CASTLE => string.Join(", ", Enumerable.Range(2, 62).Select(kind => TableBuildingInfo.Instance.Get(kind, 1, 0)).OfType<NrBuildingDataInfo>().Where(b => b.dicNeedBuilding.Count == 1 && b.dicNeedBuilding.GetValueOrDefault(KIND_BUILD_CASTLE) == level).Select(b => Text(b.buildingName))),
            _ when before != null && (int)before.value[0] == now => "",
            KIND_BUILD_BARRACK => Text(TableBarrackInfo.Instance.Get(now)?.Name),
            KIND_BUILD_SHIPYARD => Text(TableShipInfo.Instance.Get(now, 1)?.strName),
            _ => "",
        };
        return key != "" ? key : Text("UI_FIELD_MENU_SCOUT_DATA_NONE");

    }
}
