namespace GaleHarbour;

/// <summary>The note of one fight: who was met, what it cost, what it brought, and the battle itself to be watched.</summary>
public sealed class GridItem_Note_Monster : Row<MAIL_HUNTING_INFO>
{
    public enum Components
    {
        Window_Box_01, Label_Title_00, Label_Time_00, Label_Coordinate_00, Label_Monter_Title_00, Sprite_Monter_00, Coordinate_00,
        Label_medical_history_Price_00, Label_Injury_Price_00, Label_Survival_Price_00, Button_Replay,
        Item_0, Item_1, Item_2, Item_3, Sprite_Item_0, Sprite_Item_1, Sprite_Item_2, Sprite_Item_3,
        Label_Item_Number_0, Label_Item_Number_1, Label_Item_Number_2, Label_Item_Number_3,
    }

    const int MostItems = 4;

    public override void BindControls() => BindControl<Components>();

    protected override void BindEvents()
    {
        BindButton(Components.Coordinate_00, Click_Coord);
        BindButton(Components.Button_Replay, Click_Replay);
    }

    /// <summary>The notes stay for the next time.</summary>
    void Click_Coord()
    {
        Node.GetAbove<MailReport_MonterNoteDlg>()?.Close();
        new BookmarkInfo { _iPosX = (short)Record.Cell_X, _iPosY = (short)Record.Cell_Y }.GoThere();
    }

    void Click_Replay()
    {
        var battle = Record.BattleID;
        Node.GetAbove<MailReport_MonterNoteDlg>()?.Close();
        SendBytes(b => b.GS_BATTLE_DATA_GET_REQ(MailID: 0, battle));
    }

    protected override void Show(MAIL_HUNTING_INFO note)
    {
        SetText(Components.Label_Title_00, Text(note.IsWin ? "UI_NOTE_MONSTER_VICTORY" : "UI_NOTE_MONSTER_DEFEAT"));
        SetText(Components.Label_Time_00, $"{PublicUIMethod.GetRelativeTimeString(note.SendTime)} {Text("UI_MAIL_BEFORE")}");
        SetText(Components.Label_Coordinate_00, $"{note.Cell_X}:{note.Cell_Y}");
        SetText(Components.Label_medical_history_Price_00, string.Format(Caption.Translate("Crew {0}"), note.TotalUnitCount));
        SetText(Components.Label_Injury_Price_00, string.Format(Caption.Translate("Wounded {0}"), note.InjuredUnitCount));
        SetText(Components.Label_Survival_Price_00, string.Format(Caption.Translate("Sound {0}"), note.SurvivedUnitCount));
        ShowMonster(note.MonsterKind);
        for (var i = 0; i < MostItems; i++) ShowItem(i, note.Appendings);
    }

    void ShowMonster(int kind)
    {
        var monster = TableMonsterInfo.Instance.Get(kind);
        SetActive(Components.Sprite_Monter_00, monster != null);
        SetText(Components.Label_Monter_Title_00, monster == null ? ""
            : $"{PublicUIMethod.GetLevelString(monster.MonsterLevel)} {Text(monster.MonsterName)}");
        if (monster != null) SetPortrait_Monster(Components.Sprite_Monter_00, kind);
    }

    void ShowItem(int i, List<ITEM_INFO> items)
    {
        var found = i < items.Count ? items[i] : null;
        var item = found == null ? null : TableItemInfo.Instance.Get(found.ItemKind);
        SetActive(Components.Item_0 + i, item != null);
        if (item == null) return;
        SetSprite(Components.Sprite_Item_0 + i, item.atlasName, item.itemIcon);
        SetText(Components.Label_Item_Number_0 + i, $"{found!.ItemNum:N0}");
    }
}
