namespace GaleHarbour;

/// <summary>The note of an attack on a building of the alliance, or of a shot of its guns.</summary>
public sealed class GridItem_GuildObject : Row<MAIL_GUILD_NOTE_BASE>
{
    public enum Components
    {
        Label_Title_name, Label_Time_00, Sprite_Grade, Label_Monter_Title_00, Coordinate_Battle_01, Label_Coordinate_Battle_01,
        Label_medical_history_Price_00, Label_Injury_Price_00, Label_Survival_Price_00, Bar, Slider_Durability, Label_Item_Number_01_a,
    }

    protected override void BindEvents() => BindButton(Components.Coordinate_Battle_01, () =>
    {
        var notes = Node.GetAbove<GuildCannonNoteDlg>();
        notes?.ForgetNext();
        notes?.Close();   // they stay for the next time
        GuildBuildingListDlg2.GoTo(new(Record.CellX, 0, Record.CellY));
    });

    protected override void Show(MAIL_GUILD_NOTE_BASE note)
    {
        var attack = note as MAIL_GUILD_OBJECT;
        var row = TableGuildBuildingInfo.Instance.Get(attack?.BuildKind ?? KIND_BUILD_GUILD_CANNON_TOWER, 1);
        var house = Text(row?.NAME ?? "");
        SetText(Components.Label_Title_name, attack == null ? string.Format(Text("UI_NOTE_GUILDBUILDING_SHOT"), house)
            : string.Format(Text(attack.IsDestroy ? "UI_NOTE_GUILDBUILDING_FALLEN" : "UI_NOTE_GUILDBUILDING_DEMAGE"), house));
        SetText(Components.Label_Monter_Title_00, attack == null ? string.Format(Text("UI_NOTE_GUILDBUILDING_POWER_LOST"),
            $"{note.LostBattlePower:N0}")
            : string.Format(Text("UI_NOTE_GUILDBUILDING_STONES_LOST"), $"{attack.LostDurability:N0}"));
        SetText(Components.Label_Time_00, PublicUIMethod.GetAge(note.SendTime));
        SetSprite(Components.Sprite_Grade, row?.ICONNAME ?? "tower");
        SetText(Components.Label_Coordinate_Battle_01, $"{note.CellX}:{note.CellY}");
        SetText(Components.Label_medical_history_Price_00, string.Format(Text("UI_NOTE_RAIDERS"), $"{note.TotalUnitCount:N0}"));
        SetText(Components.Label_Injury_Price_00, string.Format(Caption.Translate("Wounded {0}"), $"{note.InjuredUnitCount:N0}"));
        SetText(Components.Label_Survival_Price_00, string.Format(Caption.Translate("Sound {0}"), $"{note.SurvivedUnitCount:N0}"));
        SetActive(Components.Bar, attack != null);
        if (attack == null) return;
        SetSlider(Components.Slider_Durability, attack.CurrentDurability / (float)Math.Max(1, attack.MaxDurability));
        SetText(Components.Label_Item_Number_01_a,
            $"{PublicUIMethod.GetUnitizedString(attack.CurrentDurability)}/{PublicUIMethod.GetUnitizedString(attack.MaxDurability)}");
    }
}
