namespace GaleHarbour.Server;

/// <summary>What a won fight brings besides the spoils: flotsam for the market, and one thing more from the first monsters of a day.</summary>
public sealed partial class Session
{
    void FindMore(NrMonsterDataInfo monster, bool isMerchant, Dictionary<int, int> spoils, bool quietly)
    {
        const short FromBattle = 0;
        var market = TablePeriodEventTimeInfo.Instance.Event_Progress_Check();
        List<int> found = [];
        if (market > 0)
        {
            Find(FLOTSAM_ITEM_KIND, isMerchant ? 2 : 1);
        }
        if (!isMerchant && BonusFindsToday < TableConstData.Instance.CONST_MONSTER_ITEMDROP_JACKPOT_COUNT
            && monster.MonsterRewards[0].Kind is > 0 and var more)
        {
            Find(more, 1);
            (Me.BonusFinds, Me.BonusFoundAt) = (BonusFindsToday + 1, LocalServer.Now);
            Push(SendBonusFinds);
        }
        if (quietly) Push(SendItems);
        else if (found.Count > 0) Push(() => Send(b => b.GS_EVENT_REWARD_GET_NFY(market, FromBattle, Items(b, found))));

        void Find(int kind, int count)
        {
            Gain(kind, count);
            found.Add(kind);
            if (quietly) spoils[kind] = spoils.GetValueOrDefault(kind) + count;   // else it is told by itself
        }
    }

    int BonusFindsToday => Me.BonusFoundAt / OneDay == LocalServer.Now / OneDay ? Me.BonusFinds : 0;

    void SendBonusFinds() => Send(b => b.GS_BONUS_MONSTER_INFO_NFY(Me.BonusFinds, Me.BonusFoundAt));
}
