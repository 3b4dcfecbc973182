using static GaleHarbour.GameDefine.eTRADE_ALARM_REASON;

namespace GaleHarbour.Server;

// Voyages of traders: goods go aboard at home or in a city, and what they bring comes home with the fleet.
sealed partial class TradeDesk : Desk
{
    /// <summary>So long a fleet lies before a city; then its captain sails home by himself.</summary>
    const int LayDays = 3600;
    internal const byte AtAnchor = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_WAIT_TARADE_CITY;

    internal int MayTrade(SeaThing? target)
    {
        if (target is not { What: Occupancy.TradeCity }) return R_FAIL_EMPTY_BLOCK;
        if (Me.Fleets.Exists(fleet => fleet.IsBoundFor(target) && fleet.Trades)) return VoyageResult.BoundThere;
        return MaySailAlong();
    }

    /// <summary>The lord goes with his ships to a city, whatever they want there.</summary>
    int MaySailAlong()
    {
        At<LordDesk>().Rest();
        return Me.Stamina < TableConstData.Instance.CONST_STAMINA_SAILING_FOR_TRADING ? VoyageResult.LacksStamina : R_OK;
    }

    /// <summary>Ships that are to take the city; traders of his own before it are in nobody's way.</summary>
    int MayAttack(Ship[] ships, SeaThing? city) =>
        ships.Length > At<FleetsDesk>().MostShips(beforeCity: true) ? R_FAIL_LIMIT_SHIP_COUNT
        : At<CitiesDesk>().MayTake(city) is not 0 and var peace ? peace
        : At<FleetsDesk>().MayLeave(eFIELD_COMMAND_TYPE.TRADE_CITY, ships, city) is not 0 and var stays ? stays : MaySailAlong();

    void GS_FIELD_COMMAND_TRADE_REQ(Fb.GS_FIELD_COMMAND_TRADE_REQ request)
    {
        Ship[] ships = [.. request.ShipID.Where(id => id > 0).Distinct().Select(Me.Ship).OfType<Ship>()];
        List<(Parcel From, int Count, bool SellsItself)> load = [];
        for (var i = 0; i < request.TradeID.Count; i++)
        {
            var id = request.TradeID[i];
            if (Me.Warehouse.Find(parcel => parcel.Id == id) is { } parcel)
                load.Add((parcel, request.TradeItemCount[i], request.AutoTrade[i]));
        }
        var (target, takes) = (At<CitiesDesk>().CityAt(request.CityKind), request.MoveType == (sbyte)eFIELD_MOVE_GOTO.GOTO_BATTLE);
        var hold = At<StrengthDesk>().HoldOf(ships);
        var result =
            Judge(request.StoryID > 0 || load.Count != request.TradeID.Count || load.Exists(x => x.Count < 1 || x.Count > x.From.Count)
                || load.DistinctBy(x => x.From.Id).Count() != load.Count
                || TradePrice.Room(load.Select(x => (x.From.Kind, (long)x.Count))) > hold ? R_FAIL_COMMON_WRONG_REQ
                : takes ? MayAttack(ships, target)
                : WarehouseRoom == 0 ? VoyageResult.LacksWarehouse
                : At<FleetsDesk>().MaySail(eFIELD_COMMAND_TYPE.TRADE_CITY, ships, target));
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result, CommandType: (sbyte)eFIELD_COMMAND_TYPE.TRADE_CITY, Value: [0]));
            return;
        }
        At<LordDesk>().Tire(TableConstData.Instance.CONST_STAMINA_SAILING_FOR_TRADING);
        var fleet = At<FleetsDesk>().Muster(eFIELD_COMMAND_TYPE.TRADE_CITY, ships, target!);
        fleet.City = target!.Kind;
        foreach (var (from, count, sells) in load) fleet.Goods.Add(Split(from, count, sells));
        Me.Warehouse.RemoveAll(parcel => parcel.Count < 1);
        if (takes) At<EffectsDesk>().BreakTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_RALLY_CITY);
        At<FleetsDesk>().Begin(fleet, (byte)(takes ? eFIELD_MOVE_GOTO.GOTO_BATTLE : eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_), fleet.Journey);
        if (takes) At<JointBattlesDesk>().HaveCompany(fleet, isAsked: false);
    }

    Parcel Split(Parcel from, int count, bool sells)
    {
        var whole = from.Count == count;
        from.Count -= count;
        return new()
        {
            Id = whole ? from.Id : Server.State.NextId(), Kind = from.Kind, Count = count, Price = from.Price,
            City = from.City, At = from.At,
            SellsItself = sells,
        };
    }

    internal void BeginTrading(Fleet fleet)
    {
        if (fleet.Move == (byte)eFIELD_MOVE_GOTO.GOTO_BATTLE)
        {
            At<CitiesDesk>().BeginTaking(fleet);
            return;
        }
        var city = fleet.City;
        Learn(city);
        At<FleetsDesk>().Begin(fleet, AtAnchor, LayDays);
        Push(() => Send(b => b.GS_TRADE_FAIL_ACK((int)eTRADE_ALARM_REASON_ARRIVE_CITY, city)));
    }

    /// <summary>The fight for the city is over, the war in it, or the time for trading.</summary>
    internal void LeaveCity(Fleet fleet)
    {
        if (fleet.Move == FleetsDesk.Fighting) At<CitiesDesk>().EndTaking(fleet);
        else if (fleet.Move == AtAnchor) EndTrading(fleet);
        else At<FleetsDesk>().SailHome(fleet);
    }

    internal void EndTrading(Fleet fleet)
    {
        SellRest(fleet);
        fleet.End = Math.Min(fleet.End, LocalServer.Now);
        At<FleetsDesk>().SailHome(fleet);
    }

    void GS_FIELD_COMMAND_WITHDRAW_TRADE_REQ(Fb.GS_FIELD_COMMAND_WITHDRAW_TRADE_REQ request)
    {
        var id = request.ShipGroupID;
        if (Me.Fleets.Find(fleet => fleet.Id == id) is { Move: AtAnchor } trading && Judge(R_OK) == 0) EndTrading(trading);
        else Send(b => b.GS_FIELD_COMMAND_ACK(R_FAIL_ALREADY_WITHDRAW, Value: [0]));
    }
}
