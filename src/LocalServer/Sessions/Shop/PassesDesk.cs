namespace GaleHarbour.Server;

/// <summary>The Crow's shop: something every day, for some days. What a player was not there to take is brought when he comes.</summary>
sealed class PassesDesk : Desk
{
    const int OfPasses = 1;

    long LengthOfDay => new PatronDays(0, 0, Server.State.PatronDay).Period;

    long End(Shopping.Pass pass, NrMonthlyBonusInfo row) => (pass.Since / LengthOfDay + row.TotalDay) * LengthOfDay;

    Offset<Fb.MONTH_REWARD_INFO> Pass(FlatBufferBuilder b, NrMonthlyBonusInfo row)
    {
        var pass = Me.Shopping.Passes.Find(pass => pass.Kind == row.Monthly_Kind);
        var end = pass == null ? 0 : End(pass, row);
        return b.MONTH_REWARD_INFO(row.Monthly_Kind, row.Monthly_Group, StartTime: pass?.Since ?? 0, EndTime: end,
            RemainDay: pass == null ? row.TotalDay : (int)(end / LengthOfDay - LocalServer.Now / LengthOfDay),
            RewardCheck: pass == null ? 0 : 1, PurchaseCheck: pass == null ? 0 : 1, RewardDay: Enumerable.Range(1, pass?.Brought ?? 0),
            PriceType: OfPasses, IconImage: row.Item_Icon, ImageURL: Server.Places.Web + "/plat/shop/");
    }

    void GS_MONTH_REWARD_GET_REQ(Fb.GS_MONTH_REWARD_GET_REQ request)
    {
        var result = Judge(R_OK);
        Send(b => b.GS_MONTH_REWARD_GET_ACK(result, Me.Uid, TableMonthlyBonusInfo.Instance.getList().Values.Select(row => Pass(b, row))));
    }

    void GS_PURCHASE_MONTH_REWARD_REQ(Fb.GS_PURCHASE_MONTH_REWARD_REQ request)
    {
        var row = TableMonthlyBonusInfo.Instance.Get(request.ShopKind);
        var result = Judge(row == null || Me.Shopping.Passes.Exists(pass => pass.Kind == row.Monthly_Kind) ? R_FAIL_COMMON_WRONG_REQ
            : Me.Purse.Holds(row.Item_Price) ? R_OK : ShopResult.TooPoor);
        if (result == 0)
        {
            Me.Purse.Money -= row!.Item_Price;
            Me.Shopping.Passes.Add(new() { Kind = row.Monthly_Kind, Since = LocalServer.Now });
        }
        Send(b => b.GS_PURCHASE_MONTH_REWARD_ACK(result, Me.Uid, row == null ? default : Pass(b, row)));
        if (result != 0) return;
        Push(() =>
        {
            At<PatronsDesk>().AddPatronPoints(row!.Item_Price);
            At<MailDesk>().Give("SYSTEM_MAIL_PURCHASE_TITLE", "SYSTEM_MAIL_PURCHASE_TEXT", 0,
                [.. row.DirectGiveItems.Select(item => (item.kind, (int)item.num))]);
        });
    }

    /// <summary>All that is due by now, a message for each day.</summary>
    internal void BringPasses()
    {
        foreach (var pass in Me.Shopping.Passes.ToArray())
        {
            if (TableMonthlyBonusInfo.Instance.Get(pass.Kind) is not { } row) continue;
            var today = LocalServer.Now / LengthOfDay - pass.Since / LengthOfDay + 1;
            while (pass.Brought < Math.Min(today, row.TotalDay))
            {
                (int Kind, int Count)[] gifts =
                    [.. row.MonthlyRewardItems[pass.Brought++].RewardItems.Select(gift => Grown(gift.kind, gift.num))];
                foreach (var gift in gifts) Gain(gift.Kind, gift.Count);
                Send(b => b.GS_MONTH_REWARD_SET_ACK(0, Me.Uid, pass.Kind, 1, gifts.Select(gift => b.ITEM(gift.Kind, gift.Count))));
            }
            if (today > row.TotalDay) Me.Shopping.Passes.Remove(pass);   // it can be bought again
        }
    }
}
