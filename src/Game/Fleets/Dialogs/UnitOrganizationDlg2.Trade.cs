namespace GaleHarbour;

// The fleet carries goods to a city, or is to take it.
public partial class UnitOrganizationDlg2
{
    /// <summary>The fleet comes to fight.</summary>
    bool _takesCity;

    static bool Trades => MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_TRADE;

    /// <param name="freight">The room that the goods take which are to come along.</param>
    public static void OpenForTrade(int city, int freight) => OpenFor(city, freight, takes: false, ePRESET_ADVICE_TYPE.TRADE);
    public static void OpenForCityWar(int city) => OpenFor(city, 0, takes: true, ePRESET_ADVICE_TYPE.ATTACK_TRADECITY);

    static void OpenFor(int city, int freight, bool takes, ePRESET_ADVICE_TYPE advice)
    {
        MODE = eORGANIZATION_MODE.eORGANIZATION_MODE_TRADE;
        if (UIFormManager.Instance.OpenUIForm<UnitOrganizationDlg2>() is not { } dialog) return;
        dialog._takesCity = takes;
        dialog.SetOrganizationTradeMode(city, freight);
        PublicMethod.CheckRecommandPreset(advice, true, false);
    }

    public void SetOrganizationTradeMode(int city, int freight)
    {
        (selectCityKind, selectTradeFreight) = (city, freight);
        ChangeMode(eORGANIZATION_MODE.eORGANIZATION_MODE_TRADE);
    }

    Vector2 City => FieldMapManager.Get(FieldType.PVP)?.fMap.GetTradePortPosition(selectCityKind) ?? default;

    /// <summary>Sends the fleet with its goods; false when they do not fit.</summary>
    bool SailToCity(long[] ships)
    {
        if (CurFreightAmount < selectTradeFreight)
        {
            Stay("ERROR_SAILING_OVERLOAD_TRADE_ITEM");
            return false;
        }
        var (me, there) = (User.Instance, City);
        // whoever comes to fight leaves them at home
        SHIPGROUP_TRADEINFO[] goods = _takesCity ? [] : [.. me.Trade.ListShipGroupTradeItemInfo];
        Sail(b => b.GS_FIELD_COMMAND_TRADE_REQ(0, selectCityKind, CommandType: (sbyte)eFIELD_COMMAND_TYPE.TRADE_CITY,
            MoveType: (sbyte)(_takesCity ? GOTO_BATTLE : GOTO_TARADE_CITY_), ShipID: FieldOrder.Ten(ships),
            StartX: me.Field_Pos_X(FieldType.PVP), StartY: me.Field_Pos_Y(FieldType.PVP), EndX: (int)there.X, EndY: (int)there.Y,
            TradeID: goods.Select(good => good.TradeID), TradeItemKind: goods.Select(good => good.TradeItemKind),
            TradeItemCount: goods.Select(good => good.TradeItemCount), AutoTrade: goods.Select(good => good.m_bAutoTrade)));
        return true;
    }
}
