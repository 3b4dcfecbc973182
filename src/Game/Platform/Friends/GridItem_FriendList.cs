/*
 * Draws one friend's row, whose single button either fetches the first waiting present or sends
 * one. Show picks the button's text and greys it, and asks the server for the details of a friend
 * of whom only the id is known. OnClick_Gift makes the same choice at the press, leaves fetching
 * to Take and redraws the row.
 */
namespace GaleHarbour;

/// <summary>A friend, with a present to send, or one that waits to be taken.</summary>
public sealed class GridItem_FriendList : Row<PlatformFriendInfo>
{
    public enum Components
    {
        Sprite_FacebookPicture, Sprite_RecommendFriend, Label_ONEID, Label_CastleNum, Label_FacebookID, Label_LastDateNum,
        Button_Gift, Label_Gift,
    }

    const int GiftsADay = 50;

    protected override void BindEvents() => BindButton(Components.Button_Gift, OnClick_Gift);

    protected override void Show(PlatformFriendInfo friend)
    {
        SetPortrait_Lord(Components.Sprite_FacebookPicture, friend.ImageID);
        SetActive(Components.Sprite_RecommendFriend, friend.recommendFriend);
        SetText(Components.Label_ONEID, friend.LordName);
        SetText(Components.Label_CastleNum, PublicUIMethod.GetBuildingLevelString(friend.LordLevel));
        SetText(Components.Label_FacebookID, friend.PlatformName == friend.LordName ? "" : friend.PlatformName);
        SetText(Components.Label_LastDateNum, PublicUIMethod.GetAge(friend.LastConnectTime));
        var waiting = friend.RewardList.FirstOrDefault();
        SetText(Components.Label_Gift, Text(waiting == null ? "UI_FACEBOOK_BUTTON_SEND_GIFT"
            : waiting.IsGift ? "UI_FACEBOOK_BUTTON_GET_GIFT" : "UI_FACEBOOK_BUTTON_GET_REWARD"));
        // A waiting present keeps the button lit even when none can be sent yet.
        Grey(Components.Button_Gift, waiting == null && !friend.CanSendPresent);
        if (!friend.NeedRequestInfo) return;
        // Cleared before the request goes out, so that drawing the row again does not ask a second
        // time.
        friend.NeedRequestInfo = false;
        SendBytes(b => b.GS_PLATFORM_FRIEND_INFO_GET_REQ(friend.SN));
    }

    void OnClick_Gift()
    {
        if (Record.RewardList is [var waiting, ..]) Take(waiting);
        else if (Record.CanSendPresent)
        {
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_FACEBOOK_SEND_GIFT_SUCCESS_MESSAGE"), Record.PlatformName));
            SendBytes(b => b.GS_PLATFORM_SEND_PRESENT_REQ(Record.PlatformID));
            // Set at once, without an answer from the server, so that the Show below already greys
            // the button; CanSendPresent then stays false for OneDay.
            Record.PresentReceiveTime = ServerClock.Utc;
        }
        Show(Record);
    }

    static void Take(PlatformRewardInfo reward)
    {
        var user = User.Instance;
        // The two kinds are counted apart, and other kinds count as 0 and never reach the limit.
        // With 49 taken one more can be fetched, with 50 it is refused.
        var taken = reward.RewardType switch
        {
            PlatformRewardInfo.FriendSupport => user.FriendSupportRewardCount,
            PlatformRewardInfo.FriendActivity => user.FriendActivityRewardCount, _ => 0,
        };
        if (taken >= GiftsADay) Refuse("ERROR_FACEBOOK_ENOUGH_GET_GIFT");
        else if (reward.RewardType == PlatformRewardInfo.FriendSupport && user.LORD.IsFullStamina())
            Refuse("ERROR_LORD_STAMINA_IS_ALREADY_FULL");
        else
            Ask(b => b.GS_PLATFORM_REWARD_REQUEST_REQ(reward.PlatformRewardID), _ =>
            {
                // The present itself leaves the list in GS_PLATFORM_REWARD_REQUEST_ACK, not here.
                if (reward.ComesByMail) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_FACEBOOK_REWARD_GET_MAIL_MESSAGE"));
            });
    }
}
