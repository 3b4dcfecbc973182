namespace GaleHarbour;

/// <summary>When the port was under a truce, and why each ended. Further pages come when the list comes to its end.</summary>
public sealed class WarProtectionDlg : UIForm
{
    public enum Components { Button_Return, Grid_Protectionlog, Label_Description }

    int _taken;   // of the player's log
    bool _isMax;
    Rows<GridItem_Protectionlog_Info> _list = null!;

    public override void BindUIControls() =>
        _list = BindList<GridItem_Protectionlog, GridItem_Protectionlog_Info>(Components.Grid_Protectionlog);

    public override void Init()
    {
        _list.Grid.SetLimitOverCallback(null, AskForMore);
        SetText(Components.Label_Description, Text("UI_PROTECT_LOG_DESC"));
    }

    /// <summary>Asks for the log, and opens it when there is anything in it.</summary>
    public static void Visit() => Ask(b => b.GS_PROTECTION_LOG_GET_REQ(UserID: User.Instance.UID), ack =>
    {
        User.Instance.ProtectionLogs.AddProtectionLogList(ack);
        if (User.Instance.ProtectionLogs.GetProtectionLogList().Count == 0)
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_NO_USE_SHIELD_DATA_MESSAGE"));
        else UIFormManager.Instance.OpenUIForm<WarProtectionDlg>();
    });

    public override void Open()
    {
        base.Open();
        ShowMore();
    }

    /// <summary>Adds what is new in the player's log.</summary>
    void ShowMore()
    {
        var logs = User.Instance.ProtectionLogs.GetProtectionLogList();
        _list.SetData([.. _list, .. logs.Skip(_taken).Where(log => log.eLogType != ePROTECTION_LOG_TYPE.ePROTECTION_LOG_NONE)
            .Select(log => new GridItem_Protectionlog_Info { protectionLog = log })], toStart: false);
        _taken = logs.Count;
    }

    void AskForMore()
    {
        if (_isMax || User.Instance.ProtectionLogs.GetProtectionLogList() is not [.., var oldest]) return;
        Ask(b => b.GS_PROTECTION_LOG_GET_REQ(UserID: User.Instance.UID, LogID: oldest.logID), ack =>
        {
            _isMax = ack.LogList.Count == 0;
            User.Instance.ProtectionLogs.AddProtectionLogList(ack);
            ShowMore();
        });
    }
}
