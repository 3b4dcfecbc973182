using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// Trade with the cities: goods, prices, and who holds them.
public sealed partial class NrReceiveGame
{
    static void TellTrade(eGameEvent flag = 0) => GameEventController.Instance.PushUpdatedEvent(eGameEvent.TradeUpdated, (long)flag);

    // ---- goods

    void GS_WAREHOUSE_ITEM_GET_ACK(Fb.GS_WAREHOUSE_ITEM_GET_ACK ack)
    {
        User.Instance.Trade.ListWareHouseTradeItem.Clear();
        foreach (var good in ack.WareHouseItem) User.Instance.Trade.Store(good);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, (long)eGameEvent.Building_WareHouse);
        TellTrade();
        if (ack.WareHouseItem.Count > 0) TutorialManager.Instance.OnNewTutorial(53);   // where they bring most
    }

    void GS_TRADE_ITEM_PLUNDER_NFY(Fb.GS_TRADE_ITEM_PLUNDER_NFY nfy)
    {
        foreach (var good in nfy.TradeItem) User.Instance.Trade.Store(good);
        TellTrade();
    }

    void GS_SHIPGROUP_TRADE_GET_ACK(Fb.GS_SHIPGROUP_TRADE_GET_ACK ack)
    {
        User.Instance.Trade.ShipGroupTradeInfoDic.Remove(ack.ShipGroupID);
        foreach (var good in ack.ShipGroupTradeItemInfo) User.Instance.Trade.AddShipGroupTradeInfo(good.ShipGroupID, good);
        User.Instance.Trade.FreightAtSea = ack.ShipGroupFreight;
        TellTrade();
        // selling, buying
        if (Traders.At(ack.CityKind)?.Id == ack.ShipGroupID)
            TutorialManager.Instance.OnNewTutorial(ack.ShipGroupTradeItemInfo.Count > 0 ? 55 : 52);
    }

    void GS_TRADE_ITEM_GET_ACK(Fb.GS_TRADE_ITEM_GET_ACK ack)
    {
        User.Instance.Trade.FreightAtSea = ack.ShipGroupFreight;
        TakeMarket(ack.CityKind, ack.TradeItem);
        AskForPrices();
    }

    static void TakeMarket(int city, Records<Fb.TRADEITEM> goods)
    {
        User.Instance.Trade.ClearTradeItemInfo(city);
        foreach (var good in goods) User.Instance.Trade.AddTradeItemInfo(city, good);
        TellTrade();
    }

    void GS_TRADE_ITEM_BUY_ACK(Fb.GS_TRADE_ITEM_BUY_ACK ack)
    {
        User.Instance.assets.Set(eAsset.Silver, ack.Silver);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_TRADE_MESSAGE_BUY_GOODS"));
        TakeMarket(ack.CityKind, ack.TradeItem);
        TellTrade(eGameEvent.Trade_Done);
    }

    void GS_TRADE_ITEM_SELL_ACK(Fb.GS_TRADE_ITEM_SELL_ACK ack)
    {
        PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_TRADE_MESSAGE_SELL_GOODS"), $"{ack.Silver:N0}"));
        TellTrade(eGameEvent.Trade_Done);
    }

    /// <summary>Why a trade has failed, and what happens to trading fleets by themselves.</summary>
    void GS_TRADE_FAIL_ACK(Fb.GS_TRADE_FAIL_ACK ack)
    {
        var city = Traders.CityName((int)ack.Param1);
        switch ((eTRADE_ALARM_REASON)ack.Reason)
        {
            case eTRADE_ALARM_REASON.eTRADE_ALARM_REASON_DEFFERENT_QUOTES_SELL
                or eTRADE_ALARM_REASON.eTRADE_ALARM_REASON_DEFFERENT_QUOTES_BUY:
                TakeMarket((int)ack.Param1, ack.TradeItem);
                PublicUIMethod.SetPopUpAlarmMsg(Text("UI_TRADE_MESSAGE_MARKET_PRICE_CHANGED"));
                break;
            case eTRADE_ALARM_REASON.eTRADE_ALARM_REASON_SILVER_SHORTTAGE: PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NOT_ENOUGH_SILVER")); break;
            case eTRADE_ALARM_REASON.eTRADE_ALARM_REASON_ARRIVE_CITY when city != "":
                AudioManager.Instance.PlayUI(null, "SFX_C_Arrive", AudioManager.ePlayType.OVERLAP);
                PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("PUSH_MESSAGE_FLEETS_ARRIVE_AT_CITY"), city));
                break;
            case eTRADE_ALARM_REASON.eTRADE_ALARM_REASON_TRADECITY_REMOVE_SILVER:
                PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("ERROR_RESOURCE_CAPACITY_LIMIT_SILVER_RETURN_PORT"), ack.Param1));
                break;
            case eTRADE_ALARM_REASON.eTRADE_ALARM_REASON_TRADE_AUTOMATIC_SALE when city != "":
                PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("TRADE_AUTOMATIC_SALE_MESSAGE"), city, $"{ack.Param2:N0}"), true);
                break;
            default: PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_TRADE_INFO_INVALID")); break;
        }
    }

    // ---- prices that the player knows

    /// <summary>What he or a captain of his sees in a city, the server notes.</summary>
    static void AskForPrices() => SendBytes(b => b.GS_QUOTES_TRADE_GET_REQ(Dummy: 1));

    void GS_QUOTES_TRADE_GET_ACK(Fb.GS_QUOTES_TRADE_GET_ACK ack)
    {
        User.Instance.Trade.Quotes.InitQuotesTradeCityInfo(withCities: true);
        Note(User.Instance.Trade.Quotes, ack.QuotesTradeCity, ack.QuotesTradeItem);
    }

    void GS_SERVER_QUOTES_TRADE_GET_ACK(Fb.GS_SERVER_QUOTES_TRADE_GET_ACK ack)
    {
        User.Instance.Trade.ServerQuotes.InitQuotesTradeCityInfo(withCities: false);
        Note(User.Instance.Trade.ServerQuotes, ack.QuotesTradeCity, ack.QuotesTradeItem);
        if (ack.ShowUI == 0) UIFormManager.Instance.OpenUIForm<ServerQuotesCityInfoDlg>();
    }

    /// <summary>News of some cities: out of a newsletter, or told by an ally.</summary>
    void GS_QUOTES_TRADE_SET_ACK(Fb.GS_QUOTES_TRADE_SET_ACK ack)
    {
        const int Named = 3;
        string[] cities = [.. ack.CityKind.Select(Traders.CityName).Where(name => name != "")];
        var (names, more) = (string.Join(", ", cities.Take(Named)), cities.Length - Named);
        if (cities.Length > 0)
            PublicUIMethod.SetPopUpAlarmMsg(more > 0 ? string.Format(Text("UI_ITEM_USE_COMBINE_MANY_CITY_PRICE_FORMAT"), names, more)
                : string.Format(Text("UI_ITEM_USE_COMBINE_CITY_PRICE_FORMAT"), names));
        if (ack.DeleteItemKind > 0) User.Instance.Trade.Quotes.ToldAt = ServerClock.Now;
        Note(User.Instance.Trade.Quotes, ack.QuotesTradeCity, ack.QuotesTradeItem);
    }

    static void Note(QuoteBook book, Records<Fb.QUOTES_TRADECITY> cities, Records<Fb.QUOTES_TRADEITEM> goods)
    {
        foreach (var city in cities) book.SetQuotesTradingCityInfo(city.CityKind, city.DepartureTime);
        foreach (var good in goods)
            book.GetQuotesTradingCityInfo(good.CityKind)
                ?.SetQuotesTradeItemInfo(good.TradeItemKind, good.CurRemainAmount, good.CurPricePerUnit);
        TellTrade();
    }

    // ---- the cities, and who holds them

    void GS_TRADECITY_GET_ACK(Fb.GS_TRADECITY_GET_ACK ack)
    {
        foreach (var city in ack.TradeCity) User.Instance.Trade.SetTradeCityInfo(city);
        User.Instance.Trade.FirstOccupationOpenTime = ack.FirstOpenTime;
        MyGuild.RefreshOccupationRewardBuffs();
        TellTrade();
    }

    void GS_TRADECITY_UPDATE_ACK(Fb.GS_TRADECITY_UPDATE_ACK ack)
    {
        if (ack.TradeCity is not { } city) return;
        if (User.Instance.GUILDID > 0)
            if (city.OccupationGuildID == User.Instance.GUILDID) MyGuild.AddOccupationCityKind(city.CityKind);
            else MyGuild.RemoveOccupationCityKind(city.CityKind);
        User.Instance.Trade.SetTradeCityInfo(city);
        MyGuild.RefreshOccupationRewardBuffs();
        TellTrade();
    }

    void GS_TRADECITY_TROOP_GET_ACK(Fb.GS_TRADECITY_TROOP_GET_ACK ack)
    {
        if (User.Instance.Trade.GetTradeCity(ack.CityKind) is not { } city) return;
        city.Troops.Clear();
        city.Troops.AddRange(ack.Troop.Select(troop => RallyInfo.Of(troop, troop.GuildName)));
        TellTrade();
    }

    /// <summary>A war for a city begins, or is over.</summary>
    void GS_TRADECITY_OCCUPATION_ALARM_ACK(Fb.GS_TRADECITY_OCCUPATION_ALARM_ACK ack)
    {
        const int Beginner = 4;
        if (Territory.Instance.GetCastleLevel() <= Beginner && User.Instance.GUILDID <= 0) return;
        var (stage, city) = ((eTRADECITY_OCCUPATION)ack.OccupationState, Traders.CityName(ack.CityKind));
        if (stage == eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_WAIT)
        {
            if (ack.StateTime is 30 or 5)   // minutes
                AlarmQueue.Instance.AddAlarmInfo(AlarmInfo.FromNow(AlarmInfo.eTYPE.TRADECITY,
                    TableConstData.Instance.CONST_CITY_OCCUPATION_BATTLE_WAIT_TIME, city));
            return;
        }
        if (stage == eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_START)
            PopupOccupyCityDlg.AddCity(city, "UI_TRADE_ANNOUNCE_CITY_WAR_START_FORMAT");
        if (stage != eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_ACTION) return;
        var known = User.Instance.Trade.GetTradeCity(ack.CityKind);
        known?.Troops.Clear();
        var (mine, winner) = (User.Instance.GUILDID, ack.OccupationTryGuildID > 0 ? ack.OccupationTryGuildID : ack.OccupationGuildID);
        if (known != null && mine > 0 && mine == winner) EventDirectionQueueManager.Instance.Add(new OccupyCityWinnerDirection(known));
        else if (known != null && mine > 0 && known.OccupationGuildID == mine)
            PopupOccupyCityDlg.AddCity(city, "UI_GUILD_LOG_CITY_OCCUPY_FAIL");
        else PopupOccupyCityDlg.AddCity(city, "UI_TRADE_ANNOUNCE_CITY_WAR_END_FORMAT");
    }

    void GS_TRADECITY_STATENOTICE_ALARM_ACK(Fb.GS_TRADECITY_STATENOTICE_ALARM_ACK ack)
    {
        // The player is busy, or has no part in it yet: alliances fight for the cities.
        if (!UIFormManager.Instance.IsStandBy() || !User.Instance.HasGuild()) return;
        User.Instance.Trade.SetTradeCityAlarmStateNoticeInfo(ack.State, ack.StParam1, ack.StParam2, ack.StParam3, ack.StParam5);
        UIFormManager.Instance.OpenUIForm<StateNoticeDlg>();
        TellTrade();
    }

    void GS_TRADECITY_TAX_SET_ACK(Fb.GS_TRADECITY_TAX_SET_ACK ack)
    {
        if (User.Instance.Trade.GetTradeCity(ack.CityKind) is { } city) city.OccupationTax = ack.Tax;
        TellTrade();
    }

    void GS_TRADECITY_LOG_ACK(Fb.GS_TRADECITY_LOG_ACK ack)
    {
        if (User.Instance.Trade.GetTradeCity(ack.CityKind) is { } city) city.Log = [.. ack.TradeCityLog.Select(TradeCityLog.Of)];
        TellTrade();
    }

    void GS_TRADECITY_GIVEUP_ACK(Fb.GS_TRADECITY_GIVEUP_ACK ack)
    {
        if (!Refused(ack, ack.Result))
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_TRADE_CITY_OCCUPY_SUCCESS_GIVEUP_MESSAGE"),
                Traders.CityName(ack.CityKind)));
    }
}
