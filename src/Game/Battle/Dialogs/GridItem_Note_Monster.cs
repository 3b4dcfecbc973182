namespace GaleHarbour;

/// <summary>The note of one fight: who was met, what it cost, what it brought, and the battle itself to be watched.</summary>
public sealed class GridItem_Note_Monster : Row<MAIL_HUNTING_INFO>
{
    public enum Components
    {
        Window_Box_01, Label_Title_00, Label_Time_00, Label_Coordinate_00, Label_Monter_Title_00, Sprite_Monter_00, Coordinate_00,
        Label_medical_history_Price_00, Label_Injury_Price_00, Label_Survival_Price_00, Button_Replay,
        Label_Power_Price_00, Label_Nothing, MonsterStar, Sprite_Star1, Sprite_Star2, Sprite_Star3, Sprite_Talisman,
        Item_0, Item_1, Item_2, Item_3, Item_4, Item_5, Item_6, Item_7, Item_8, Item_9,
        Sprite_Item_0, Sprite_Item_1, Sprite_Item_2, Sprite_Item_3, Sprite_Item_4, Sprite_Item_5, Sprite_Item_6, Sprite_Item_7,
            Sprite_Item_8, Sprite_Item_9,
        Label_Item_Number_0, Label_Item_Number_1, Label_Item_Number_2, Label_Item_Number_3, Label_Item_Number_4, Label_Item_Number_5,
            Label_Item_Number_6, Label_Item_Number_7, Label_Item_Number_8, Label_Item_Number_9,
    }

    /// <summary>The best of what a monster leaves comes last, so there is room for all of it.</summary>
    const int MostItems = 10;
    const int Stars = 3;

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

    void Click_Replay() =>
        BattleReplay.Watch(Record.BattleID, UIFormManager.Instance.FindUIForm<MailboxDlg>(), Node.GetAbove<MailReport_MonterNoteDlg>());

    protected override void Show(MAIL_HUNTING_INFO note)
    {
        SetText(Components.Label_Title_00, Text(note.IsWin ? "UI_NOTE_MONSTER_VICTORY" : "UI_NOTE_MONSTER_DEFEAT")
            + (note.StoryID > 0 ? $" ({Text("UI_WORKSTATUS_STORYMODE")})" : ""));
        SetText(Components.Label_Time_00, PublicUIMethod.GetAge(note.SendTime));
        SetText(Components.Label_Coordinate_00, $"{note.Cell_X}:{note.Cell_Y}");
        SetActive(Components.Coordinate_00, note.StoryID == 0);   // nobody sails back into a story
        SetText(Components.Label_medical_history_Price_00, string.Format(Caption.Translate("Crew {0}"), $"{note.TotalUnitCount:N0}"));
        SetText(Components.Label_Injury_Price_00, string.Format(Caption.Translate("Wounded {0}"), $"{note.InjuredUnitCount:N0}"));
        SetText(Components.Label_Survival_Price_00, string.Format(Caption.Translate("Sound {0}"), $"{note.SurvivedUnitCount:N0}"));
        SetActive(Components.Button_Replay, note.BattleID != 0);   // it was fought by older rules
        ShowMonster(note);
        var found = Found(note).ToArray();
        SetActive(Components.Label_Nothing, found.Length == 0);
        for (var i = 0; i < MostItems; i++)
        {
            SetActive(Components.Item_0 + i, i < found.Length);
            if (i >= found.Length) continue;
            SetSprite(Components.Sprite_Item_0 + i, found[i].Item.atlasName, found[i].Item.itemIcon);
            SetText(Components.Label_Item_Number_0 + i, found[i].Count);
        }
    }

    void ShowMonster(MAIL_HUNTING_INFO note)
    {
        var (kind, monster) = (note.MonsterKind, TableMonsterInfo.Instance.Get(note.MonsterKind));
        var isGraded = monster?.IsStarGradeTarget() == true;
        SetText(Components.Label_Power_Price_00, string.Format(Caption.Translate("Strength lost {0}"), $"{note.LostBattlePower:N0}")
            + (!isGraded && note is { LostBattlePower: > 0, BeforeBattlePower: > 0 }
                ? $" ({100f * note.LostBattlePower / note.BeforeBattlePower:0.#}%)" : ""));
        SetActive(Components.MonsterStar, isGraded);
        for (var star = 0; star < Stars; star++)
            SetSpriteGray(Components.Sprite_Star1 + star, star >= StarsOf(note, monster));
        SetActive(Components.Sprite_Talisman, note.Attribute > 0);
        SetSprite(Components.Sprite_Talisman, PublicUIMethod.GetTalismanSpriteName((eSHIPMATE_ATTRIBUTE)note.Attribute));
        SetActive(Components.Sprite_Monter_00, monster != null);
        SetText(Components.Label_Monter_Title_00, monster == null ? ""
            : string.Join(' ', new[] { PublicUIMethod.GetBuildingLevelString(monster.MonsterLevel), monster.GetRaidGradeText(),
                Text(monster.MonsterName) }.Where(part => part != "")));
        if (monster != null) SetPortrait_Monster(Components.Sprite_Monter_00, kind);
    }

    /// <summary>For these the note tells what was left of the crews in place of the power before.</summary>
    static int StarsOf(MAIL_HUNTING_INFO note, NrMonsterDataInfo? monster)
    {
        var (rules, left) = (TableConstData.Instance, note.BeforeBattlePower);
        return !note.IsWin ? 0 : monster?.MonsterLevel == 1 || left > -rules.CONST_MONSTER_KILL_GRADE_3 ? 3
            : left > -rules.CONST_MONSTER_KILL_GRADE_2 ? 2 : left > -rules.CONST_MONSTER_KILL_GRADE_1 ? 1 : 0;
    }

    /// <summary>The packs of one resource, of whatever size, are told as what is in them all.</summary>
    static IEnumerable<(NrItemDataInfo Item, string Count)> Found(MAIL_HUNTING_INFO note)
    {
        if (note.IsWin && note.AcquiredExp > 0 && TableItemInfo.Instance.Get((int)eRESOURCE_TYPE.eEXPERIENCE) is { } experience)
            yield return (experience, $"{note.AcquiredExp:N0}");
        var things = from thing in note.Appendings
                     let item = TableItemInfo.Instance.Get(thing.ItemKind)
                     where item != null
                     group (Item: item, Count: thing.ItemNum) by IsPack(item) ? -(int)item.Resource : item.itemKind;
        foreach (var alike in things)
        {
            var (item, holds, count) = (alike.First().Item, alike.First().Item.GetItemVolumnText(), alike.Sum(thing => thing.Count));
            yield return (item, IsPack(item) ? PublicUIMethod.GetUnitizedString(alike.Sum(thing => thing.Count * (long)thing.Item.Amount))
                : holds == "" ? $"{count:N0}" : count == 1 ? holds : $"{count} × {holds}");
        }

        static bool IsPack(NrItemDataInfo item) =>
            item is { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE, itemUseType: (int)eITEM_USE_TYPE.RESOURCE_VALUE };
    }
}
