namespace GaleHarbour.Server;

/// <summary>The gift of the day.</summary>
public sealed partial class Session
{
    internal const int DaysOfWeek = 7, OneDay = 24 * 60 * 60;

    void GS_DAILY_BONUS_REQ(Fb.GS_DAILY_BONUS_REQ request)
    {
        const int OfShip = 2;
        var day = TableDailyBonusInfo.Instance.Get(Castle.Level, Me.DaysCome / DaysOfWeek + 1)?.dbsItemData[Me.DaysCome % DaysOfWeek];
        var gifts = day?.dbsDailyType == OfShip ? [] : day?.dbstem;
        var (takesGold, gold) = (request.ShipGold == 1, 0);
        Ship? ship = null;
        var result = Judge(gifts == null ? R_FAIL_COMMON_WRONG_REQ
            : Me.CameAt / OneDay >= LocalServer.Now / OneDay ? R_FAIL_COMMON_WRONG_REQ
            : day!.dbsDailyType == OfShip && !takesGold && FreeBerth() == null ? R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT : R_OK);
        if (result == 0)
        {
            foreach (var gift in gifts!) Gain(gift.itemKind, gift.itemCnt);
            if (day!.dbsDailyType == OfShip && takesGold)
                Me.Gold += gold = TableConstData.Instance.GoldForShip(TableShipInfo.Instance.Get(day.dbstem[0].itemKind, 1)?.shipTier ?? 0);
            else if (day.dbsDailyType == OfShip) ship = NewShip(day.dbstem[0].itemKind, FreeBerth()!.Value);
            (Me.DaysCome, Me.CameAt) = (Me.DaysCome + 1, LocalServer.Now);
        }
        Send(b => b.GS_DAILY_BONUS_ACK(result, (sbyte)(Me.DaysCome / DaysOfWeek), (sbyte)(Me.DaysCome % DaysOfWeek), Me.CameAt,
            Rewards: Items(b, result == 0 ? gifts!.Select(gift => gift.itemKind) : []),
            Ship: ship == null ? default : b.SHIP_REWARD(ship.Id, ship.Kind, ship.Level, ship.Durability, PositionIndex: ship.Berth),
            AddGold: gold));
    }
}
