namespace GaleHarbour.Server;

// The player's ships in the wars for cities.
sealed partial class CitiesDesk : Desk
{
    internal const byte InCity = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_TROOP_TARADE_CITY;

    internal static bool IsIn(Fleet fleet, City city) => fleet.Move == InCity && fleet.City == city.Kind;

    /// <summary>The war is over: whoever lies in the harbour sails home.</summary>
    internal void LeaveCity(City city)
    {
        Fleet[] guards = [.. Me.Fleets.Where(fleet => IsIn(fleet, city))];
        foreach (var fleet in guards)
        {
            fleet.End = LocalServer.Now;
            At<FleetsDesk>().SailHome(fleet);
        }
        if (guards.Length > 0 && city.Holder == MyAlliance?.Id)
            At<MailDesk>().TellAway("UI_OCCUPY_SUCCESS_MESSAGE", "SYSTEM_MAIL_CITY_HELD",
                new MailFact(Markets.Row(city.Kind)?.Name ?? "", IsKey: true));
    }

    /// <summary>Whose ships lie in the harbour.</summary>
    void GS_TRADECITY_TROOP_GET_REQ(Fb.GS_TRADECITY_TROOP_GET_REQ request)
    {
        var city = Towns.Find((int)request.CityKind);
        if (city == null) return;
        Send(b => b.GS_TRADECITY_TROOP_GET_ACK(city.Kind, [
            .. Towns.GuardsOf(city).Select((guard, i) => RalliesDesk.Troop(b, guard.Uid, guard, i == 0, new())),
            .. Towns.Inside(city).Select(guard => RalliesDesk.Troop(b, guard.Id, guard.Lord!, guard.Id == city.Captain, guard.Fleet))]));
    }

    /// <summary>Ships for a city at war, from an alliance that is not in its harbour yet.</summary>
    internal int MayTake(SeaThing? target) =>
        target is not { What: Occupancy.TradeCity } || Towns.Find(target.Kind) is not { IsAtWar: true } city ? R_FAIL_EMPTY_BLOCK
        : MyAlliance is not { } mine ? R_FAIL_RALLY_NEED_GUILDID
        : mine.Id == city.Inside ? R_FAIL_RALLY_TARGET_INVALID
        : FightsFor(target) ? VoyageResult.BoundThere : R_OK;

    /// <summary>Ships of the player are about it already; his traders are in nobody's way.</summary>
    bool FightsFor(SeaThing city) => Me.Fleets.Exists(fleet => fleet.IsBoundFor(city) && !fleet.Trades);

    internal void BeginTaking(Fleet fleet)
    {
        if (MayTake(CityAt(fleet.City)) is 0 or VoyageResult.BoundThere)
            At<FleetsDesk>().Begin(fleet, FleetsDesk.Fighting, Server.JointBattles.Wait(Me.Uid, fleet));
        else At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_CITY");
    }

    internal void EndTaking(Fleet fleet)
    {
        if (Towns.Find(fleet.City) is { IsAtWar: true } city && MyAlliance is { } mine && mine.Id != city.Inside)
        {
            var side = Server.JointBattles.Side(At<JointBattlesDesk>().Leading(fleet));
            Towns.Storm(city, mine, Person.Of(Me), side);
            Server.JointBattles.SendHome(side);
        }
        else At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_CITY");
    }

    /// <summary>The player's ships have tried to get into a city, alone or with a rally.</summary>
    internal void HaveStormed(City city, Captain me, FoughtBattle battle, ReportLord guard)
    {
        var fleet = me.Fleet;
        fleet.End = LocalServer.Now;
        if (ComeOut(battle, me, eBATTLE_TYPE.TRADECITY_ATTACK, battle.AttackerWins, guard)) StayIn(city, fleet);
        // a rally sends all its ships home together
        else if (fleet.Command != eFIELD_COMMAND_TYPE.RALLY) At<FleetsDesk>().SailHome(fleet);
    }

    /// <summary>Somebody has attacked the player's ships in a city.</summary>
    internal void HaveHeld(Captain me, FoughtBattle battle, ReportLord attacker)
    {
        if (ComeOut(battle, me, eBATTLE_TYPE.TRADECITY_DEFENCE, !battle.AttackerWins, attacker)) return;
        me.Fleet.End = LocalServer.Now;
        At<FleetsDesk>().SailHome(me.Fleet);
    }

    /// <summary>More ships for a harbour that the player's alliance is in.</summary>
    internal void SailToHold(Ship[] ships, City? city)
    {
        var result = Judge(city is not { IsAtWar: true } || city.Inside != MyAlliance?.Id ? R_FAIL_RALLY_TARGET_INVALID
            : FightsFor(CityAt(city.Kind)!) ? VoyageResult.BoundThere
            : At<FleetsDesk>().MayLeave(eFIELD_COMMAND_TYPE.RALLY, ships, CityAt(city.Kind)));
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result, CommandType: (sbyte)eFIELD_COMMAND_TYPE.RALLY));
            return;
        }
        var fleet = At<FleetsDesk>().Muster(eFIELD_COMMAND_TYPE.RALLY, ships, CityAt(city!.Kind)!);
        At<EffectsDesk>().BreakTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_RALLY_CITY);
        At<FleetsDesk>().Begin(fleet, (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_SUPPORT, fleet.Journey);
    }

    internal void HoldCity(Fleet fleet)
    {
        if (Towns.At(fleet.ToX, fleet.ToY) is { IsAtWar: true } city && city.Inside == MyAlliance?.Id) StayIn(city, fleet);
        else At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_CITY");
    }

    /// <summary>The ships lie in the harbour until the war ends, or somebody drives them out.</summary>
    void StayIn(City city, Fleet fleet)
    {
        (fleet.Command, fleet.City) = (eFIELD_COMMAND_TYPE.TRADE_CITY, city.Kind);
        At<FleetsDesk>().Begin(fleet, InCity, city.Since + Cities.Length(city.Stage) - fleet.End);
    }

    /// <summary>The player's ships leave a harbour before the war is over.</summary>
    void GS_TRADECITY_TROOP_CANCLE_REQ(Fb.GS_TRADECITY_TROOP_CANCLE_REQ request)
    {
        if (Towns.Find(request.CityKind) is not { } city || Judge(R_OK) != 0) return;
        if (Me.Fleets.Exists(fleet => IsIn(fleet, city))) Towns.TellLeaving(city, Myself);
        LeaveCity(city);
    }

    /// <summary>What a fight for a city, or for a place to gather from, has left of a fleet; whether it has won.</summary>
    internal bool ComeOut(FoughtBattle battle, Captain me, eBATTLE_TYPE type, bool won, ReportLord foe, SeaThing? spot = null)
    {
        if (won && spot == null) Me.CityVictories++;
        if (won) At<WoundedDesk>().Capture(battle, foe, isAtSea: true);
        At<FightsDesk>().ComeOut(battle, me.Fleet, me.Lord!, won);
        At<AttacksDesk>().TellOfBattle(battle, type, won, foe, spot == null ? eMAIL_TYPE.BATTLE_CITY : eMAIL_TYPE.BATTLE_RESOURCE, spot,
            spot == null ? Towns.At(me.Fleet.ToX, me.Fleet.ToY)?.Kind ?? 0 : 0);
        return won;
    }

    internal SeaThing? CityAt(int city) => Towns.PlaceOf(city);

    // ---- who has had every city rules the sea

    const int KeptRulers = 3;

    internal void Bless(Alliance rulers)
    {
        // The rulers have their own in place of that of all
        foreach (var row in TableMarentineRewardInfo.Instance.GetListByTarget(
            rulers.Members.ContainsKey(Me.Uid) ? TableMarentineRewardInfo.ForRulers : TableMarentineRewardInfo.ForAll))
        {
            var work = Me.Works.Find(work => work.IsBlessing && work.Kind == row.rewardKind);
            if (work == null)
                Me.Works.Add(work = new() { Id = Server.State.NextId(), Type = eCOMMAND_TYPE.BUFF_WORK, Kind = row.rewardKind,
                    Source = eBUFF_CONTENTS_TYPE.BUFF_MARENTINE_CONQUEST });
            work.Start = LocalServer.Now;
            work.End = work.Start + row.rewardTime;
            At<WorksDesk>().Answer(new(work.Type, work.Kind, 1) { Work = work }, R_OK);
        }
        Send(b => b.GS_GUILD_CONQUEST_COMPLETE_NFY(rulers.Id, 0, GuildName: rulers.Name, GuildNickName: rulers.Tag));
        if (MyAlliance == rulers) At<AllianceDesk>().TellConquest(rulers);   // what it still holds counts towards the next time
        SendRulers();
    }

    /// <summary>Who has ruled the sea last.</summary>
    internal void SendRulers()
    {
        var rulers = Server.State.Rulers;
        if (rulers.Count > 0) Send(b => b.GS_CONQUEST_COMPLETE_GUILDNAME_NFY(rulers[0], rulers.ElementAtOrDefault(1) ?? "",
            rulers.ElementAtOrDefault(2) ?? ""));
    }

    /// <summary>Notes the newest, who may have ruled before.</summary>
    internal static void Remember(State state, Alliance rulers)
    {
        state.Rulers.Remove(rulers.Name);
        state.Rulers.Insert(0, rulers.Name);
        if (state.Rulers.Count > KeptRulers) state.Rulers.RemoveAt(KeptRulers);
    }
}
