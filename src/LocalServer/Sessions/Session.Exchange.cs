namespace GaleHarbour.Server;

/// <summary>The flotsam market: things for things, a few times a day.</summary>
public sealed partial class Session
{
    const int ExchangeCounters = 200, MostExchanges = 100, OnceADay = 2;

    /// <summary>At midnight the traders come back.</summary>
    void RestockMarket()
    {
        foreach (var type in Me.Counts.Keys.Where(type => type is > ExchangeCounters and <= ExchangeCounters + MostExchanges).ToArray())
            if (TablePeriodEventItemInfo.Instance.Get(type - ExchangeCounters) is not { eventTradeType: not OnceADay }) Me.Counts[type] = 0;
    }

    void GS_PERIODEVENT_REWARD_REQ(Fb.GS_PERIODEVENT_REWARD_REQ request)
    {
        var offer = TablePeriodEventItemInfo.Instance.Get(request.RewardKind);
        var counter = request.RewardKind + ExchangeCounters;
        var given = offer?.eventValue.SelectMany(list => list).ToList() ?? [];
        var result = Judge(offer == null || offer.eventKind != TablePeriodEventTimeInfo.Instance.Event_Progress_Check()
            ? R_FAIL_COMMON_WRONG_REQ
            : offer.eventTradeCount > 0 && Me.Counts.GetValueOrDefault(counter) >= offer.eventTradeCount ? R_FAIL_COMMON_WRONG_REQ
            : Holds(given.Select(item => (item.itemKind, (long)item.itemCnt))) ? R_OK : R_FAIL_PRODUCT_CONDITION_ITEM);
        List<int> gains = [];
        if (result == 0)
        {
            foreach (var item in given) Me.Items[item.itemKind] -= item.itemCnt;
            gains = Gain(offer!.eventRewards.Select(item => new QuestReward(item.itemKind, item.itemCnt)));
            Me.Counts[counter] = Me.Counts.GetValueOrDefault(counter) + 1;
            Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(Limit(b, counter)));
        }
        Send(b => b.GS_PERIODEVENT_REWARD_ACK(result, Items(b, given.Select(item => item.itemKind)), Items(b, gains)));
        TellNew(gains);
    }
}
