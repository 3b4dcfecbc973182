namespace GaleHarbour;

/// <summary>A piece of sea wall that stands nowhere.</summary>
public sealed class GridItem_RampartList : Row<GuildHouseLine>
{
    public enum Components { Label_Explanation_List, Label_Condition_List, Label_Durability_List, Button_Placement, Label_Placement }

    protected override void BindEvents() => BindButton(Components.Button_Placement, () =>
    {
        var wall = Record;
        if (wall.House!.Level == 0 && GuildManager.Instance.GetGuild().GetFense_BuildingCnt() > 0)
        {
            Refuse("ERROR_GUILDBUILDING_CONSTRUCT_RAMPART");   // one after the other
            return;
        }
        Node.GetAbove<GuildrampartListDlg>()?.Close();
        GuildBuildingListDlg2.Place(wall);
    });

    protected override void Show(GuildHouseLine wall)
    {
        if (wall.Row is not { } row) return;
        SetText(Components.Label_Explanation_List, GuildHouseLine.TitleOf(row));
        SetText(Components.Label_Condition_List, Text(wall.Share >= 1 ? "UI_GUILD_WALL_SOUND" : "UI_GUILD_WALL_HURT"));
        SetText(Components.Label_Durability_List, $"{wall.Share * 100:N0}%");
        SetText(Components.Label_Placement, $"{row.RELOCATIONPOINT}");
    }
}
