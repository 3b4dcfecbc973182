namespace GaleHarbour;

/// <summary>Greets who comes back after a long time, and hands over what was put aside.</summary>
public sealed class ReturnUserEventDlg : UIForm
{
    public enum Components { Label_Title, Label_CardTitle, Label_CardDetail, Label_DetailInfo, Button_Confirm, Label_Confirm, Label_Time,
        Back_Collider }

    static User Me => User.Instance;

    public static bool IsOffered =>
        (Me.m_sleepAccount || Me.m_returnAccount) && Me.m_sleepExpireDate >= ServerClock.Utc && !PublicMethod.IsBattleRoyalServer();

    public override void BindUIEvents()
    {
        BindClose(Components.Back_Collider);
        BindButton(Components.Button_Confirm, ButtonConfirm);
    }

    public override void Init()
    {
        SetText(Components.Label_Title, Text("UI_RETURN_USER_SUPPORT_TITLE"));
        SetText(Components.Label_CardTitle, Text("UI_RETURN_USER_SUPPORT_SUBTITLE"));
        SetText(Components.Label_CardDetail, Text("UI_RETURN_USER_SUPPORT_DESC_1"));
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_DetailInfo, Text(Me.m_returnAccount ? "UI_RETURN_USER_SUPPORT_DESC_3" : "UI_RETURN_USER_SUPPORT_DESC_2"));
        SetText(Components.Label_Confirm, Text(Me.m_returnAccount ? "UI_RETURN_USER_SUPPORT_BUTTON_2" : "UI_RETURN_USER_SUPPORT_BUTTON_1"));
        if (!IsCalling(ShowTime)) Call(ShowTime, 0, 1);
    }

    void ShowTime()
    {
        if (!Visible || Closing) return;
        if (IsOffered) SetText(Components.Label_Time,
            string.Format(Text("UI_RETURN_USER_SUPPORT_LEFT"), PublicMethod.TimeToString(Me.m_sleepExpireDate - ServerClock.Utc)));
        else Close();
    }

    /// <summary>An account that still sleeps is shown its harbours, to wake one.</summary>
    void ButtonConfirm()
    {
        if (Me.m_returnAccount) Ask(b => b.GS_SLEEP_ACCOUNT_SUPPROT_RESULT_REQ(), Take);
        else SendBytes(b => b.GS_TERRITORY_LIST_REQ());
        Close();
    }

    static void Take(Fb.GS_SLEEP_ACCOUNT_SUPPROT_RESULT_ACK ack)
    {
        Me.m_returnAccount = false;
        var level = ack.VipLevel;
        if (TableReturnUserSupportInfo.Instance.Of(level) is { } support)
            PublicUIMethod.ShowGetItemPackageDlg([.. support.listRewardData.Select(gift => gift.itemKind)],
                [.. support.listRewardData.Select(gift => gift.itemCnt)], 0, default);
    }
}
