namespace GaleHarbour;

/// <summary>Finds a player by name, for a talk, a room or a letter.</summary>
public sealed class ChatUserSearchDlg : UIForm
{
    public enum Components { Label_Title, Button_Close, Iuput_Text_Entry_01, Button_Send, Label_Nobody, Grid_Chat_Search }

    Rows<FoundPlayer> _userGrid = null!;
    Action<FoundPlayer>? _chosen;

    TextInput Input => GetControl<TextInput>(Components.Iuput_Text_Entry_01);

    public override void BindUIControls() => _userGrid = BindList<GridItem_UserSearch, FoundPlayer>(Components.Grid_Chat_Search, player =>
    {
        Close();
        _chosen?.Invoke(player);
    });

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Send, Search);
        Input.ReturnKey = TextInput.OnReturnKey.Submit;
        Input.Submits.Add(Search);
    }

    public override void Open()
    {
        base.Open();
        Input.IsSelected = true;
    }

    /// <summary>What follows when the player has found somebody.</summary>
    public void SetChosen(Action<FoundPlayer> chosen) => _chosen = chosen;

    void Search()
    {
        _userGrid.SetData([]);
        var name = Input.Value.Trim();
        Tell(name == "" ? "ERROR_CHAT_GROUPCHAT_ENTER_LORD_NAME" : "");
        if (name != "") Ask(b => b.GS_SEARCHUSER_REQ(name), Show, failed: () => Tell("ERROR_CHAT_CANT_FIND_PLAYER"));
    }

    void Tell(string key)
    {
        SetActive(Components.Label_Nobody, key != "");
        if (key != "") SetText(Components.Label_Nobody, Text(key));
        Node.Get<Cell>()?.Lay();
    }

    void Show(Fb.GS_SEARCHUSER_ACK ack) =>
        _userGrid.SetData([new(ack.UserID, ack.GuildName, ack.LordName, ack.Power, ack.LordImgIndex, ack.VipLevel,
        ack.Result == R_FAIL_SEARCH_SLEEP_USER)]);
}
