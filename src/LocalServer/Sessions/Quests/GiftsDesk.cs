namespace GaleHarbour.Server;

/// <summary>Presents for who comes: one for each day, one after a long absence, and those of the adviser.</summary>
sealed class GiftsDesk : Desk
{
    static NrAttendDataInfo[] Calendar =>
        [.. TableAttendInfo.Instance.Keys.Cast<int>().Select(kind => TableAttendInfo.Instance.Get(kind)!).OrderBy(day => day.i16Day)];

    /// <summary>On the day after the last present the calendar begins anew.</summary>
    Attendance Attended =>
        Me.Attendance.Taken is [.., var last] taken && taken.Count >= Calendar.Length && WasYesterday(last)
            ? Me.Attendance = new() : Me.Attendance;

    bool MayAttend => Attended.Taken is not [.., var last] || WasYesterday(last);

    bool WasYesterday(long time) => time / OneDay < LocalServer.Now / OneDay
        || Server.MinutesOfADay > 0 && time + Server.MinutesOfADay * 60 <= LocalServer.Now;

    void GS_ATTENDANCE_INFO_REQ(Fb.GS_ATTENDANCE_INFO_REQ request) => SendAttendance();

    internal void SendAttendance()
    {
        var (calendar, taken) = (Calendar, Attended.Taken);
        Send(b => b.GS_ATTENDANCE_INFO_ACK(0, 0, (short)Server.MinutesOfADay, calendar.Select(day => day.i32Kind),
            calendar.Select((_, i) => taken.ElementAtOrDefault(i))));
    }

    void GS_ATTENDANCE_REWARD_REQ(Fb.GS_ATTENDANCE_REWARD_REQ request)
    {
        var (kind, next) = (request.AttendKind, Calendar.ElementAtOrDefault(Attended.Taken.Count));
        var result = Judge(next?.i32Kind != kind ? R_FAIL_COMMON_WRONG_REQ : MayAttend ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        List<int> items = [];
        if (result == 0)
        {
            Attended.Taken.Add(LocalServer.Now);
            items = Gain(next!.vecReward.Select(gift => At<StepsDesk>().Grown(gift.itemKind, gift.itemCnt))
                .Select(gift => new QuestReward(gift.Kind, gift.Count)));
        }
        Send(b => b.GS_ATTENDANCE_REWARD_ACK(result, kind, LocalServer.Now, ResultItemKind: items,
            ResultItemCount: items.Select(item => (int)Me.Items.GetValueOrDefault(item))));
        if (result == 0) SendStocks();
    }

    // ---- the gift of the day

    internal const int DaysOfWeek = 7;

    void GS_DAILY_BONUS_REQ(Fb.GS_DAILY_BONUS_REQ request)
    {
        var day = TableDailyBonusInfo.Instance.Get(Me.Castle.Level, Me.DaysCome / DaysOfWeek + 1)?.dbsItemData[Me.DaysCome % DaysOfWeek];
        var gifts = day?.IsShip == true ? [] : day?.dbstem;
        var (takesGold, gold) = (request.ShipGold == 1, 0);
        Ship? ship = null;
        var result = Judge(gifts == null ? R_FAIL_COMMON_WRONG_REQ
            : Me.CameAt / OneDay >= LocalServer.Now / OneDay ? R_FAIL_COMMON_WRONG_REQ
            : day!.IsShip && !takesGold && At<ShipsDesk>().FreeBerth() == null
            ? R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT : R_OK);
        if (result == 0)
        {
            foreach (var gift in gifts!) Gain(gift.itemKind, gift.itemCnt);
            if (day!.IsShip && takesGold)
                Me.Gold += gold = TableConstData.Instance.GoldForShip(TableShipInfo.Instance.Get(day.dbstem[0].itemKind, 1)?.shipTier ?? 0);
            else if (day.IsShip) ship = At<ShipsDesk>().NewShip(day.dbstem[0].itemKind, At<ShipsDesk>().FreeBerth()!.Value);
            (Me.DaysCome, Me.CameAt) = (Me.DaysCome + 1, LocalServer.Now);
        }
        Send(b => b.GS_DAILY_BONUS_ACK(result, (sbyte)(Me.DaysCome / DaysOfWeek), NumOfday: (sbyte)(Me.DaysCome % DaysOfWeek),
            NumOfDate: Me.CameAt, Rewards: Items(b, result == 0 ? gifts!.Select(gift => gift.itemKind) : []),
            Ship: ship == null ? default : b.SHIP_REWARD(ship.Id, ship.Kind, ship.Level, ship.Durability, PositionIndex: ship.Berth),
            AddGold: gold));
    }

    // ---- who comes back after a long time

    internal const long LongAway = 14 * OneDay;
    const long PresentWaits = 7 * OneDay;

    internal void Welcome()
    {
        var now = LocalServer.Now;
        if (Me.SeenAt > 0 && now - Me.SeenAt >= LongAway) Me.WelcomeUntil = now + PresentWaits;
        Me.SeenAt = now;
        if (Me.WelcomeUntil > now) Send(b => b.GS_SLEEP_ACCOUNT_STATUS_NFY(ReturnUser: 1, ExpireDate: Me.WelcomeUntil));
    }

    void GS_SLEEP_ACCOUNT_SUPPROT_RESULT_REQ(Fb.GS_SLEEP_ACCOUNT_SUPPROT_RESULT_REQ request)
    {
        var level = Me.WelcomeUntil > LocalServer.Now ? Me.Castle.Level : 0;
        if (TableReturnUserSupportInfo.Instance.Of(level) is { } support)
        {
            Me.WelcomeUntil = 0;
            Gain(support.listRewardData.Select(gift => new QuestReward(gift.itemKind, gift.itemCnt)));
            Session.SendBag();
            SendStocks();
        }
        Send(b => b.GS_SLEEP_ACCOUNT_SUPPROT_RESULT_ACK(level));
    }

    void GS_CHECK_KESTRO_PARTICIPATION_REQ(Fb.GS_CHECK_KESTRO_PARTICIPATION_REQ request) =>
        Send(b => b.GS_CHECK_KESTRO_PARTICIPATION_ACK());

    // ---- what the adviser gives to who listens to his stories: six things at each level of the castle, each once

    const int StoryItem = 5;

    int _storiesTold;

    bool IsGiven(int gift) => (Me.StoryGifts >> gift & 1) != 0;

    internal void TellStories()
    {
        if (_storiesTold == Me.Castle.Level) return;
        _storiesTold = Me.Castle.Level;
        if (Me.StoryLevel != Me.Castle.Level) (Me.StoryLevel, Me.StoryGifts) = (Me.Castle.Level, 0);
        Send(b => b.GS_QUEST_STORY_GET_NFY(IsGiven(0), IsGiven(1), IsGiven(2), IsGiven(3), IsGiven(4), IsGiven(5)));
    }

    void GS_QUEST_STORY_REWARD_GET_REQ(Fb.GS_QUEST_STORY_REWARD_GET_REQ request)
    {
        var (index, row) = (request.RewardIndex, TableStoryQuestRewardInfo.Instance.Get(Me.Castle.Level));
        (int Kind, long Count) gift = index switch
        {
            0 => ((int)eRESOURCE_TYPE.eBREAD, row?.Bread ?? 0),
            1 => ((int)eRESOURCE_TYPE.eWOOD, row?.Wood ?? 0),
            3 => ((int)eRESOURCE_TYPE.eSILVERMINE, row?.Silver ?? 0),
            4 => ((int)eRESOURCE_TYPE.eGOLDMINE, row?.Gold ?? 0),
            StoryItem => (row?.reward.Kind ?? 0, row?.reward.Quantity ?? 0),
            _ => default,
        };
        var result = Judge(gift.Count > 0 && !IsGiven(index) ? R_OK : R_FAIL_BUILD_CONDITION);
        if (result == 0)
        {
            Me.StoryGifts |= 1 << index;
            Gain(gift.Kind, gift.Count);
        }
        Send(b => b.GS_QUEST_STORY_REWARD_GET_ACK(result));
        Send(b => b.GS_QUEST_STORY_SET_NFY(result, IsGiven(0), Item2: IsGiven(1), Item3: IsGiven(2), Item4: IsGiven(3), Item5: IsGiven(4),
            Item6: IsGiven(5), AssetTotal: Stocks(b),
            Item: index == StoryItem ? b.ITEM(gift.Kind, Me.Items.GetValueOrDefault(gift.Kind)) : default));
    }
}
