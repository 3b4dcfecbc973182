namespace GaleHarbour;

/// <summary>A gun tower at sea: what its guns do, and what its own alliance can do with them.</summary>
public sealed class GuildCannonDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_X, Label_Title, Sprite_Question, Label_Explanation, Label_Item1, Label_Item1Num, Label_Item2, Label_Item2Num,
        Label_Item3, Label_Item3Num, Own, Button_Remove, Label_Remove, Button_Turn, Button_Enlarge,
    }

    (int X, int Y) _cell;

    public static void OpenAt(int x, int y) => Ask(b => b.GS_GUILD_BUILD_CANNON_INFO_REQ(x, y),
        ack => UIFormManager.Instance.OpenUIForm<GuildCannonDlg>()?.Set(ack));

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () => GuildBuildQuestionDlg.OpenAt(KIND_BUILD_GUILD_CANNON_TOWER));
        BindButton(Components.Button_Remove, () => GuildBuildingListDlg2.AskToWithdraw(_cell.X, _cell.Y, Close));
        BindButton(Components.Button_Enlarge, () => GuildBuildSupportDlg2.Enlarge(_cell));
        BindButton(Components.Button_Turn, () =>
        {
            Close();
            GuildBuildingListDlg2.TurnGuns(_cell.X, _cell.Y);
        });
    }

    void Set(Fb.GS_GUILD_BUILD_CANNON_INFO_ACK tower)
    {
        _cell = (tower.PosX, tower.PosY);
        if (TableGuildBuildingInfo.Instance.Get(KIND_BUILD_GUILD_CANNON_TOWER, tower.Level) is not { } row) return;
        SetText(Components.Label_Title, GuildHouseLine.TitleOf(row));
        SetText(Components.Label_Explanation, Text("UI_GUILD_CANNON_TOWER_DESC"));
        SetText(Components.Label_Item1, Text("UI_SHIP_GUNPOWER_TO_SHIP"));
        SetText(Components.Label_Item1Num, PublicUIMethod.GetUnitizedString(tower.GUNPOWERSHIP));
        SetText(Components.Label_Item2, Text("UI_SHIP_GUNPOWER_TO_TROOP"));
        SetText(Components.Label_Item2Num, PublicUIMethod.GetUnitizedString(tower.GUNPOWERTROOP));
        SetText(Components.Label_Item3, Text("STAT_GUILD_CANNON_TOWER_RELOAD_TIME"));
        SetText(Components.Label_Item3Num, PublicMethod.TimeToString(tower.RELOADTIME));
        SetActive(Components.Own, tower.OwerType == (byte)eGUILDTYPE.MYGUILD && tower.Level > 0);
        SetSpriteGray(Components.Button_Enlarge, !GuildBuildSupportDlg2.CanEnlarge(_cell));
        Node.Get<Cell>()?.Lay();
    }
}
