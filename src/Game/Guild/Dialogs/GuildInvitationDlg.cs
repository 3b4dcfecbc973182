namespace GaleHarbour;

/// <summary>Lords without an alliance, whom the player may ask into his.</summary>
public sealed class GuildInvitationDlg : GuildForm
{
    public enum Components { Button_Return, Grid_UserList }

    Rows<GridItem_GuildInviteUserList.Candidate> _people = null!;
    readonly List<GridItem_GuildInviteUserList.Candidate> _known = [];
    int _page, _pages;

    public static void OpenList() => AskFor(1, ack =>
    {
        if (ack.UserListNum == 0) Refuse("ERROR_SEARCH_NO_RESULT");
        else UIFormManager.Instance.OpenUIForm<GuildInvitationDlg>()?.Take(ack);
    });

    static void AskFor(int page, Action<Fb.GS_GUILD_INVITE_USER_LIST_ACK> answered) =>
        Ask(b => b.GS_GUILD_INVITE_USER_LIST_REQ((short)page), answered);

    public override void BindUIControls()
    {
        _people = BindList<GridItem_GuildInviteUserList, GridItem_GuildInviteUserList.Candidate>(Components.Grid_UserList);
        _people.Grid.SetLimitOverCallback(null, () =>
        {
            if (_page < _pages) AskFor(_page + 1, Take);
        });
    }

    /// <summary>Whom the player has asked stays grey, whatever else happens in the alliance.</summary>
    public override void Refresh() => _people.RefreshRows();

    void Take(Fb.GS_GUILD_INVITE_USER_LIST_ACK ack)
    {
        (_page, _pages) = (ack.CurPageNum, ack.MaxPageNum);
        foreach (var who in ack.UserList)
            if (!_known.Exists(known => known.Id == who.UserID))
                _known.Add(new(who.UserID, who.UserName, who.UserImg, who.UserPower, who.CastleLevel));
        _people.SetData(_known, toStart: _page == 1);
    }
}
