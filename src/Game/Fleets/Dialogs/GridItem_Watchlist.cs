namespace GaleHarbour;

/// <summary>A fleet that the watchtower sees: whose it is, what it is about, and when it is there.</summary>
public sealed class GridItem_Watchlist : Row<WatchInfo>
{
    public enum Components
    {
        Sprite_Enemy, Label_EnemyName, Label_Conditon, Button_Coordinate2, Label_Coordinate2, Gather_01, Label_LordNum, Label_ShipCount,
        Label_Troops, Slider_Time, Label_LastTime, ButtonExt, Label_Assemble,
    }

    protected override void BindEvents()
    {
        BindButton(Components.Button_Coordinate2,
            () => User.Instance.ForceMoveFieldStage(FieldType.PVP, PublicUIMethod.GetFinalCamPos(Record.otherCellX, Record.otherCellY)));
        BindButton(Components.ButtonExt, () => WatchtowerDlg.Look(Record));
    }

    protected override void Show(WatchInfo march)
    {
        march.ShowFace(this, Components.Sprite_Enemy);
        SetText(Components.Label_EnemyName, march.Other);
        SetText(Components.Label_Conditon, march.What);
        SetTextColor(Components.Label_Conditon, march.IsThreat ? Theme.Bad : Theme.Good);
        SetText(Components.Label_Coordinate2, $"{march.otherCellX}:{march.otherCellY}");
        SetActive(Components.Gather_01, march.IsRally);
        SetText(Components.Label_LordNum, march.isMyAction ? march.myMemberCount : march.otherMemberCount, true);
        SetText(Components.Label_ShipCount, march.Ships);
        SetText(Components.Label_Troops, march.Crews);
        SetText(Components.Label_LastTime, march.Guards && march.RemainTime < 1
            ? Text("UI_WATCHTOWER_REINFORCEMENT_ARRIVED") : PublicMethod.TimeToString(Math.Max(0, march.RemainTime)));
        GetControl<ProgressBar>(Components.Slider_Time).Foreground?.SpriteName = march.IsThreat ? "skin_bar_red" : "skin_bar_gold";
        SetProgressBarValue(Components.Slider_Time, march.Done);
        SetText(Components.Label_Assemble, Text(march.Guards ? "UI_BATTLE_SUPPORT_LIST" : march.IsRally && !march.IsThreat ? "UI_BATTLE_RALLY_TITLE"
            : "UI_COMMON_DETAIL_INFO"));
        SetActive(Components.ButtonExt, march.IsThreat || march.IsRally || march.Guards);
    }
}
