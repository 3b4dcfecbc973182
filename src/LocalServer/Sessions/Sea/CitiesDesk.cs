using static GaleHarbour.GameDefine.eTRADECITY_STATE_NOTICE;
using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.Server;

/// <summary>Who holds the cities, their tolls and their books, and what is told of the wars for them.</summary>
sealed partial class CitiesDesk : Desk
{
    Cities Towns => Server.Cities;
    Alliances Alliances => Server.Alliances;

    Offset<Fb.TRADECITY> Told(FlatBufferBuilder b, City city)
    {
        var (holder, challenger) = (Alliances.Find(city.Holder), Alliances.Find(city.Challenger));
        return b.TRADECITY(city.Kind, Markets.Row(city.Kind)?.Population ?? 0, OccupationState: (int)city.Stage,
            OccupationGuildID: city.Holder, OccupationTryGuildID: city.Challenger, StateStartTime: city.Since,
            OccupationGuildName: holder?.Name ?? "", OccupationTryGuildName: challenger?.Name ?? "",
            OccupationGuildMasterName: holder == null ? "" : Alliances.LeaderOf(holder)?.Name ?? "", RallyID: city.Challenger,
            OccupationTax: city.Toll, OccupationTaxStartTime: city.TollAt, OccupationGuildFlag: holder?.Flag ?? 0,
            BuffedPeaceTime: Cities.Length(eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_PEACE),
            OccupationGuildFlagSymbol: holder?.Symbol ?? 0, NextOccupation: true, OccupationTryGuildFlag: challenger?.Flag ?? 0,
            OccupationTryGuildFlagSymbol: challenger?.Symbol ?? 0, OccupationGuildNickName: holder?.Tag ?? "",
            OccupationTryGuildNickName: challenger?.Tag ?? "");
    }

    internal void Send(City city) => Send(b => b.GS_TRADECITY_UPDATE_ACK(Told(b, city)));

    void GS_TRADECITY_GET_REQ(Fb.GS_TRADECITY_GET_REQ request)
    {
        Server.Merchants.Begin();
        SendAll();
    }

    /// <summary>Also in port members profit from cities that their alliance holds.</summary>
    internal void SendAll() => Send(b => b.GS_TRADECITY_GET_ACK(Towns.All.Select(city => Told(b, city))));

    /// <summary>Those of the player's alliance, with their people.</summary>
    internal IEnumerable<(NrTradeCityDataInfo, long)> Held => MyAlliance is not { } mine ? []
        : Towns.All.Where(city => city.Holder == mine.Id).Select(city => Markets.Row(city.Kind)).OfType<NrTradeCityDataInfo>()
            .Select(row => (row, (long)row.Population));

    internal void TellOfWar(City city, eTRADECITY_STATE_NOTICE what, string alliance, string lord, string foe)
    {
        if (what is OCCUPY_RELAY_SUCCESS_NONE or OCCUPY_RELAY_END)
        {
            // The news have stages of their own: a war begins, and it is decided.
            var stage = what == OCCUPY_RELAY_END ? eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_ACTION
                : city.IsAtWar ? eTRADECITY_OCCUPATION.eTRADECITY_OCCUPATION_BATTLE_START : city.Stage;
            Send(b => b.GS_TRADECITY_OCCUPATION_ALARM_ACK(city.Kind, (int)stage, city.Holder, city.Challenger,
                Cities.Length(city.Stage) / 60));
        }
        else
            Send(b => b.GS_TRADECITY_STATENOTICE_ALARM_ACK((int)what, LocalServer.Now, Markets.Row(city.Kind)?.Name ?? "", alliance, lord,
                StParam5: foe));
    }

    // ---- the books of a city

    void GS_TRADECITY_MANAGE_INFO_REQ(Fb.GS_TRADECITY_MANAGE_INFO_REQ request)
    {
        if (Towns.Find(request.CityKind) is not { } city || Alliances.Find(city.Holder) is not { } holder)
        {
            Send(b => b.GS_TRADECITY_MANAGE_INFO_ACK(request.CityKind));
            return;
        }
        Send(b => b.GS_TRADECITY_MANAGE_INFO_ACK(city.Kind, At<AllianceDesk>().Told(b, holder), TradeCity: Told(b, city),
            TradingHistory: Towns.LastDays(city).Select((day, i) => b.TRADING_HISTORY(city.Kind, i, (int)day.Count, day.Silver, day.Toll,
                day.Day * OneDay)),
            TradeCityLog: Events(b, city), GuildBattlePower: At<AllianceDesk>().PowerOf(holder), GuildMemberNum: holder.Members.Count));
    }

    static IEnumerable<Offset<Fb.TRADE_CITY_LOG>> Events(FlatBufferBuilder b, City city) =>
        city.Log.Select(what => b.TRADE_CITY_LOG(city.Kind, what.Type, what.At, what.Before, what.After, CharParam1: what.Who));

    void GS_TRADECITY_LOG_REQ(Fb.GS_TRADECITY_LOG_REQ request) => SendEvents(Towns.Find(request.CityKind));

    void SendEvents(City? city) => Send(b => b.GS_TRADECITY_LOG_ACK(city?.Kind ?? 0, city == null ? [] : Events(b, city)));

    /// <summary>The leader of the alliance that holds a city sets its toll, once a day.</summary>
    void GS_TRADECITY_TAX_SET_REQ(Fb.GS_TRADECITY_TAX_SET_REQ request)
    {
        var (city, toll) = (Towns.Find(request.CityKind), request.Tax);
        if (city != null && city.Holder == MyAlliance?.Id && May(eGUILD_AUTH_SET_TOLL) && toll is >= 0 and <= Cities.HighestToll
            && city.TollAt + OneDay <= LocalServer.Now && Judge(R_OK) == 0) Towns.SetToll(city, toll, Me.Name);
        Send(b => b.GS_TRADECITY_TAX_SET_ACK(request.CityKind, city?.Toll ?? 0, city?.TollAt ?? 0));
        SendEvents(city);
    }

    void GS_TRADECITY_GIVEUP_REQ(Fb.GS_TRADECITY_GIVEUP_REQ request)
    {
        var city = Towns.Find(request.CityKind);
        var result = Judge(city == null || city.Holder != MyAlliance?.Id ? R_FAIL_COMMON_WRONG_REQ
            : !May(eGUILD_AUTH_GIVE_UP_CITY) ? R_FAIL_GUILD_COMMAND_NOT_ENOUGH_RANK : R_OK);
        if (result == 0)
        {
            Towns.GiveUp(city!);
            Alliances.Note(MyAlliance!, eGUILD_LOG_TYPE.eGUILD_LOG_TRADECITY_GIVEUP, Me.Name, kind: city!.Kind);
        }
        Send(b => b.GS_TRADECITY_GIVEUP_ACK(result, request.CityKind));
    }
}
