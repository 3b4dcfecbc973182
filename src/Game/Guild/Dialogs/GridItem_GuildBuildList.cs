namespace GaleHarbour;

/// <summary>A building of the alliance: how it stands, and what the player can do for it.</summary>
public sealed class GridItem_GuildBuildList : Row<GuildHouseLine>
{
    public enum Components
    {
        Sprite_Grade, Label_BuildingName, Label_About, Bar, Slider_Time, Label_State, Button_Coordinate, Button_Withdraw, Button_Support,
        Label_Support,
    }

    static bool Decides => GuildManager.Instance.GetGuild().IsRankChange(User.Instance.UID);

    public override void BindControls() => BindControl<Components>();

    protected override void BindEvents()
    {
        BindButton(Components.Button_Coordinate, () => GuildBuildingListDlg2.GoTo(new(Record.House!.Cell_X, 0, Record.House.Cell_Y)));
        BindButton(Components.Button_Withdraw, () => GuildBuildingListDlg2.AskToWithdraw(Record.House!));
        BindButton(Components.Button_Support, () =>
        {
            if (Record.IsSite) GuildBuildSupportDlg2.OpenFor(Record.House!);
            else GuildBuildingListDlg2.Place(Record);
        });
    }

    protected override void Show(GuildHouseLine line)
    {
        if (line.Row is not { } row) return;
        SetSprite(Components.Sprite_Grade, row.ICONNAME);
        SetText(Components.Label_BuildingName, Text(row.NAME));
        var waits = line.House == null && !GuildBuildingListDlg2.CanBegin(line.Kind);
        SetText(Components.Label_About, line.IsStored ? string.Format(Text("UI_GUILD_BUILDING_STORED"), row.RELOCATIONPOINT)
            : waits ? $"{Text(row.DISCIPTION)} {Text("UI_GUILD_BUILDING_FORTRESS_FIRST")}" : Text(row.DISCIPTION));
        SetActive(Components.Label_About, line.House == null || line.IsStored);
        SetActive(Components.Bar, line.House != null && !line.IsStored);
        SetSlider(Components.Slider_Time, line.Share);
        SetText(Components.Label_State, line.IsSite ? $"{Text("UI_WORK_CONDITION_NOW_CONSTRUCT")}  {(int)(line.Share * 100)} %"
            : string.Format(Text("UI_GUILD_FORT_ENDURANCE_FORMAT"), $"{line.House?.HP ?? 0:N0}", $"{row.DURABILITY:N0}"));
        var isPlaced = line.House != null && !line.IsStored;
        SetActive(Components.Button_Coordinate, isPlaced);
        SetActive(Components.Button_Withdraw, isPlaced && Decides);
        SetActive(Components.Button_Support, line.IsSite || !isPlaced && !waits && Decides);
        SetText(Components.Label_Support,
            Text(line.IsSite ? "UI_GUILD_BUTTON_SUPPORT" : line.House == null ? "UI_COMMON_CONSTRUCT" : "UI_GUILD_BUILDING_PLACE"));
        Node.Get<Cell>()?.Lay();
    }
}
