namespace GaleHarbour;

/// <summary>The note of one torpedo: whose it was, where it burst and what it has done.</summary>
public sealed class GridItem_Note_Torpedo : Row<MAIL_TORPEDO_INFO>
{
    public enum Components
    {
        Label_Title_00, Label_Time_00, Coordinate_00, Label_Coordinate_00, Label_Monter_Title_00, Sprite_Monter_00,
        Label_Power_Price_00, Label_medical_history_Price_00, Label_Injury_Price_00, Label_Survival_Price_00,
    }

    const int Own = 1;

    /// <summary>The notes stay for the next time.</summary>
    protected override void BindEvents() => BindButton(Components.Coordinate_00, () =>
    {
        Node.GetAbove<MailReport_TorpedoDlg>()?.Close();
        new BookmarkInfo { _iPosX = Record.Target_X, _iPosY = Record.Target_Y }.GoThere();
    });

    protected override void Show(MAIL_TORPEDO_INFO note)
    {
        var torpedo = TableItemInfo.Instance.Get(note.Kind);
        SetText(Components.Label_Title_00, Text(note.BattleType == Own
            ? "UI_MONSTER_SHARK_BATTLE_REPORT_DETAIL_ATTACK" : "UI_MONSTER_SHARK_BATTLE_REPORT_DETAIL_DAMAGE"));
        SetText(Components.Label_Time_00, PublicUIMethod.GetAge(note.SendTime));
        SetText(Components.Label_Coordinate_00, $"{note.Target_X}:{note.Target_Y}");
        SetText(Components.Label_Monter_Title_00, torpedo == null ? "" : Text(torpedo.itemName));
        var row = torpedo == null ? null : TableTorpedoInfo.Instance.Get(torpedo.itemUseType);
        SetActive(Components.Sprite_Monter_00, row != null);
        if (row != null) SetSprite(Components.Sprite_Monter_00, $"Torpedo_Pic_{row.Tier:00}");
        Tell(Components.Label_Power_Price_00, "Damage to the wall {0}", note.LostWallDurability);
        Tell(Components.Label_medical_history_Price_00, "Troops hit {0}", note.LostUnitCount);
        Tell(Components.Label_Injury_Price_00, "Dead {0}", note.DeadUnitCount);
        Tell(Components.Label_Survival_Price_00, "Wounded {0}", note.injuredUnitCount);
    }

    void Tell(Components label, string what, int count) => SetText(label, string.Format(Caption.Translate(what), $"{count:N0}"));
}
