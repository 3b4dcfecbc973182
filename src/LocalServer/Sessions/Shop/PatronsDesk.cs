namespace GaleHarbour.Server;

/// <summary>Who spends crowns in the shop is a patron of the harbour, with small privileges and a present a day.</summary>
sealed class PatronsDesk : Desk
{
    const int Crown = 100;

    /// <summary>0 for who has spent nothing.</summary>
    internal static int LevelOf(Player? player) => player == null || player.Shopping.PatronPoints == 0 ? 0
        : Enumerable.Range(1, TableVipInfo.Instance.TotalCount()).LastOrDefault(level =>
            TableVipInfo.Instance.Get(level)!.VipPoint <= player.Shopping.PatronPoints);

    internal int PatronLevel => LevelOf(Me);

    internal void SendPatron() => Send(b => b.GS_VIP_INFO_GET_ACK(PatronLevel, Me.Shopping.PatronPoints));

    /// <param name="price">In hundredths of a crown.</param>
    internal void AddPatronPoints(int price)
    {
        int Group() => TableVipInfo.Instance.Get(PatronLevel)?.VipGroup ?? 0;

        var (before, shopping) = (Group(), Me.Shopping);
        if (shopping.PatronPoints == 0) (shopping.Presents, shopping.PresentAt) = ([], 0);   // he may have looked at them before
        shopping.PatronPoints += price / Crown;
        SendPatron();
        At<PresentsDesk>().TreatAllies(PresentsDesk.Occasion.Purchase);
        for (var group = before + 1; group <= Group(); group++)
            if (TableVipUpgradeRewardInfo.Instance.Get(group) is { } thanks)
                At<MailDesk>().Give(thanks.RewardTitle, thanks.RewardContents, 0,
                    [.. thanks.rewardItem.Select(item => (item.itemKind, item.itemCnt))]);
    }

    /// <summary>The thirty days begin when somebody becomes a patron, and anew when they are over.</summary>
    PatronDays Presents
    {
        get
        {
            var shopping = Me.Shopping;
            PatronDays days = new(shopping.Presents.LastOrDefault(), shopping.PresentAt, Server.State.PatronDay);
            if (shopping.PresentAt > 0 && (days.IsToday(LocalServer.Now) || days.Today(LocalServer.Now) > 0)) return days;
            (shopping.Presents, shopping.PresentAt) = ([], LocalServer.Now);
            return days with { Taken = 0, Since = LocalServer.Now };
        }
    }

    void GS_VIP_DAILY_BONUS_INFO_GET_REQ(Fb.GS_VIP_DAILY_BONUS_INFO_GET_REQ request) => SendPresents(Judge(R_OK));

    internal void SendPresents(int result = R_OK)
    {
        var days = Presents;
        Send(b => b.GS_VIP_DAILY_BONUS_INFO_GET_ACK(result, (byte)PatronLevel, Me.Shopping.Presents, days.Since, days.Length));
    }

    void GS_VIP_DAILY_BONUS_SET_REQ(Fb.GS_VIP_DAILY_BONUS_SET_REQ request)
    {
        var (days, gifts) = (Presents, TableVipDailyBonusInfo.Instance.Get(PatronLevel)?.Rewards ?? []);
        var result = Judge(gifts.Count == 0 ? R_FAIL_BUILD_CONDITION : days.IsTaken(LocalServer.Now) ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0)
        {
            Me.Shopping.Presents.Add((byte)days.Today(LocalServer.Now));
            Me.Shopping.PresentAt = LocalServer.Now;
            foreach (var gift in gifts) Gain(gift.kind, gift.num);
        }
        Send(b => b.GS_VIP_DAILY_BONUS_SET_ACK(result, (byte)PatronLevel, Me.Shopping.Presents, Me.Shopping.PresentAt, days.Length,
            Items(b, result == 0 ? gifts.Select(gift => gift.kind) : [])));
    }
}
