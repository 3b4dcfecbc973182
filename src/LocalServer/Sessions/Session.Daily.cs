namespace GaleHarbour.Server;

/// <summary>The gift of the day.</summary>
public sealed partial class Session
{
    const int DaysOfWeek = 7, OneDay = 24 * 60 * 60;

    void GS_DAILY_BONUS_REQ(Fb.GS_DAILY_BONUS_REQ request)
    {
        var gifts = TableDailyBonusInfo.Instance.Get(Castle.Level, Me.DaysCome / DaysOfWeek + 1)?.dbsItemData[Me.DaysCome % DaysOfWeek].dbstem;
        var result = Judge(gifts == null ? Refusal.Unknown : Me.CameAt / OneDay >= LocalServer.Now / OneDay ? Refusal.Later : Refusal.None);
        if (result == 0)
        {
            foreach (var gift in gifts!) Gain(gift.itemKind, gift.itemCnt);
            (Me.DaysCome, Me.CameAt) = (Me.DaysCome + 1, LocalServer.Now);
        }
        Send(b => b.GS_DAILY_BONUS_ACK(result, (sbyte)(Me.DaysCome / DaysOfWeek), (sbyte)(Me.DaysCome % DaysOfWeek), Me.CameAt,
            Rewards: Items(b, result == 0 ? gifts!.Select(gift => gift.itemKind) : [])));
    }
}
