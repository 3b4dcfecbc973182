/*
 * Takes in the game server's packets about the publisher's key, the linked account, friends and
 * their presents. Friend lists, friend details and waiting presents are passed to SocialManager,
 * while the key, the reward counts and the fetched goods are booked on the User and the Inventory.
 * The largest handler answers the request that GridItem_FriendList sends when a present is
 * fetched.
 */
namespace GaleHarbour;

public sealed partial class NrReceiveGame
{
    /// <summary>
    /// Under this key the publisher's services know the player. The keys for a picture store that come
    /// along are not kept: nothing is stored there.
    /// </summary>
    void GS_KESTRO_USERKEY_NFY(Fb.GS_KESTRO_USERKEY_NFY nfy)
    {
        // An empty key leaves the one already held in place.
        if (nfy.UserKey != "") User.Instance.kestroEncUserKey = nfy.UserKey;
    }

    void GS_PLATFORM_INFO_UPDATE_ACK(Fb.GS_PLATFORM_INFO_UPDATE_ACK ack)
    {
        // Once the update is accepted, the login status is asked for; its answer arrives in
        // GS_SOCIAL_LOGIN_STATUS_ACK.
        if (!Refused(ack, ack.Result)) User.Instance.SendGS_SOCIAL_LOGIN_STATUS_REQ();
    }

    /// <summary>The first link is rewarded by mail.</summary>
    void GS_SOCIAL_LOGIN_STATUS_ACK(Fb.GS_SOCIAL_LOGIN_STATUS_ACK ack)
    {
        if (ack.Result == 0 && ack.FacebookMail != 0) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_FACEBOOK_GET_FIRSTACCOUNT_MESSAGE"));
    }

    void GS_PLATFORM_FRIEND_LIST_ACK(Fb.GS_PLATFORM_FRIEND_LIST_ACK ack)
    {
        if (!Refused(ack, ack.Result)) SocialManager.Instance.UpdatePlatformFriendInfo(ack);
    }

    void GS_PLATFORM_RECOMMEND_FRIEND_NFY(Fb.GS_PLATFORM_RECOMMEND_FRIEND_NFY nfy)
    {
        if (nfy.Result == 0) SocialManager.Instance.SetFacebookRecommendFriends(nfy);
    }

    void GS_PLATFORM_FRIEND_INFO_GET_ACK(Fb.GS_PLATFORM_FRIEND_INFO_GET_ACK ack)
    {
        if (ack.Result == 0 && ack.FriendInfo is { } friend) SocialManager.Instance.UpdatePlatformRecommendFriendInfo(friend);
    }

    /// <summary>
    /// Replaces the counts and does not add to them; GridItem_FriendList holds them against its
    /// limit.
    /// </summary>
    void GS_PLATFORM_REWARD_COUNT_NFY(Fb.GS_PLATFORM_REWARD_COUNT_NFY nfy) =>
        (User.Instance.FriendSupportRewardCount, User.Instance.FriendActivityRewardCount) =
            (nfy.FriendSupportRewardCount, nfy.FriendActivityRewardCount);

    void GS_PLATFORM_PRESENT_NFY(Fb.GS_PLATFORM_PRESENT_NFY nfy) => SocialManager.Instance.AddPlatformRewardList(nfy);

    void GS_PLATFORM_REWARD_REQUEST_ACK(Fb.GS_PLATFORM_REWARD_REQUEST_ACK ack)
    {
        if (ack.Result != 0) return;
        SocialManager.Instance.DeleteReward(ack.RewardID);
        // With a negative Stamina the present is struck off the list, but no goods are booked and
        // no message appears.
        if (ack.Stamina < 0) return;
        var (user, gains) = (User.Instance, new List<string>());
        foreach (var item in ack.Item)
        {
            Inventory.Instance.AddItemNum(ItemTrace.None, item.ItemKind, item.ItemNum);
            Gain(TableItemInfo.Instance.Get(item.ItemKind)?.itemName, item.ItemNum);
        }
        // The packet brings new totals, not gains, so each gain is the total less what the user
        // has now: 1500 bread after 1000 gives +500. This has to be worked out before assets.Set
        // overwrites the old amounts.
        if (ack.AssetTotal is { } total)
        {
            foreach (var (type, now, before) in ((eRESOURCE_TYPE, long, long)[])[(eRESOURCE_TYPE.eBREAD, total.Bread, user.Bread),
                (eRESOURCE_TYPE.eWOOD, total.Wood, user.Wood), (eRESOURCE_TYPE.eSILVERMINE, total.Silver, user.Silver),
                (eRESOURCE_TYPE.eGOLDMINE, total.Gold, user.Gold)]) Gain(TableItemInfo.Instance.Get((int)type)?.itemName, now - before);
            user.assets.Set(total.Bread, total.Wood, total.Silver, total.Gold);
        }
        // Stamina is the new amount, while RewardStamina is the gain and serves only the message.
        user.LORD.SetStamina(ack.Stamina, ack.StaminaStartTime);
        Gain("RESOURCE_STAMINA", ack.RewardStamina);
        LordChanged();
        if (gains.Count > 0) PublicUIMethod.SetPopUpAlarmMsg(string.Join('\n', gains));

        // Adds a line to the message, and leaves out what has no name or did not grow. An item
        // without a table row is therefore in the inventory but not in the message.
        void Gain(string? name, long count)
        {
            if (count > 0 && name != null) gains.Add($"{Text(name)} : +{count:N0}");
        }
    }
}
