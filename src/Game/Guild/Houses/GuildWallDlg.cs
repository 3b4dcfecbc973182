namespace GaleHarbour;

/// <summary>A piece of sea wall: how whole it is, and what its own alliance can do for it.</summary>
public sealed class GuildWallDlg : GuildForm
{
    public enum Components
    {
        Back_Collider, Button_x, Label_Title, Sprite_Question, Label_Endure, Slider_Endure, Label_Endure2,
        Own, Button_Remove, Label_Remove, Button_Repair, Label_Repair_Price, Button_Enlarge,
    }

    (int X, int Y) _cell;

    public static void OpenAt(int x, int y) => Ask(b => b.GS_GUILD_BUILD_FENCE_INFO_REQ(x, y), ack =>
        UIFormManager.Instance.OpenUIForm<GuildWallDlg>()?.Set(ack));

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () => GuildBuildQuestionDlg.OpenAt(KIND_BUILD_GUILD_FENCE));
        BindButton(Components.Button_Remove, () => GuildBuildingListDlg2.AskToWithdraw(_cell.X, _cell.Y, Close));
        BindButton(Components.Button_Enlarge, () => GuildBuildSupportDlg2.Enlarge(_cell));
        BindButton(Components.Button_Repair, () =>
        {
            if (Known is { } wall) GuildHouseLine.Mend(wall);
        });
    }

    /// <summary>Also players without an alliance look at walls.</summary>
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    FIELD_GUILD_INFO? Known => _cell == default ? null : Mine.GetLocationBuildInfoFromCell(_cell.X, _cell.Y);

    void Set(Fb.GS_GUILD_BUILD_FENCE_INFO_ACK wall)
    {
        _cell = (wall.PosX, wall.PosY);
        Show(wall.Level, wall.Durability, isMine: wall.OwerType == (byte)eGUILDTYPE.MYGUILD);
    }

    public override void Refresh()
    {
        if (Known is { } wall) Show(wall.Level, wall.HP, isMine: true);
    }

    void Show(int level, int durability, bool isMine)
    {
        if (TableGuildBuildingInfo.Instance.Get(KIND_BUILD_GUILD_FENCE, level) is not { } row) return;
        SetText(Components.Label_Title, GuildHouseLine.TitleOf(row));
        SetText(Components.Label_Endure, Text("STAT_RAMPART_ENDURANCE"));
        SetSlider(Components.Slider_Endure, durability / (float)Math.Max(1, row.DURABILITY));
        SetText(Components.Label_Endure2, string.Format(Text("UI_GUILD_FORT_ENDURANCE_FORMAT"), $"{durability:N0}",
            $"{row.DURABILITY:N0}"));
        SetActive(Components.Own, isMine && level > 0);
        SetText(Components.Label_Repair_Price, row.REPAIR_COUNT, true);
        SetActive(Components.Button_Repair, durability < row.DURABILITY);
        SetActive(Components.Button_Enlarge, durability >= row.DURABILITY);
        SetSpriteGray(Components.Button_Enlarge, !GuildBuildSupportDlg2.CanEnlarge(_cell));
        Node.Get<Cell>()?.Lay();
    }
}
