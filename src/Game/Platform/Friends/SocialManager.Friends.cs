/*
 * Links the player's account to Facebook and keeps the friends there together with the presents
 * they have left. LinkServiceFacebook signs in and links; success leads to Linked, which asks for
 * the friends, and a clash of accounts leads to Verified. The request keeps the names in _names
 * and sends the ids to the game server, and UpdatePlatformFriendInfo rebuilds Friends and
 * PlatformRewards from its answer. Later notices patch these lists or set _friendsAt back, so that
 * the next FacebookLoginAndReqFriend asks anew.
 */
using System.Text.Json.Nodes;
using static GaleHarbour.ImportantMessageBoxDlg;

namespace GaleHarbour;

// Friends at the social network: those who play, too, can be sent presents, and leave some.
public sealed partial class SocialManager
{
    /// <summary>
    /// In seconds: after an answer at 1000, FacebookLoginAndReqFriend asks again only past 1600,
    /// unless _friendsAt was set back meanwhile.
    /// </summary>
    const float FriendsStayNew = 600;
    /// <summary>
    /// Error codes of linking: the first two lead to a check of the other account, the third ends
    /// without a message.
    /// </summary>
    const int LinkedElsewhere = -121, LinkedToOther = -122, ToldAlready = -501;

    /// <summary>Those whom the player has invited, and who have come.</summary>
    readonly Dictionary<long, PlatformFriendInfo> _recommended = [];
    Dictionary<string, string> _names = [];
    /// <summary>
    /// When the last list came. Minus infinity stays below the clock even with FriendsStayNew
    /// added, so it forces a new request.
    /// </summary>
    double _friendsAt = double.NegativeInfinity;

    public List<PlatformFriendInfo> Friends { get; } = [];
    /// <summary>What friends have left, also those who are not known yet.</summary>
    public List<PlatformRewardInfo> PlatformRewards { get; } = [];
    public int GetRecommendFriendCount() => _recommended.Count;

    /// <summary>
    /// Needs both the sign-in on the device and the link on the account; without a LocalUser the
    /// comparison gives false.
    /// </summary>
    public static bool IsLinked => Kestro.Facebook.IsLoggedIn() && Kestro.User.LocalUser?.IsLinked("facebook", "facebook_arcade") == true;

    static void FriendsChanged() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.FriendsUpdated, 0);

    /// <summary>Signs in at the social network and links that account to the player's; whoever has done so goes on at once.</summary>
    public void LinkServiceFacebook(Action? linked)
    {
        if (IsLinked)
        {
            if (linked == null) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_ACCOUNT_KESTRO_OVERLAP_FACEBOOK"));
            linked?.Invoke();
            return;
        }
        var wait = Waiting.Begin();
        // A failed sign-in only ends the waiting: no message appears and linked is not called.
        // After a good one the wait goes on until End.
        Kestro.Facebook.LogIn(known =>
        {
            if (known.Success) Kestro.Auth.LinkServiceWithAuthType(Kestro.Auth.AuthType.FACEBOOK, Kestro.Facebook.GetAccessToken(), End);
            else wait.End();
        });

        void End(Kestro.Result answer)
        {
            wait.End();
            if (answer.Success) Linked(linked);
            else if (answer.ErrorCode is LinkedElsewhere or LinkedToOther)
                Kestro.Auth.RequestVerifyAccount(Kestro.Auth.AuthType.FACEBOOK,
                    (result, account) => Verified(result.Success, account, linked));
            else if (answer.ErrorCode != ToldAlready) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_PROBLEM_SERVICE"));
        }
    }

    /// <summary>
    /// The result of the profile request is not looked at, so these steps run whatever it says; the
    /// friend request still checks IsLinked for itself.
    /// </summary>
    void Linked(Action? linked) => Kestro.User.RequestProfile(_ =>
    {
        PopupAccountDlg.SyncAccountInfo();
        FacebookInfoUpdateAndFriendReq();
        FriendsChanged();
        InAppEventLogger.LogAppEvent("Completed_Registration", ("Method", "Facebook"));
        linked?.Invoke();
    });

    /// <summary>The social account belongs to an account already: to this one, to another one here, or to one of another game.</summary>
    void Verified(bool success, string? account, Action? linked)
    {
        var known = success && account != null ? JsonNode.Parse(account) : null;
        var key = known?["userkey"]?.ToString() ?? "";
        // With a LocalUser of key 12, an answer of "12" counts as linked. "34" offers the
        // comparison, unless dup_type is "1", which means a message and a sign-out. Without a key
        // there is only the sign-out.
        if (int.TryParse(key, out var user) && user == Kestro.User.LocalUser?.UserKey) Linked(linked);
        else if (key != "" && known?["dup_type"]?.ToString() != "1")
            ImportantMessageBoxDlg.Show(new Builder()
                .SetText(Text("UI_COMMON_NOTICE"), Text("ERROR_ACCOUNT_KESTRO_OVERLAP_OTHER_CONNECT"))
                .SetPositiveButtonText(Caption.Translate("Compare")).SetButtonCB(answer =>
                {
                    if (answer == IMessageCB.ePositiveButton) show_account_select_dlg(key, known?["account_id"]?.ToString() ?? "");
                    else Kestro.Facebook.LogOut();
                }).Build());
        else
        {
            if (key != "") PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_ACCOUNT_ALREADY_ANOTHERGAME"));
            Kestro.Facebook.LogOut();
        }
    }

    /// <summary>Shows both accounts side by side; the player chooses which one to keep.</summary>
    static void show_account_select_dlg(string userKey, string accountID) => Ask(
        b => b.GS_CHECK_USER_INFO_REQ(long.TryParse(userKey, out var key) ? key : 0),
        ack => AccountLinkDlg.Show(new(ack.LordName, ack.LordImage, ack.LordLevel, ack.LastConnectTime, ack.ServerID), accountID),
        () => AccountLinkDlg.Show(null, accountID));

    /// <summary>Asks for the friends, unless that was done a moment ago.</summary>
    public void FacebookLoginAndReqFriend()
    {
        if (!IsLinked) return;
        // A list that is still new is not fetched again, but the event is raised all the same, so
        // whoever waits for it gets an answer.
        if (Clock.RealNow > _friendsAt + FriendsStayNew) FacebookInfoUpdateAndFriendReq();
        else FriendsChanged();
    }

    public void FacebookInfoUpdateAndFriendReq()
    {
        if (!IsLinked) return;
        var me = Kestro.Facebook.GetUserId();
        User.Instance.SendGS_PLATFORM_INFO_UPDATE_REQ(me);
        Kestro.Facebook.RequestFriends((_, friends) =>
        {
            // Without a list nothing is sent, and the names and friends known so far stay.
            if (friends == null) return;
            // Kept before the ids are sent, because UpdatePlatformFriendInfo takes the names from
            // here when the server answers.
            _names = friends;
            SendBytes(b => b.GS_PLATFORM_FRIEND_LIST_REQ(me, friends.Keys.Select(id => b.PLATFORM_FRIEND_ID(id))));
        });
    }

    public void UpdatePlatformFriendInfo(Fb.GS_PLATFORM_FRIEND_LIST_ACK ack)
    {
        var rewards = new List<PlatformRewardInfo>();
        foreach (var reward in ack.Reward) rewards.Add(new(reward));
        PlatformRewards.Clear();
        // OrderBy is stable: rewards of one type keep the server's order.
        PlatformRewards.AddRange(rewards.OrderBy(reward => reward.RewardType));
        Friends.Clear();
        foreach (var friend in ack.FriendInfo)
        {
            var known = new PlatformFriendInfo();
            known.Set(friend);
            known.recommendFriend = _recommended.ContainsKey(known.SN);
            Friends.Add(known);
        }
        // Invited friends whom the server did not list are added, without doubling an SN. ToArray
        // finishes the comparison with Friends before AddRange changes that list.
        Friends.AddRange(_recommended.Values.Where(friend => !Friends.Exists(known => known.SN == friend.SN)).ToArray());
        foreach (var friend in Friends)
        {
            // A reward whose SN fits no friend stays in PlatformRewards alone.
            friend.RewardList = [.. rewards.Where(reward => reward.SN == friend.SN).OrderBy(reward => reward.RewardType)];
            friend.PlatformName = _names.GetValueOrDefault(friend.PlatformID, friend.PlatformName);
        }
        // The operands are swapped so that true comes first: invited friends lead the list. Within
        // each group the order is not guaranteed, as List.Sort is not stable.
        Friends.Sort((one, other) => other.recommendFriend.CompareTo(one.recommendFriend));
        _friendsAt = Clock.RealNow;
        FriendsChanged();
    }

    public void SetFacebookRecommendFriends(Fb.GS_PLATFORM_RECOMMEND_FRIEND_NFY nfy)
    {
        // Each notice replaces the whole set; whoever is missing from it no longer counts as
        // invited.
        _recommended.Clear();
        foreach (var friend in nfy.PlatformFriends)
            _recommended[friend.FriendSN] =
                new()
                {
                    SN = friend.FriendSN, PlatformID = friend.PlatformID, LordLevel = friend.LordLevel,
                    recommendFriend = true, NeedRequestInfo = true,
                };
        _friendsAt = float.NegativeInfinity;
        if (Friends.Count > 0) FacebookInfoUpdateAndFriendReq();   // the player may be looking for those who have just come
    }

    public void UpdatePlatformRecommendFriendInfo(Fb.PLATFORM_FRIEND friend)
    {
        // Details of someone who is not in Friends are dropped, without an event.
        if (Friends.Find(known => known.SN == friend.SN) is not { } asked) return;
        asked.Set(friend);
        FriendsChanged();
    }

    public void AddPlatformRewardList(Fb.GS_PLATFORM_PRESENT_NFY nfy)
    {
        // The id decides: a known reward only gets its new time, another one joins PlatformRewards
        // and, if the giver is in Friends, that friend's list too.
        foreach (var reward in nfy.PlatformRewards)
            if (PlatformRewards.Find(known => known.PlatformRewardID == reward.PlatformRewardID) is { } known)
                known.RegisterTime = reward.RegisterTime;
            else
            {
                PlatformRewards.Add(new(reward));
                Friends.Find(friend => friend.SN == reward.SN)?.RewardList.Add(new(reward));
            }
        PlatformRewards.Sort((one, other) => one.RewardType.CompareTo(other.RewardType));
        _friendsAt = float.NegativeInfinity;
        FriendsChanged();
    }

    /// <summary>The friend whose present waits longest to be seen.</summary>
    public PlatformFriendInfo? GetRecentGiver() =>
        PlatformRewards.Select(reward => Friends.Find(friend => friend.SN == reward.SN)).FirstOrDefault(friend => friend != null);

    public void DeleteReward(long rewardID)
    {
        PlatformRewards.RemoveAll(reward => reward.PlatformRewardID == rewardID);
        // The reward may stand in both places, so it must leave both, or the friend would still
        // show it.
        foreach (var friend in Friends) friend.RewardList.RemoveAll(reward => reward.PlatformRewardID == rewardID);
        FriendsChanged();
    }

    /// <summary>Another player takes over.</summary>
    public void Clear()
    {
        Friends.Clear();
        PlatformRewards.Clear();
        _recommended.Clear();
        // Makes the next player's first request go to the server, even within the ten minutes.
        _friendsAt = float.NegativeInfinity;
    }
}
