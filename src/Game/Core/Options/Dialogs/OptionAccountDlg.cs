namespace GaleHarbour;

/// <summary>The player's account: what it is linked to, and how to leave it.</summary>
public sealed class OptionAccountDlg : UIForm, ILocalized
{
    public enum Components
    {
        Button_Return, Label_Title, Sprite_UserPortrait, Sprite_VipLv_User, Label_UserName, Label_CastleLevel, Label_AccountState,
        Label_Account_State1, Label_Account_State2, Label_Account_State3,
        Infinity_Grid_Script, Label_AccountNumber, Secession, Sprite_Secession_Back, Label_Secession,
    }

    Rows<AccountMenuInfo> _list = null!;

    public override void BindUIControls() => _list = BindList<GridItem_AccountMenu, AccountMenuInfo>(Components.Infinity_Grid_Script);

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Secession_Back, () => Ask(b => b.GS_OUTMEMBER_COUNT_GET_REQ(SN: User.Instance.UserSN)));
    }

    public void OnLocalize() => SetLordInfo();

    public void SetLordInfo()
    {
        OptionMainDlg.ShowLord(this, Components.Label_UserName, Components.Sprite_UserPortrait, Components.Sprite_VipLv_User,
            Components.Label_CastleLevel);
        SetText(Components.Label_Secession, Text("UI_OPTION_LEAVE"));
        SetAccountInfo();
    }

    public void SetAccountInfo()
    {
        var user = Kestro.User.LocalUser;
        SetText(Components.Label_AccountNumber, string.Format(Text("UI_OPTION_MEMBER_NUMBER"), user?.UserKey ?? 0));
        var links = new List<(string Line, bool Linked)> { ("UI_OPTION_ACCOUNT_CONNECT_KESTRO", user?.IsLinked("kestro") == true) };
        if (!User.IsChina())
        {
            links.Insert(0, ("UI_OPTION_ACCOUNT_CONNECT_FACEBOOK", user?.IsLinked("facebook", "facebook_arcade") == true));
            if (PopupAccountDlg.HasStore) links.Add(("UI_OPTION_ACCOUNT_CONNECT_GOOGLE", user?.IsLinked("google") == true));
        }
        SetActive(Components.Label_AccountState, !links.Exists(link => link.Linked));
        for (var i = 0; i < 3; i++)
        {
            SetActive(Components.Label_Account_State1 + i, i < links.Count);
            if (i < links.Count)
                SetText(Components.Label_Account_State1 + i,
                    string.Format(Text(links[i].Line),
                        Text(links[i].Linked ? "UI_OPTION_ACCOUNT_YES_CONNECT" : "UI_OPTION_ACCOUNT_NO_CONNECT")));
        }
        Node.Get<Cell>()?.Lay();
    }

    public void SetAccountMenuList()
    {
        var all = new List<AccountMenuInfo> { new(AccountMenuInfo.Type.AccountInterlock), new(AccountMenuInfo.Type.ChangeLord),
            new(AccountMenuInfo.Type.Logout) };
        if (!User.IsPartner() && !User.IsReviewLive()) all.Add(new(AccountMenuInfo.Type.AgainViewIntroMovie));
        _list.SetData(all);
    }
}
