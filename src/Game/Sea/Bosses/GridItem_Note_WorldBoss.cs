namespace GaleHarbour;

/// <summary>The note of one fight: what it cost, what it did to the monster, and the battle itself to be watched.</summary>
public sealed class GridItem_Note_WorldBoss : Row<MAIL_WORLDBOSS_INFO>
{
    public enum Components
    {
        Label_Monter_Title_00, Sprite_Monter_00, Label_Time_00, Label_MyContribution, Label_MyContribution_Price, Label_Power_Price_00,
        Label_medical_history_Price_00, Label_Injury_Price_00, Label_Survival_Price_00, Button_Replay,
    }

    protected override void BindEvents() => BindButton(Components.Button_Replay, () =>
        BattleReplay.Watch(Record.BattleID, UIFormManager.Instance.FindUIForm<MailboxDlg>(), Node.GetAbove<MailReport_WorldBossDlg>()));

    protected override void Show(MAIL_WORLDBOSS_INFO note)
    {
        if (TableMonsterInfo.Instance.Get(note.MonsterKind) is { } monster)
        {
            SetText(Components.Label_Monter_Title_00, PublicUIMethod.GetLevelAndName(monster)
                + (note.StoryID > 0 ? $" ({Text("UI_WORKSTATUS_STORYMODE")})" : ""));
            SetPortrait_Monster(Components.Sprite_Monter_00, note.MonsterKind);
        }
        SetActive(Components.Button_Replay, note.BattleID != 0);   // it was fought by older rules
        SetText(Components.Label_Time_00, PublicUIMethod.GetAge(note.SendTime));
        SetText(Components.Label_MyContribution_Price, $"{note.Contribution:N0} ({note.ContributeRate / 100f:0.00}%)");
        SetText(Components.Label_Power_Price_00, string.Format(Caption.Translate("Strength lost {0}"), $"{note.LostBattlePower:N0}"));
        SetText(Components.Label_medical_history_Price_00, string.Format(Caption.Translate("Crew {0}"), $"{note.TotalUnitCount:N0}"));
        SetText(Components.Label_Injury_Price_00, string.Format(Caption.Translate("Wounded {0}"), note.InjuredUnitCount));
        SetText(Components.Label_Survival_Price_00, string.Format(Caption.Translate("Sound {0}"), note.SurvivedUnitCount));
    }
}
