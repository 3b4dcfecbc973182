namespace GaleHarbour;

/// <summary>The battle between servers: how long it lasts, who leads, and the way there or home.</summary>
public sealed class IntegratedServerInfoDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Sprite_Question, Label_Description, Label_Time, Label_PowerNum, Grid_Top,
        Grid_RankDetailList, Button_Confirm, Label_Confirm,
    }

    const int Top = 3;

    Rows<RankerPlace> _top = null!, _others = null!;

    static SeaOfDeathSeason Season => User.Instance.m_SeaOfDeathSeasonInfo;

    public override void BindUIControls()
    {
        _top = BindList<GridItem_RankTop, RankerPlace>(Components.Grid_Top);
        _others = BindList<GridItem_RankDetail, RankerPlace>(Components.Grid_RankDetailList);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () =>
            UIFormManager.Instance.GetUIForm<BaseQuestionDlg>()?.OpenAnswer(eANSWER_TTYPE.BATTLEROYAL));
        BindButton(Components.Button_Confirm, () =>
        {
            if (PublicMethod.IsBattleRoyalServer()) AskToGoHome();
            else if (PublicMethod.IsInProgressBattleRoyal()) IntegratedServerGoldDlg.Apply();
            else Refuse("ERROR_COMBINE_SERVER_BATTLE_NOT_OPEN", Season.TimeLeft);
        });
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserLordInfoUpdated, eGameEvent.BattleRoyalUpdated];

    public override void Open()
    {
        base.Open();
        SendBytes(b => b.GS_BATTLEROYAL_SEASON_REQ(User.Instance.UID));
        var places = SeasRanking.PlacesOn(Season.ServerID);
        _top.SetData(places.Take(Top));
        _others.SetData(places.Skip(Top));
        Refresh();
        Call(Tick, 0, 1);
    }

    public override void Refresh()
    {
        var isThere = PublicMethod.IsBattleRoyalServer();
        SetText(Components.Label_PowerNum, User.Instance.LORD.GetBattlePower(), true);
        SetText(Components.Label_Confirm, Text(isThere ? "UI_COMBINE_SERVER_BATTLE_BUTTON_RETURN"
            : User.Instance.BattleUserStatus > eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_COPY_COMPLETE
            ? "UI_COMBINE_SERVER_BATTLE_BUTTON_JOIN_AGAIN" : "UI_COMBINE_SERVER_BATTLE_BUTTON_JOIN"));
        Grey(Components.Button_Confirm, Season.CurrentState == 0);
    }

    void Tick() => SetText(Components.Label_Time, string.Format(Text(PublicMethod.IsInProgressBattleRoyal()
        ? "UI_COMBINE_SERVER_BATTLE_TIME_CLOSE" : "UI_COMBINE_SERVER_BATTLE_TIME_NEXT"), Season.TimeLeft));

    public static void AskToGoHome() => PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_COMBINE_SERVER_BATTLE_EXIT_NOTICE"),
        Text("UI_COMBINE_SERVER_BATTLE_BUTTON_RETURN"), GoHome, Text("UI_COMMON_CONFIRM_CANCEL"));

    public static void GoHome() => Ask(b => b.GS_BATTLEROYAL_MOVE_TO_NORMALSERVER_REQ(User.Instance.UID), _ => { },
        (Fb.GS_SEAOFDEATH_MOVE_TO_NORMALSERVER_ACK _) => { });
}
