namespace GaleHarbour;

/// <summary>Which notifications the player wants. Those at night need those about offers.</summary>
public sealed class OptionPushDlg : UIForm
{
    public enum Components { Button_Return, Infinity_Grid_Script }

    static readonly PUSHMESSAGE_TYPE[] PUSHOPTION_ORDER =
    [
        PUSHMESSAGE_TYPE.PUSH_ALL, PUSHMESSAGE_TYPE.PUSH_EVENT_RANK, PUSHMESSAGE_TYPE.PUSH_GUILD, PUSHMESSAGE_TYPE.PUSHMSG_GUILD_RAID,
        PUSHMESSAGE_TYPE.PUSH_UPGRADE, PUSHMESSAGE_TYPE.PUSH_PRODUCE,
        PUSHMESSAGE_TYPE.PUSH_BATTLE, PUSHMESSAGE_TYPE.PUSH_FLEET, PUSHMESSAGE_TYPE.PUSH_TERRITORY, PUSHMESSAGE_TYPE.PUSH_EMPIRE,
        PUSHMESSAGE_TYPE.PUSH_NIGHT, PUSHMESSAGE_TYPE.PUSH_ADVERTISE,
    ];

    /// <summary>In the order of the list; empty until it is filled.</summary>
    PushMessageInfo[] _rows = [];

    Rows<PushMessageInfo> _list = null!;

    public override void BindUIControls()
    {
        _list = BindList<GridItem_PushMessage, PushMessageInfo>(Components.Infinity_Grid_Script);
    }

    public void SetPushItemList()
    {
        _rows = [.. PUSHOPTION_ORDER.Select(type => new PushMessageInfo(type, OptionManager.Instance.GetIsRecvPushMessage((int)type)))];
        _list.SetData(_rows);
    }

    PushMessageInfo Row(PUSHMESSAGE_TYPE type) => _rows[Array.IndexOf(PUSHOPTION_ORDER, type)];

    /// <summary>The player has switched a row.</summary>
    public void Toggle(PushMessageInfo row)
    {
        row._bPush = !row._bPush;
        switch (row._type)
        {
            case PUSHMESSAGE_TYPE.PUSH_ALL:
                foreach (var other in _rows) other._bPush = row._bPush;
                break;
            case PUSHMESSAGE_TYPE.PUSH_NIGHT:
                Confirm("NIGHT", row._bPush);
                if (row._bPush) Row(PUSHMESSAGE_TYPE.PUSH_ADVERTISE)._bPush = true;
                break;
            case PUSHMESSAGE_TYPE.PUSH_ADVERTISE:
                Confirm("AD", row._bPush);
                if (!row._bPush) Row(PUSHMESSAGE_TYPE.PUSH_NIGHT)._bPush = false;
                break;
        }
        var all = Row(PUSHMESSAGE_TYPE.PUSH_ALL);
        all._bPush = _rows.All(other => other == all || other._bPush);
        OptionManager.Instance.PushMessage_All = OptionManager.Switch(all._bPush);
        foreach (var shown in _list.Grid.Rows) (shown as GridItem_PushMessage)?.UpdateData(animate: true);
    }

    /// <summary>The player's consent, or its end, is confirmed with its day.</summary>
    static void Confirm(string what, bool on)
    {
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"),
            string.Format(Text($"UI_OPTION_SYSTEM_PUSH_{what}_{(on ? "YES" : "NO")}_MESSAGE"),
                $"{ServerClock.Local(ServerClock.Utc):yyyy-MM-dd}"), Text("UI_COMMON_CONFIRM_CHECK"));
    }

    public void SavePushOption()
    {
        if (_rows.Length == 0) return;
        var options = OptionManager.Instance;
        bool Changed(PUSHMESSAGE_TYPE type) => options.GetIsRecvPushMessage((int)type) != Row(type)._bPush;
        var (night, offers) = (Changed(PUSHMESSAGE_TYPE.PUSH_NIGHT), Changed(PUSHMESSAGE_TYPE.PUSH_ADVERTISE));
        foreach (var row in _rows) options.SetIsRecvPushMessage((int)row._type, row._bPush);
        if (offers && Kestro.User.LocalUser != null) Kestro.Message.SetPushEnabled(Row(PUSHMESSAGE_TYPE.PUSH_ADVERTISE)._bPush, null);
        options.SendDataToServer(night, offers);
    }

    public override void Close()
    {
        SavePushOption();
        base.Close();
    }
}
