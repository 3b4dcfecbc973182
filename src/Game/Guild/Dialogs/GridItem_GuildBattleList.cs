namespace GaleHarbour;

/// <summary>Something that goes on at sea: the alliance's side on the left, the other on the right, and how far it is.</summary>
public sealed class GridItem_GuildBattleList : Row<GuildBattleReport>
{
    public enum Components
    {
        Sprite_Lord, Label_Name, Label_Lv, Button_Coordinate, Label_Coordinate, Sprite_Enemy, Label_EnemyName, Label_EnemyLv,
        Button_Coordinate2, Label_Coordinate2,
        Label_Conditon, Sprite_Arrow, Gather_01, Label_LordNum, Slider_Time, Label_LastTime, ButtonExt,
        EnemyExt, Label_ShipCount, Label_Troops,
    }

    protected override void BindEvents()
    {
        BindButton(Components.Button_Coordinate, () => GoTo(Record.MyCellX, Record.MyCellY));
        BindButton(Components.Button_Coordinate2, () => GoTo(Record.OtherCellX, Record.OtherCellY));
        BindButton(Components.ButtonExt, () => AssembleDetailDlg.OpenFor(Record.rallyID));
    }

    static void GoTo(int x, int y)
    {
        UIFormManager.Instance.CloseUIForm<GuildSituationReportDlg>();
        GuildBuildingListDlg2.GoTo(new(x, 0, y));
    }

    protected override void Show(GuildBattleReport affair)
    {
        affair.ShowSide(this, mine: true, Components.Sprite_Lord, Components.Label_Name, Components.Label_Lv);
        affair.ShowSide(this, mine: false, Components.Sprite_Enemy, Components.Label_EnemyName, Components.Label_EnemyLv);
        SetText(Components.Label_Coordinate, $"{affair.MyCellX}:{affair.MyCellY}");
        SetText(Components.Label_Coordinate2, $"{affair.OtherCellX}:{affair.OtherCellY}");
        SetText(Components.Label_Conditon, affair.What);
        SetTextColor(Components.Label_Conditon, affair.isMyAction ? Theme.Good : Theme.Bad);
        SetSprite(Components.Sprite_Arrow, affair.isMyAction ? "right" : "left");
        SetActive(Components.Gather_01, affair.MyMemberCount > 1);
        SetText(Components.Label_LordNum, $"{affair.MyMemberCount}");
        SetActive(Components.EnemyExt, !affair.isMyAction && affair.shipCount > 0);
        SetText(Components.Label_ShipCount, affair.shipCount, false);
        SetText(Components.Label_Troops, PublicUIMethod.GetUnitizedString(affair.freightCount));
        var left = Math.Max(0, ServerClock.Left(affair.CompleteTime));
        SetProgressBarValue(Components.Slider_Time, 1 - left / (float)Math.Max(1, affair.CompleteTime - affair.StartTime));
        SetText(Components.Label_LastTime, PublicMethod.TimeToString(left));
        SetActive(Components.ButtonExt, affair is { IsRally: true, isMyAction: true });
        Node.Get<Cell>()?.Lay();
    }
}
