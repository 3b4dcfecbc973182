/*
 * Shows one of three pages in a single form: the friends, what linking an account brings, or the
 * rewards for friends. The chosen tab in _showsFriends and SocialManager.IsLinked together decide
 * which, and Refresh redraws everything from these two and the data SocialManager holds. The
 * invite button links an account first and invites friends once that is done.
 */
namespace GaleHarbour;

/// <summary>The player's friends at the social network, with presents to send and to fetch; and what all of that brings.</summary>
public sealed class FacebookDlg : UIForm
{
    public enum Components
    {
        Label_MiddleTitle, Button_Return, Tap_Button_Friend, Tap_Button_RewardInfo, Label_Talk, Label_InviteFriendNum,
        ScrollView_FriendList,
        Grid_FriendList, Label_InviteNotice, ScrollView_RewardList, Grid_RewardList, Button_Invite, Label_Invite,
        Inert_02, Tap_Friend_Off, Inert_01, Tap_Reward_Off,
    }

    /// <summary>
    /// Place in the reward table, counted from 0, of the row that the reward page leaves out.
    /// </summary>
    const int HiddenReward = 7;

    /// <summary>
    /// Both lists are set in BindUIControls, and Refresh relies on them.
    /// </summary>
    Rows<PlatformFriendInfo> _friends = null!;
    Rows<NrPlatformRewardInfo> _rewards = null!;
    bool _showsFriends = true;

    static SocialManager Social => SocialManager.Instance;

    public override eGameEvent[] updateEventIDs => [eGameEvent.FriendsUpdated];

    public override void BindUIControls()
    {
        _friends = BindList<GridItem_FriendList, PlatformFriendInfo>(Components.Grid_FriendList);
        _rewards = BindList<GridItem_RewardList, NrPlatformRewardInfo>(Components.Grid_RewardList);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Tap_Button_Friend, () => Show(friends: true));
        BindButton(Components.Tap_Button_RewardInfo, () => Show(friends: false));
        BindButton(Components.Button_Invite, OnClick_Invite);
    }

    /// <summary>
    /// Draws the page from what is already known, and only then asks for the login and the friends.
    /// </summary>
    public override void Open()
    {
        base.Open();
        Show(friends: true);
        Social.FacebookLoginAndReqFriend();
    }

    void Show(bool friends)
    {
        _showsFriends = friends;
        Refresh();
    }

    /// <summary>Before the player has linked an account, the friends' page tells what that brings.</summary>
    public override void Refresh()
    {
        // On the friends' tab a linked player gets FRIEND and an unlinked one ACCOUNT; the other
        // tab gives REWARD. The word becomes part of the text keys, as in
        // UI_FACEBOOK_ACCOUNT_TITLE.
        var linked = SocialManager.IsLinked;
        var friends = _showsFriends && linked;
        var page = _showsFriends ? linked ? "FRIEND" : "ACCOUNT" : "REWARD";
        foreach (var part in (ReadOnlySpan<Components>)[Components.Inert_02, Components.Tap_Reward_Off]) SetActive(part, _showsFriends);
        foreach (var part in (ReadOnlySpan<Components>)[Components.Inert_01, Components.Tap_Friend_Off]) SetActive(part, !_showsFriends);
        SetText(Components.Label_MiddleTitle, Text($"UI_FACEBOOK_{page}_TITLE"));
        SetText(Components.Label_Talk, Text($"UI_FACEBOOK_{page}_TANSY"));
        SetText(Components.Label_Invite, Text(linked ? "UI_FACEBOOK_BUTTON_INVITE_FRIEND" : "UI_FACEBOOK_BUTTON_FACEBOOKLOGIN"));
        SetText(Components.Label_InviteFriendNum,
            linked ? $"{Text("UI_FACEBOOK_ACCOUNT_RECOMMEND_COUNT")}: {Social.GetRecommendFriendCount()}/{TablePlatformRewardInfo.MostInvited}"
            : Text("UI_FACEBOOK_ACCOUNT_MESSAGE"));
        // The ACCOUNT page uses the reward list too, so it is the page and not the tab that
        // decides which list is seen.
        SetActive(Components.ScrollView_FriendList, friends);
        SetActive(Components.ScrollView_RewardList, !friends);
        SetActive(Components.Label_InviteNotice, friends && Social.Friends.Count == 0);
        // The index is the row's place in the whole table. The ACCOUNT page takes the first
        // ForLinking rows, the REWARD page all but HiddenReward, so moving rows in the table
        // changes what both pages show.
        if (friends) _friends.SetData(Social.Friends);
        else _rewards.SetData(TablePlatformRewardInfo.Instance.GetList()
            .Where((_, i) => _showsFriends ? i < TablePlatformRewardInfo.ForLinking : i != HiddenReward));
    }

    void OnClick_Invite()
    {
        if (!SocialManager.IsLinked)
        {
            Social.LinkServiceFacebook(null);
            return;
        }
        Kestro.Facebook.Invite(Caption.Translate("Come and sail with me in Gale Harbour!"), (_, invited) =>
        {
            // Null or an empty list means nobody was invited: nothing is sent and no message
            // appears.
            if (invited is not { Length: > 0 }) return;
            // Looks at the count before this round, so at one below MostInvited a choice of three
            // friends still sends all three ids. Once the limit is reached nothing goes to the
            // server, but the message still tells how many were invited.
            if (Social.GetRecommendFriendCount() < TablePlatformRewardInfo.MostInvited)
                SendBytes(b => b.GS_PLATFORM_RECOMMEND_FRIEND_REQUEST_REQ(invited.Select(id => b.PLATFORM_FRIEND_ID(id))));
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_FACEBOOK_INVITE_MESSAGE", invited.Length));
        });
    }
}
