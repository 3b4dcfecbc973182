using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class FriendTests
{
    [Fact]
    public void Friends_are_found_by_linking_an_account_and_pass_on_presents()
    {
        using var client = new TestClient();
        KestroURL.IsOwnServer = true;
        client.EnterPort("ann");
        client.Run(1);
        var (ann, social) = (client.Server.State.Players[0], SocialManager.Instance);
        Node.FindActive("@TerritoryUnitRoot")!.GetBelow<TerritoryFacebookStatue>()!.OnClick();
        client.Run(1);
        Assert.Equal("Link", client.Text("Label_Invite"));
        client.Tap("Button_Invite");
        client.Until(() => social.Friends.Count == 6);
        Assert.Equal("Invite", client.Text("Label_Invite"));
        var giver = social.Friends.Find(friend => friend.RewardList is [{ RewardType: PlatformRewardInfo.FriendSupport }, ..])!;
        Assert.NotNull(social.GetRecentGiver());

        ann.Stamina = 5;
        User.Instance.LORD.SetStamina(5);
        void TapGift(PlatformFriendInfo friend) => client.Tap(UIFormManager.Instance.FindUIForm<FacebookDlg>()!.Node
            .AllBelow<GridItem_FriendList>().Find(row => row.Record == friend)!.Node.Find("Button_Gift")!);
        TapGift(giver);
        client.Until(() => User.Instance.LORD.GetStamina() > 5);
        Assert.Equal(ann.Stamina, User.Instance.LORD.GetStamina());
        Assert.Empty(giver.RewardList);

        client.Run(1);
        TapGift(giver);   // a present in return
        client.Run(1);
        Assert.False(giver.CanSendPresent);
        client.Until(() => social.PlatformRewards.Exists(reward => reward.SN == giver.SN), 90);

        client.Tap("Button_Invite");
        client.Until(() => social.Friends is [{ recommendFriend: true, LordName: not "" }, ..] and { Count: 8 });
        client.Run(1);
        var gold = ann.Gold;
        TapGift(social.Friends[0]);
        client.Until(() => social.Friends[0].RewardList.Count == 0);
        Assert.Equal((gold + 50, gold + 50), (ann.Gold, User.Instance.Gold));
    }

    [Fact]
    public void Gifts_wait_for_a_week_beside_each_other_and_rewards_for_invitations_as_long_as_it_takes()
    {
        const int Day = 86400, Week = 7, Invited = 25, Arrival = 3;
        using var client = new TestClient();
        client.EnterPort("ann");
        var (ann, desk) = (client.Server.State.Players[0], client.Server.Sessions[0].At<FriendsDesk>());
        client.Server.After(0, () =>
        {
            ann.Friends.IsLinked = true;
            ann.Friends.Invited = [.. FriendsDesk.StrangersTo(ann).Take(Invited).Select(friend => friend.Id)];
            desk.SendFriends();
        });
        for (var day = 0; day < 30; day++) client.Server.Step(Day);
        client.Server.After(0, () => desk.Thank(FriendsDesk.FriendsOf(ann).First(friend => friend.Id == ann.Friends.Gifts[^2].From)));
        client.Server.Step(1);
        Assert.Equal((Invited, 2 * Week + 1),
            (ann.Friends.Gifts.Count(gift => gift.Type == Arrival), ann.Friends.Gifts.Count(gift => gift.Type != Arrival)));
    }

    [Fact]
    public void A_friend_was_here_when_he_left_a_present_also_when_that_is_taken()
    {
        const int Hour = 3600;
        using var client = new TestClient();
        client.EnterPort("ann");
        var (ann, desk) = (client.Server.State.Players[0], client.Server.Sessions[0].At<FriendsDesk>());
        ann.Friends.Invited = [.. FriendsDesk.StrangersTo(ann).Select(friend => friend.Id)];
        var friend = FriendsDesk.FriendsOf(ann).First(friend => client.Server.Alliances.SeenAt(friend) < LocalServer.Now - 5 * Hour);
        var came = LocalServer.Now;
        client.Server.After(0, () => desk.Thank(friend));
        client.Server.Step(Hour);
        ann.Friends.Gifts.Clear();
        SendBytes(b => b.GS_PLATFORM_FRIEND_LIST_REQ());
        client.Until(() => SocialManager.Instance.Friends.Find(each => each.SN == friend.Id)?.LastConnectTime >= came);
    }

    [Fact]
    public void A_social_account_that_is_linked_already_can_be_taken_over()
    {
        using var client = new TestClient();
        KestroURL.IsOwnServer = true;
        client.EnterPort("ann");
        client.Run(1);
        var other = new Player { Uid = 4711, Name = "Bob", Buildings = client.Server.State.Players[0].Buildings };
        client.Server.State.Players.Add(other);
        Prefs.Set("social_owner", 4711);
        Prefs.Set("social_4711", 2);
        SocialManager.Instance.LinkServiceFacebook(null);
        client.Tap("Button_Yes");
        client.Until(() => UIFormManager.Instance.isShow<AccountLinkDlg>());
        Assert.Equal("Bob", client.Text("Label_Name1"));
        Assert.False(SocialManager.IsLinked);
        client.Tap("Button_Connect");
        var me = (int)User.Instance.UserSN;
        client.Tap("Button_Yes");
        client.Until(() => Prefs.GetInt("social_owner") == me);
        Assert.Equal((2, 0), (Prefs.GetInt($"social_{me}"), Prefs.GetInt("social_4711")));
    }
}
