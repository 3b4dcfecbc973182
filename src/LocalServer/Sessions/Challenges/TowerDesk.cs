namespace GaleHarbour.Server;

/// <summary>The cave below the sea: a fleet waits before it and fights its way down, floor by floor. Nobody is hurt for long.</summary>
sealed partial class TowerDesk : Desk
{
    internal const byte AtTheCave = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_WAIT_CHALLENGE;
    internal const int StayAtTheCave = OneDay;
    const int HardFloors = (int)eTOWER_OF_CHALLENGE_DIFFICULTY.HARD, Nightmare = (int)eTOWER_OF_CHALLENGE_DIFFICULTY.NIGHTMARE;
    const int Shown = 3;

    static Season TowerSeason => CaveSeasons.Season;

    static NrTowerOfChallengeInfo? StageOf(int kind) => TableTowerOfChallengeInfo.Instance.Get(TowerSeason.Number, kind);

    /// <summary>The season, and what those before have brought.</summary>
    internal void TellCave()
    {
        var season = TowerSeason;
        if (_caveTold > 0 && _caveTold != season.Number) Send(b => b.GS_TOWEROFCHALLENGE_SEASON_COMPLETE_NFY(_caveTold));
        _caveTold = season.Number;
        Send(b => b.GS_TOWEROFCHALLENGE_SEASON_STARTED_NFY(season.Number, season.Start, season.End));
        TellTowerResults();
    }

    int _caveTold;

    // ---- the way there and back

    internal int MayDescend() => Server.IsAbroad ? R_FAIL_BATTLEROYAL_USE_ITEM
        : Me.Fleets.Exists(fleet => fleet.Command == eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE && !fleet.GoesHome)
            ? VoyageResult.BoundThere
            : Stamina() < TableConstData.Instance.CONST_STAMINA_SAILING_FOR_CHALLENGE ? VoyageResult.LacksStamina : R_OK;

    int Stamina()
    {
        At<LordDesk>().Rest();
        return Me.Stamina;
    }

    void GS_FIELD_COMMAND_CHALLENGE_REQ(Fb.GS_FIELD_COMMAND_CHALLENGE_REQ request)
    {
        const eFIELD_COMMAND_TYPE Command = eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE;
        Ship[] ships = [.. request.ShipID.Where(id => id > 0).Distinct().Select(Me.Ship).OfType<Ship>()];
        var isle = request.CityKind;
        var quay = Server.Sea.Map.GetTradePortPosition(isle);
        SeaThing cave = new(Occupancy.TradeCity, isle, 0, (int)quay.X, (int)quay.Y);
        var result = Judge(isle != TOWER_OF_CHALLENGE_PORT ? R_FAIL_COMMON_WRONG_REQ : At<FleetsDesk>().MaySail(Command, ships, cave));
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result, CommandType: (sbyte)Command));
            return;
        }
        At<FleetsDesk>().SetSail(Command, ships, cave).City = isle;
    }

    void GS_FIELD_COMMAND_WITHDRAW_CHALLENGE_REQ(Fb.GS_FIELD_COMMAND_WITHDRAW_CHALLENGE_REQ request)
    {
        var id = request.ShipGroupID;
        if (Me.Fleets.Find(fleet => fleet.Id == id) is { Move: AtTheCave } waiting && Judge(R_OK) == 0) LeaveTheCave(waiting);
        else Send(b => b.GS_FIELD_COMMAND_ACK(R_FAIL_ALREADY_WITHDRAW));
    }

    internal void LeaveTheCave(Fleet fleet)
    {
        fleet.End = LocalServer.Now;
        fleet.Dreams = false;
        At<FleetsDesk>().SailHome(fleet);
    }

    /// <summary>A token opens the nightmare for as long as the fleet stays.</summary>
    internal void Dream(NrItemDataInfo token, long group)
    {
        var fleet = Me.Fleets.Find(fleet => fleet.Id == group && fleet is { Move: AtTheCave });
        if (fleet == null || fleet.Dreams || !KnowsHardFloors)
        {
            At<BagDesk>().Refuse(token.itemKind, R_FAIL_BUILD_CONDITION);
            return;
        }
        Spend(token.itemKind, 1);
        At<BagDesk>().Used(token.itemKind, 1, []);
        fleet.Dreams = true;
        At<FleetsDesk>().Tell(fleet);
        SendFloors(0);
    }

    bool KnowsHardFloors =>
        Me.Tower.Floors.Keys.Count(kind => StageOf(kind)
            ?.Difficulty == HardFloors) >= TableConstData.Instance.CONST_TOWEROFCHALLENGE_NIGHTMARE_REQUIRE;

    // ---- what is told of the floors

    void GS_TOWEROFCHALLENGE_GET_REQ(Fb.GS_TOWEROFCHALLENGE_GET_REQ request) => SendFloors(request.Mode);

    void SendFloors(int mode) => Send(b => b.GS_TOWEROFCHALLENGE_GET_ACK(Me.Tower.Floors.Select(floor => Told(b, floor.Key, floor.Value)),
        (TableTowerOfChallengeInfo.Instance.GetListBySeason(TowerSeason.Number) ?? []).Select(stage =>
            b.TOWEROFCHALLENGE_STAGE_BATTLEPOWER_INFO(stage.Kind, TowerStage.PowerOf(stage))), mode));

    Offset<Fb.TOWEROFCHALLENGE_INFO> Told(FlatBufferBuilder b, int kind, TowerClear floor) =>
        b.TOWEROFCHALLENGE_INFO(Me.Tower.Season, Me.Uid, Stage: kind, Grade: floor.Grade, BattlePower: floor.Power, BattleTurn: floor.Turns,
            LowBattlePowerBattleID: floor.LowestBattle, LowBattleTurnBattleID: floor.FastestBattle, FirstClearDate: floor.FirstAt,
            Point: floor.Points, BattleID: floor.LowestBattle, BuffUID: floor.Debuff, BuffLevel: floor.DebuffLevel,
            ClearTime: floor.FirstAt, StageAccPoint: Me.Tower.PointsUntil(kind));

    // ---- a fight

    void GS_FIELD_COMMAND_CHALLENGE_BATTLE_REQ(Fb.GS_FIELD_COMMAND_CHALLENGE_BATTLE_REQ request)
    {
        var (id, kind) = (request.ShipGroupID, (int)request.Value2);
        var fleet = Me.Fleets.Find(fleet => fleet.Id == id);
        var stage = StageOf(kind);
        var result = Judge(stage == null ? R_FAIL_COMMON_WRONG_REQ : MayFight(fleet, stage));
        if (result == 0) FightFloor(fleet!, stage!);
        else Send(b => b.GS_FIELD_COMMAND_ACK(result, CommandType: (sbyte)eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE));
    }

    /// <summary>The floors of a difficulty are taken one after the other; a dream comes only once.</summary>
    int MayFight(Fleet? fleet, NrTowerOfChallengeInfo stage)
    {
        if (fleet is not { Move: AtTheCave }) return R_FAIL_ALREADY_WITHDRAW;
        var first = TableTowerOfChallengeInfo.Instance.GetFirstStageKind(TowerSeason.Number, stage.Difficulty);
        if (stage.Kind > first && !Me.Tower.Floors.ContainsKey(stage.Kind - 1)) return R_FAIL_BUILD_CONDITION;
        if (stage.Difficulty == Nightmare && (!fleet.Dreams || Me.Tower.Floors.ContainsKey(stage.Kind)))
            return R_FAIL_BUILD_CONDITION;
        return Stamina() < stage.Stamina ? VoyageResult.LacksStamina
            : Me.ShipsOf(fleet).Any(ship => UniqueShipsDesk.IsTired(ship, stage.Stamina)) ? R_FAIL_SHIP_CREW_NOT_FOUND_SHIP : R_OK;
    }

    void FightFloor(Fleet fleet, NrTowerOfChallengeInfo stage)
    {
        var dreams = stage.Difficulty == Nightmare;
        var lord = At<StrengthDesk>().AsLord(Me.ShipsOf(fleet));
        if (dreams)
            lord = lord with { Ships = [.. lord.Ships.Select(ship =>
                TowerStage.Dreaming(ship, Me.Tower.Floors.Values.Select(floor => (floor.Debuff, floor.DebuffLevel))))] };
        var battle = Server.Battles.Fight([lord], [TowerStage.LordOf(stage)], isHunt: true);
        At<LordDesk>().Tire(stage.Stamina);
        At<UniqueShipsDesk>().Tire(Me.ShipsOf(fleet), stage.Stamina);
        var (id, stars) = (battle.Sides.Id, TowerStage.Stars(battle, lord));
        var known = Me.Tower.Floors.GetValueOrDefault(stage.Kind);
        var had = known?.Grade ?? 0;
        if (stars > 0)
        {
            known ??= Me.Tower.Floors[stage.Kind] = new() { FirstAt = LocalServer.Now };
            known.Grade = Math.Max(had, stars);
            if (known.Power == 0 || lord.Power < known.Power) (known.Power, known.LowestBattle) = (lord.Power, id);
            if (known.Turns == 0 || battle.Turns < known.Turns) (known.Turns, known.FastestBattle) = (battle.Turns, id);
            if (dreams)
            {
                known.Points = TowerStage.Points(stage, battle, lord);
                (known.Debuff, known.DebuffLevel) = DrawNightmare(stage.Level);
            }
            for (var grade = dreams ? 0 : had + 1; grade <= (dreams ? 0 : stars); grade++) Reward(stage.Kind, grade);
            if (had == 0 && stage.Kind == TableTowerOfChallengeInfo.Instance.GetByDiff(TowerSeason.Number, HardFloors)?.LastOrDefault()?.Kind)
                Honour(fleet);
            Count(eEVENTCONDITION_TYPE.TOWER_OF_CHALLENGE_WIN_GRADE, stars, 1);
        }
        // What the client keeps is the best; what it shows after the battle is this one.
        var report = Server.Battles.Get(id)!;
        Send(b => b.GS_TOWEROFCHALLENGE_SET_NFY(battle.AttackerWins ? 0 : 1,
            b.TOWEROFCHALLENGE_INFO(Me.Tower.Season, Me.Uid, Stage: stage.Kind, Grade: stars, BattlePower: known?.Power ?? 0,
                BattleTurn: known?.Turns ?? 0, LowBattlePowerBattleID: known?.LowestBattle ?? 0,
                LowBattleTurnBattleID: known?.FastestBattle ?? 0, FirstClearDate: known?.FirstAt ?? 0, Point: stars > 0 ? known!.Points : 0,
                BattleID: id, BuffUID: stars > 0 ? known!.Debuff : 0, BuffLevel: stars > 0 ? known!.DebuffLevel : 0,
                ClearTime: known?.FirstAt ?? 0, StageAccPoint: Me.Tower.PointsUntil()),
            id, report.Report, report.Size, MyDreamRank));
        At<AttacksDesk>().TellOfBattle(battle, eBATTLE_TYPE.TOWEROFCHALLENGE, battle.AttackerWins, battle.Sides.Defenders[0],
            eMAIL_TYPE.MAIL_TYPE_TOWEROFCHALLENGE, city: stage.Kind);
    }

    /// <summary>The client lists it all after the battle, so it comes without notices.</summary>
    void Reward(int stage, int grade)
    {
        foreach (var item in TableTowerOfChallengeRewardInfo.Instance.GetStageRewards(TowerSeason.Number, stage, grade)?.RewardItems ?? [])
        {
            if (Gain(item.kind, item.num)) SendStocks();
            else Send(b => b.GS_ITEM_SYNC_NFY(Items(b, [item.kind])));
        }
    }

    /// <summary>Whoever has come to the end of the hard way down: the fleet's best navigator without a golden frame gets one.</summary>
    void Honour(Fleet fleet)
    {
        if (Me.ShipsOf(fleet).Select(Me.NavigatorOn).OfType<Navigator>().Where(mate => mate.Border == 0).MaxBy(mate => mate.Level)
            is not { } mate) return;
        mate.Border = TableConstData.Instance.CONST_MATE_BORDER_TYPE_TOWEROFCHALLENGE_REWARD;
        At<ShipsDesk>().SendShips();
        At<MailDesk>().Deliver(new()
        {
            Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_FRAME_TITLE", Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER",
            Text = "SYSTEM_MAIL_FRAME_TEXT", Facts = [new(mate.Row?.mateNameText ?? "", IsKey: true)],
        });
    }

    // ---- how others have done it

    void GS_TOWEROFCHALLENGE_RANK_LIST_GET_REQ(Fb.GS_TOWEROFCHALLENGE_RANK_LIST_GET_REQ request)
    {
        if (StageOf(request.Stage) is not { } stage)
        {
            Send(b => b.GS_TOWEROFCHALLENGE_RANK_LIST_GET_ACK());
            return;
        }
        var clears = ClearsOf(stage);
        Send(b => b.GS_TOWEROFCHALLENGE_RANK_LIST_GET_ACK(
            clears.OrderBy(clear => clear.Floor.Power).Take(Shown).Select(clear => Told(b, stage.Kind, clear)),
            clears.OrderBy(clear => clear.Floor.Turns).ThenBy(clear => clear.Floor.Power).Take(Shown)
                .Select(clear => Told(b, stage.Kind, clear))));
    }

    void GS_TOWEROFCHALLENGE_FIRSTCLEAR_LIST_GET_REQ(Fb.GS_TOWEROFCHALLENGE_FIRSTCLEAR_LIST_GET_REQ request)
    {
        var hard = (TableTowerOfChallengeInfo.Instance.GetByDiff(TowerSeason.Number, HardFloors) ?? []).AsEnumerable().Reverse()
            .Select(stage => (Stage: stage, Clears: ClearsOf(stage))).Where(floor => floor.Clears.Count > 0).Take(Shown).ToArray();
        Send(b => b.GS_TOWEROFCHALLENGE_FIRSTCLEAR_LIST_GET_ACK(hard.Select(floor =>
            Told(b, floor.Stage.Kind, floor.Clears.MinBy(clear => clear.Floor.FirstAt)))));
    }

    Offset<Fb.TOWEROFCHALLENGE_RANK_INFO> Told(FlatBufferBuilder b, int kind, (Person Who, TowerClear Floor) clear) =>
        b.TOWEROFCHALLENGE_RANK_INFO(TowerSeason.Number, clear.Who.Id, Stage: kind, Grade: clear.Floor.Grade,
            BattlePower: clear.Floor.Power, BattleTurn: clear.Floor.Turns, LowBattlePowerBattleID: clear.Floor.LowestBattle,
            LowBattleTurnBattleID: clear.Floor.FastestBattle, FirstClearDate: clear.Floor.FirstAt,
            VipLevel: PatronLevelOf(clear.Who.Id), UserName: clear.Who.Name, GuildKickName: clear.Who.Alliance, ImageID: clear.Who.Face);

    /// <summary>Players, and the neighbours who are just strong enough: their battles are fought when somebody first asks.</summary>
    List<(Person Who, TowerClear Floor)> ClearsOf(NrTowerOfChallengeInfo stage) =>
    [
        .. from player in Server.State.Lords
           where player.Tower.Season == TowerSeason.Number && player.Tower.Floors.ContainsKey(stage.Kind)
           select (Server.Chat.WithAlliance(Person.Of(player)), player.Tower.Floors[stage.Kind]),
        .. Server.Divers.Of(stage, TowerSeason).Select(clear => (Server.Chat.WithAlliance(clear.Who), clear.Floor)),
    ];
}
