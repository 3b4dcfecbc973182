/*
 * Takes in what the server reports of combine events, their rankings and rewards, banners, a web
 * event, the daily gift and event missions. Handlers of event data write to User.Instance.Events
 * first and refresh the event UI afterwards, so that it can draw the new state. A reward answer
 * also passes through TellReward, which decides whether and in what words the player hears of it.
 * The daily gift is spread over bag, troops, cave and gold within its own handler.
 */
namespace GaleHarbour;

// Events that run on all servers.
public sealed partial class NrReceiveGame
{
    void GS_COMBINE_LOGIN_DATA_NFY(Fb.GS_COMBINE_LOGIN_DATA_NFY nfy)
    {
        var user = User.Instance;
        // Kept as a list because it is gone through twice, once before the states are added and
        // once after.
        List<Fb.COMBINE_COMP_LOGIN> groups = [];
        foreach (var group in nfy.CompClient)
            groups.Add(group);
        user.Events.Refresh_CombineEvent(groups);
        foreach (var state in nfy.CompState)   // they tell what kind of event each is
            user.Events.Add_ActivateEventList(state);
        groups.ForEach(user.Events.Add_MapCombineEventData);
        EventsChanged();
    }

    void GS_COMBINE_LOGIN_DATA_ACK(Fb.GS_COMBINE_LOGIN_DATA_ACK ack)
    {
        User.Instance.Events.TakeNews(ack);
        EventsChanged();
    }

    /// <summary>What the server points out, such as the race of the day.</summary>
    void GS_BANNER_LIST_GET_NFY(Fb.GS_BANNER_LIST_GET_NFY nfy) =>
        PopUpSwypeBannerDlg.SetBanner([.. nfy.BannerList.Select(SwipeBanner.Of).OfType<SwipeBanner>()]);

    /// <summary>An event that has its own page on the web.</summary>
    void GS_WEB_EVENT_INFO_NFY(Fb.GS_WEB_EVENT_INFO_NFY nfy)
    {
        // Without a page the former values stay and nothing is redrawn.
        if (nfy.WebEventInfo is not { } page) return;
        var game = GameFramework.Instance;
        game.webEventName = page.Name;
        game.webEventURL = page.URL;
        game.webEventStartDT = page.StartDT;
        game.webEventEndDT = page.EndDT;
        game.webEventIsEnable = page.IsEnable > 0;
        PublicUIMethod.RefreshCombineEventUI();
    }

    /// <summary>
    /// Ends both handlers of login data: besides the redraw it has the events ask for their data,
    /// which the smaller updates below do not.
    /// </summary>
    static void EventsChanged()
    {
        PublicUIMethod.RefreshCombineEventUI();
        User.Instance.Events.DelayRequestCompData();
    }

    void GS_COMBINE_BROADCAST_NFY(Fb.GS_COMBINE_BROADCAST_NFY nfy)
    {
        User.Instance.Events.Add_ActivateEventList(nfy, bylogin: false);
        PublicUIMethod.RefreshCombineEventUI();
    }

    void GS_COMBINE_COMP_DATA_ACK(Fb.GS_COMBINE_COMP_DATA_ACK ack)
    {
        if (ack.Result != 0) return;   // told by whoever waits for it
        User.Instance.Events.Update_CombineEvent_Data(ack);
        PublicUIMethod.RefreshCombineEventUI();
    }

    void GS_COMBINE_UPDATE_USER_DATA_NFY(Fb.GS_COMBINE_UPDATE_USER_DATA_NFY nfy)
    {
        User.Instance.Events.Update_CombineEvent_UserData(nfy.CompID, nfy.CurCount);
        PublicUIMethod.RefreshCombineEventUI();
    }

    /// <summary>A page of the ranking of a race.</summary>
    void GS_COMBINE_COMP_RANK_ACK(Fb.GS_COMBINE_COMP_RANK_ACK ack)
    {
        // An answer for an event that is not found is dropped before its result is looked at.
        // Otherwise a refusal reaches the ranking as well, and the redraw follows either way.
        if (User.Instance.Events.Find(ack.CompID) is not { } data) return;
        var ranking = User.Instance.Events.GetEventRanking(data);
        if (ack.Result == 0) ranking.Take(ack.TopList, ack.ReqList);
        else ranking.Refuse();
        PublicUIMethod.RefreshCombineEventUI();
    }

    void GS_COMBINE_COMP_REWARD_ACK(Fb.GS_COMBINE_COMP_REWARD_ACK ack)
    {
        if (ack.Result != 0) return;
        // Resources are added at once only for type 0; with any other type the stocks stay as they
        // are, though the step is still recorded and told.
        if (ack.IsMailType == 0) User.Instance.assets.Add(ack.Bread, ack.Wood, ack.Silver, ack.Gold);
        User.Instance.Events.UserRewardSet(ack);
        TellReward(ack);
        PublicUIMethod.RefreshCombineEventUI();
    }

    /// <summary>A step of an event was paid. Races have pages that show it; the others are told of by name.</summary>
    static void TellReward(Fb.GS_COMBINE_COMP_REWARD_ACK ack)
    {
        var user = User.Instance;
        // Goes on only for a running event whose title is not empty. Line breaks become blanks, so
        // that the title fits on one line.
        if (user.Events.Running(ack.CompID) is not { } data || Text(data.TitleKey).Replace('\n', ' ') is not (not "" and var title)) return;
        var page = TotalEventDlg.GetUIType_CombineEvent(data.EventType);
        if (page == eUITYPE_COMBINE_EVENT.TYPE_RANKING) return;
        // The first condition as a grouped number, such as 12,000 for 12000. It stays empty for a
        // purchase, an unknown reward or one without conditions.
        var step = user.Events.Get_CombineEventReward(ack.CompID, ack.RewardID) is { RewardType: not eCOMBINE_REWARD_TYPE.TYPE_PURCHASE,
            Condition: [var reached, ..] }
            ? $"{reached:N0}" : "";
        // Payback pages have a fixed line. Without a step or a list of points the general line is
        // used; only the last branch picks a text by event type and fills in the step.
        var line = page == eUITYPE_COMBINE_EVENT.TYPE_PAYBACK ? Text("UI_FESTIVAL_EVENT_SWIPE_BANNER_02")
            : step == "" || user.Events.Get_CombineEventPointList(ack.CompID) is not { Count: > 0 }
            ? Text("UI_FESTIVAL_EVENT_REWARD_02")
            : string.Format(Text(data.EventType switch
        {
            eCOMBINE_EVENT_TYPE.EVENT_USE_ITEM => "UI_FESTIVAL_EVENT_REWARD_05",
            eCOMBINE_EVENT_TYPE.EVENT_REPEAT_PURCHASE_POINT => "UI_FESTIVAL_EVENT_REWARD_04",
            _ => "UI_FESTIVAL_EVENT_REWARD_03",
        }), step);
        EventDirectionQueueManager.Instance.Add(new PopUpSetBuffDlgDirection(line, title) { IsCombine = true });
    }

    void GS_COMBINE_COMP_REWARD_RESET_NFY(Fb.GS_COMBINE_COMP_REWARD_RESET_NFY nfy)
    {
        User.Instance.Events.UserRewardReset(nfy);
        PublicUIMethod.RefreshCombineEventUI();
    }

    void GS_COMBINE_RANK_CHANGE_NFY(Fb.GS_COMBINE_RANK_CHANGE_NFY nfy) =>
        UserNoticeQueueManager.Instance.Register(new(UserNoticeInfo.NoticeType.Ranking_Change,
            string.Format(Text("UI_EVENT_RANKING_MOVE_NOTICE"), nfy.BeforeRank, nfy.AfterRank)));

    /// <summary>The gift of the day; the next one waits for the next day.</summary>
    void GS_DAILY_BONUS_ACK(Fb.GS_DAILY_BONUS_ACK ack)
    {
        const int AlsoGood = 100;
        // A result of 100 is handed on as 0, so that it counts as success like 0 itself; other
        // results go to Refused unchanged.
        if (Refused(ack, ack.Result == AlsoGood ? 0 : ack.Result)) return;
        var user = User.Instance;
        user.DailyBonus.m_i32NumberOfWeeks = ack.NumOfweek;
        user.DailyBonus.m_i32NumberOfDays = ack.NumOfday;
        user.DailyBonus.m_i64DailyDate = ack.NumOfDate;
        List<int> kinds = [], gains = [];
        foreach (var gift in ack.Rewards)
        {
            kinds.Add(gift.ItemKind);
            // ItemNum is the new total here, so the gain must be worked out before the bag is set:
            // with 30 held and 50 reported it is 20, afterwards it would be 0. Both lists grow
            // together, as the window matches them by place.
            gains.Add((int)(gift.ItemNum - Bag.GetItemKindNum(gift.ItemKind)));
            Bag.SetItemNum(ItemTrace.DailyBonus, gift.ItemKind, gift.ItemNum);
        }
        // Unlike the items, troops come as an increase: 50 there and 20 reported make 70, and a
        // kind not yet there starts from 0.
        foreach (var troops in ack.Units)
            Territory.Instance.SetUnitData(troops.UnitKind, (Territory.Instance.GetUnitCount(troops.UnitKind, out var there) ? there
                : 0) + troops.UnitCount);
        foreach (var troops in ack.StorageUnits) user.Cave_.PushStorageCaveUnit(troops.UnitKind, troops.UnitCount);
        // The cave's event and message come once, after all its troops are stored, however many
        // kinds there were.
        if (ack.StorageUnits.Count > 0)
        {
            GameEventController.Instance.PushUpdatedEvent(eGameEvent.CaveStorage, 0);
            PublicUIMethod.AddPopUpAlarmMsg(Text("UI_MEALPLACE_TROOP_FULL_MESSAGE_08"));
        }
        if (ack.AddGold > 0)
        {
            user.assets.Add(0, 0, 0, ack.AddGold);
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("POPUP_NOTICE_GET_GOLD"), $"{ack.AddGold:N0}"));
        }
        TakeGift(ack.Ship, 0);
        PublicUIMethod.RefreshCombineEventUI();
        // Opens only when there were items; gold and stored troops have already had their own
        // messages.
        if (kinds.Count > 0)
            PublicUIMethod.ShowGetItemPackageDlg(kinds, gains, 0, eOPEN_PACKAGE_EFFECT_TYPE.NORMAL, Text("UI_DAILYBONUS_TITLE"));
    }

    void GS_EVENT_MISSION_LIST_NFY(Fb.GS_EVENT_MISSION_LIST_NFY nfy)
    {
        User.Instance.Events.Receive_GS_EVENT_MISSION_LIST_NFY(nfy);
        PublicUIMethod.RefreshCombineEventUI();
    }
}
