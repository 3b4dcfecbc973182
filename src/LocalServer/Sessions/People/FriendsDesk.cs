namespace GaleHarbour.Server;

/// <summary>
/// Friends at the social network are neighbours. Each day some leave a gift, and who gets a present says thanks with another.
/// </summary>
sealed class FriendsDesk : Desk
{
    const short Arrival = 3, Activity = 4, Support = 5;
    const int FriendsFromTheStart = 6, GiftsOfAKind = 50;
    const long GiftsWait = 7 * OneDay;
    const float ThanksAfter = 60;

    bool _linkedNow;

    /// <summary>Always the same for a player.</summary>
    static IEnumerable<Person> Acquaintances(Player player) =>
        Person.AllNeighbours.OrderBy(person => unchecked((uint)(person.Id * 40503 + player.Uid * 7919)) % 10007);

    internal static IEnumerable<Person> FriendsOf(Player player) => Acquaintances(player)
        .Where((person, i) => i < FriendsFromTheStart || player.Friends.Invited.Contains(person.Id));

    /// <summary>Who would come if he was asked.</summary>
    internal static IEnumerable<Person> StrangersTo(Player player) => Acquaintances(player).Except(FriendsOf(player));

    internal void SendFriends()
    {
        if (!Me.Friends.IsLinked) return;
        RewardInvitations();
        SendInvited();
        SendTaken();
        SendGifts();
    }

    /// <summary>Each day two of them leave a gift. Who stays away for long finds those of the last days.</summary>
    internal void MeetFriends()
    {
        Me.Friends.Taken.Clear();
        Me.Friends.Gifts.RemoveAll(gift => gift.Type != Arrival && gift.At <= LocalServer.Now - GiftsWait);
        Person[] all = [.. FriendsOf(Me)];
        LeaveGift(all[Me.Day % all.Length].Id, Support);
        LeaveGift(all[(Me.Day + 3) % all.Length].Id, Activity);
    }

    void LeaveGift(long from, short type)
    {
        Me.Friends.Gifts.Add(new(Server.State.NextId(), from, type, LocalServer.Now));
        Me.Friends.Came[from] = LocalServer.Now;
    }

    /// <summary>For each friend who has come at the player's word a reward lies there, once.</summary>
    void RewardInvitations()
    {
        if (Server.IsAbroad) return;   // it is gold, which waits at home
        foreach (var friend in Me.Friends.Invited.Skip(Me.Friends.Rewarded)) LeaveGift(friend, Arrival);
        Me.Friends.Rewarded = Me.Friends.Invited.Count;
    }

    internal void Thank(Person friend)
    {
        LeaveGift(friend.Id, Support);
        SendGifts();
    }

    void SendInvited() => Send(b => b.GS_PLATFORM_RECOMMEND_FRIEND_NFY(0,
        FriendsOf(Me).Where(friend => Me.Friends.Invited.Contains(friend.Id))
        .Select(friend => b.PLATFORM_RECOMMEND_FRIEND(At<AccountDesk>().Account.Uid, friend.Id, $"{friend.Id}", LordLevel: friend.Level))));

    void SendTaken() =>
        Send(b => b.GS_PLATFORM_REWARD_COUNT_NFY(Me.Friends.Taken.GetValueOrDefault(Support),
            Me.Friends.Taken.GetValueOrDefault(Activity)));

    void SendGifts() => Send(b => b.GS_PLATFORM_PRESENT_NFY(Gifts(b)));

    IEnumerable<Offset<Fb.PLATFORM_REWARD>> Gifts(FlatBufferBuilder b) =>
        Me.Friends.Gifts.Select(gift => b.PLATFORM_REWARD(gift.Id, gift.From, At<AccountDesk>().Account.Uid, PlatformID: $"{gift.From}",
            RewardType: gift.Type, RegisterTime: gift.At));

    Offset<Fb.PLATFORM_FRIEND> Friend(FlatBufferBuilder b, Person friend) => b.PLATFORM_FRIEND(friend.Id, PlatformID: $"{friend.Id}",
        ServerID: Server.Id, LordName: friend.Name,
        LastConnectTime: Me.Visitors.Contains(friend.Id) ? LocalServer.Now
            : Server.Alliances.SeenAt(friend, Me.Friends.Came.GetValueOrDefault(friend.Id)),
        BattlePower: friend.Power, ImageID: friend.Face, LordLevel: friend.Level,
        PresentReceiveTime: Me.Friends.Sent.GetValueOrDefault(friend.Id));

    void GS_PLATFORM_INFO_UPDATE_REQ(Fb.GS_PLATFORM_INFO_UPDATE_REQ request)
    {
        _linkedNow = !Me.Friends.IsLinked;
        if (_linkedNow)
        {
            Me.Friends.IsLinked = true;
            foreach (var reward in TablePlatformRewardInfo.Instance.GetList().Take(TablePlatformRewardInfo.ForLinking))
                At<MailDesk>().Give(reward.title, reward.helpDesc, reward.gold,
                    [.. reward.items.Select(item => (item.itemKind, item.itemCnt))]);
            MeetFriends();
            SendFriends();
        }
        Send(b => b.GS_PLATFORM_INFO_UPDATE_ACK());
    }

    void GS_SOCIAL_LOGIN_STATUS_REQ(Fb.GS_SOCIAL_LOGIN_STATUS_REQ request)
    {
        var linked = (sbyte)request.Facebook;
        var mail = (sbyte)(_linkedNow ? linked : 0);
        _linkedNow = false;
        Send(b => b.GS_SOCIAL_LOGIN_STATUS_ACK(Facebook: linked, FacebookMail: mail));
    }

    void GS_PLATFORM_FRIEND_LIST_REQ(Fb.GS_PLATFORM_FRIEND_LIST_REQ request) =>
        Send(b => b.GS_PLATFORM_FRIEND_LIST_ACK(0, Gifts(b), FriendsOf(Me).Select(friend => Friend(b, friend))));

    void GS_PLATFORM_FRIEND_INFO_GET_REQ(Fb.GS_PLATFORM_FRIEND_INFO_GET_REQ request)
    {
        var friend = FriendsOf(Me).FirstOrDefault(friend => friend.Id == request.FriendSN);
        Send(b => friend == null ? b.GS_PLATFORM_FRIEND_INFO_GET_ACK(R_FAIL_PLATFORM_REWARD_GET)
            : b.GS_PLATFORM_FRIEND_INFO_GET_ACK(0, Friend(b, friend)));
    }

    void GS_PLATFORM_SEND_PRESENT_REQ(Fb.GS_PLATFORM_SEND_PRESENT_REQ request)
    {
        var (me, id, now) = (Me, request.FriendPlatformID, LocalServer.Now);
        var friend = FriendsOf(me).FirstOrDefault(friend => $"{friend.Id}" == id);
        var result = Judge(friend == null ? R_FAIL_COMMON_WRONG_REQ
            : now < me.Friends.Sent.GetValueOrDefault(friend.Id) + OneDay ? R_FAIL_PLATFORM_SEND_PRESENT_COOLTIME
            : R_OK);
        if (result == 0)
        {
            me.Friends.Sent[friend!.Id] = now;
            At<PromiseDesk>().Give(Promise.Deed.GiveThanks, ThanksAfter, friend.Id);
        }
        Send(b => b.GS_PLATFORM_SEND_PRESENT_ACK(result, id, now));
    }

    void GS_PLATFORM_RECOMMEND_FRIEND_REQUEST_REQ(Fb.GS_PLATFORM_RECOMMEND_FRIEND_REQUEST_REQ request)
    {
        var invited = Me.Friends.Invited;
        foreach (var wanted in request.FriendPlatformID)
            if (invited.Count < TablePlatformRewardInfo.MostInvited
                && StrangersTo(Me).FirstOrDefault(person => $"{person.Id}" == wanted.PlatformID) is { } stranger)
                invited.Add(stranger.Id);
        Send(b => b.GS_PLATFORM_RECOMMEND_FRIEND_REQUEST_ACK(0, invited.Count));
        SendFriends();
    }

    void GS_PLATFORM_REWARD_REQUEST_REQ(Fb.GS_PLATFORM_REWARD_REQUEST_REQ request)
    {
        var (id, friends) = (request.RewardID, Me.Friends);
        var gift = friends.Gifts.Find(gift => gift.Id == id);
        var reward = TablePlatformRewardInfo.Instance.GetList().Find(row => row.rewardType == gift?.Type);
        var result = Judge(gift == null || reward == null ? R_FAIL_PLATFORM_REWARD_GET
            : friends.Taken.GetValueOrDefault(gift.Type) >= GiftsOfAKind ? R_FAIL_PLATFORM_MAX_COUNT : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_PLATFORM_REWARD_REQUEST_ACK(result, id));
            return;
        }
        friends.Gifts.Remove(gift!);
        friends.Taken[gift!.Type] = friends.Taken.GetValueOrDefault(gift.Type) + 1;
        At<LordDesk>().Rest();
        Me.Bread += reward!.bread;
        Me.Wood += reward.wood;
        Me.Silver += reward.silver;
        Me.Gold += reward.gold;
        var before = Me.Stamina;
        Me.Stamina = Math.Max(before, Math.Min(At<LordDesk>().MostStamina, before + reward.stamina));
        foreach (var item in reward.items) Gain(item.itemKind, item.itemCnt);
        SendTaken();
        Send(b => b.GS_PLATFORM_REWARD_REQUEST_ACK(0, id,
            AssetTotal: b.ASSET(Bread: Me.Bread, Wood: Me.Wood, Silver: Me.Silver, Gold: Me.Gold),
            Item: reward.items.Select(item => b.ITEM(item.itemKind, item.itemCnt)), Stamina: Me.Stamina, StaminaStartTime: Me.StaminaAt,
            RewardStamina: Me.Stamina - before));
    }
}
