namespace GaleHarbour.Server;

// The player's ships in the wars for cities.
public sealed partial class Session
{
    Cities Towns => _server.Cities;

    const byte InCity = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_TROOP_TARADE_CITY;

    internal static bool IsIn(Fleet fleet, City city) => fleet.Move == InCity && fleet.Value[0] == city.Kind;

    /// <summary>The war is over: whoever lies in the harbour sails home.</summary>
    internal void LeaveCity(City city)
    {
        foreach (var fleet in Me.Fleets.Where(fleet => IsIn(fleet, city)).ToArray())
        {
            fleet.End = LocalServer.Now;
            SailHome(fleet);
        }
    }

    /// <summary>Whose ships lie in the harbour.</summary>
    void GS_TRADECITY_TROOP_GET_REQ(Fb.GS_TRADECITY_TROOP_GET_REQ request)
    {
        var city = Towns.Find((int)request.CityKind);
        if (city == null) return;
        var inside = Towns.Inside(city);
        Send(b => b.GS_TRADECITY_TROOP_GET_ACK(city.Kind, inside.Length == 0 ? Towns.GuardsOf(city).Select((guard, i) => Troop(b, guard.Uid, guard, i == 0, new()))
            : inside.Select(guard => Troop(b, guard.Id, guard.Lord!, guard.Id == city.Captain, guard.Fleet))));
    }

    /// <summary>Ships for a city at war, from an alliance that is not in its harbour yet.</summary>
    int MayTake(SeaThing? target) =>
        target is not { What: Occupancy.TradeCity } || Towns.Find(target.Kind) is not { IsAtWar: true } city ? R_FAIL_EMPTY_BLOCK
        : MyAlliance is not { } mine ? R_FAIL_RALLY_NEED_GUILDID
        : mine.Id == city.Inside ? R_FAIL_RALLY_TARGET_INVALID
        : Me.Fleets.Exists(fleet => IsBound(fleet, target)) ? R_FAIL_SAILING_ALREADY : R_OK;

    void BeginTaking(Fleet fleet)
    {
        if (MayTake(CityAt((int)fleet.Value[0])) is 0 or R_FAIL_SAILING_ALREADY) Begin(fleet, Fighting, JointBattles.Wait(Me.Uid, fleet));
        else SailHome(fleet);   // the war is over, or allies are there already
    }

    void EndTaking(Fleet fleet)
    {
        if (Towns.Find((int)fleet.Value[0]) is { IsAtWar: true } city && MyAlliance is { } mine && mine.Id != city.Inside)
        {
            var side = JointBattles.Side(Leading(fleet));
            Towns.Storm(city, mine, Person.Of(Me), side);
            JointBattles.SendHome(side);
        }
        else SailHome(fleet);
    }

    /// <summary>The player's ships have tried to get into a city, alone or with a rally.</summary>
    internal void HaveStormed(City city, Captain me, FoughtBattle battle, ReportLord guard)
    {
        var fleet = me.Fleet;
        if (ComeOut(battle, me, eBATTLE_TYPE.TRADECITY_ATTACK, battle.AttackerWins, guard)) StayIn(city, fleet);
        else if (fleet.Command != eFIELD_COMMAND_TYPE.RALLY) SailHome(fleet);   // a rally sends all its ships home together
    }

    /// <summary>Somebody has attacked the player's ships in a city.</summary>
    internal void HaveHeld(Captain me, FoughtBattle battle, ReportLord attacker)
    {
        var end = me.Fleet.End;
        if (ComeOut(battle, me, eBATTLE_TYPE.TRADECITY_DEFENCE, !battle.AttackerWins, attacker))
        {
            me.Fleet.End = end;
            return;
        }
        me.Fleet.End = LocalServer.Now;
        SailHome(me.Fleet);
    }

    /// <summary>More ships for a harbour that the player's alliance is in.</summary>
    void SailToHold(Ship[] ships, City? city)
    {
        var result = Judge(city is not { IsAtWar: true } || city.Inside != MyAlliance?.Id ? R_FAIL_RALLY_TARGET_INVALID
            : Me.Fleets.Exists(fleet => IsBound(fleet, CityAt(city.Kind)!)) ? R_FAIL_SAILING_ALREADY
            : MayLeave(eFIELD_COMMAND_TYPE.RALLY, ships, CityAt(city.Kind)));
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result, CommandType: (sbyte)eFIELD_COMMAND_TYPE.RALLY));
            return;
        }
        var fleet = Muster(eFIELD_COMMAND_TYPE.RALLY, ships, CityAt(city!.Kind)!);
        BreakTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_RALLY_CITY);
        Begin(fleet, (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_SUPPORT, fleet.Journey);
    }

    void HoldCity(Fleet fleet)
    {
        if (Towns.At(fleet.ToX, fleet.ToY) is { IsAtWar: true } city && city.Inside == MyAlliance?.Id) StayIn(city, fleet);
        else SailHome(fleet);   // the war is over, or lost meanwhile
    }

    /// <summary>The ships lie in the harbour until the war ends, or somebody drives them out.</summary>
    void StayIn(City city, Fleet fleet)
    {
        (fleet.Command, fleet.Value[0]) = (eFIELD_COMMAND_TYPE.TRADE_CITY, city.Kind);
        Begin(fleet, InCity, city.Since + Cities.Length(city.Stage) - fleet.End);
    }

    /// <summary>The player's ships leave a harbour before the war is over.</summary>
    void GS_TRADECITY_TROOP_CANCLE_REQ(Fb.GS_TRADECITY_TROOP_CANCLE_REQ request)
    {
        if (Towns.Find(request.CityKind) is not { } city || Judge(R_OK) != 0) return;
        if (Me.Fleets.Exists(fleet => IsIn(fleet, city))) Towns.TellLeaving(city, Myself);
        LeaveCity(city);
    }

    /// <summary>What a fight for a city, or for a place to gather from, has left of a fleet; whether it has won.</summary>
    bool ComeOut(FoughtBattle battle, Captain me, eBATTLE_TYPE type, bool won, ReportLord foe, SeaThing? spot = null)
    {
        Ship[] ships = [.. Ships(me.Fleet, Me)];
        var wounded = ships.Zip(me.Lord!.Ships, (ship, fought) => Suffer(ship, battle.Sound(fought), battle.Losses(fought))).Sum();
        if (won && spot == null) Me.CityVictories++;
        if (won) Capture(battle, foe);
        TellOfShips(me.Fleet, ships, won);
        if (wounded > 0) SendPatients();
        TellOfBattle(battle, type, won, foe, spot == null ? eMAIL_TYPE.BATTLE_CITY : eMAIL_TYPE.BATTLE_RESOURCE, spot,
            spot == null ? Towns.At(me.Fleet.ToX, me.Fleet.ToY)?.Kind ?? 0 : 0);
        me.Fleet.End = Math.Max(me.Fleet.End, LocalServer.Now);
        return won;
    }
}
