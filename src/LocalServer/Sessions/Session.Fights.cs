namespace GaleHarbour.Server;

/// <summary>Fights with monsters.</summary>
public sealed partial class Session
{
    const int FightSeconds = 6;
    /// <summary>Of what a monster may leave behind, so much is certain; the rest takes luck.</summary>
    const int SureSpoils = 2;
    const double Luck = 0.4;

    int MayFight(SeaThing? target)
    {
        if (target is not { What: Occupancy.Monster }) return R_FAIL_EMPTY_BLOCK;
        if (target.Story > 0) return Me.Fleets.Exists(fleet => IsBound(fleet, target)) ? R_FAIL_TUTORIAL_MONSTER : R_OK;
        if (TableMonsterInfo.Instance.Get(target.Kind)?.GetMonsterCategory() == eMONSTER_CATEGORY.MONSTER_RAID)
            return R_FAIL_INVALID_RALLY_STATE;   // nobody fights these alone
        if (target.Level > (TableMonsterInfo.IsMerchant(target.Kind) ? Me.BeatenMerchant : Me.BeatenLevel) + 1)
            return R_FAIL_LOW_KILL_MONSTER_LEVEL;
        if (Me.Fleets.Exists(fleet => IsBound(fleet, target))) return R_FAIL_TUTORIAL_MONSTER;
        Rest();
        return Me.Stamina < TableConstData.Instance.CONST_STAMINA_SAILING_FOR_MONSTER_ATTACK ? VoyageResult.LacksStamina : R_OK;
    }

    void Tire(int points)
    {
        Me.Stamina -= points;
        Push(() => Send(b => b.GS_LORD_STAMINA_UPDATE_ACK(0, Me.Stamina)));
    }

    void BeginFight(Fleet fleet)
    {
        if (At(fleet.Story, fleet.ToX, fleet.ToY) is { What: Occupancy.Monster }) Begin(fleet, Fighting, FightSeconds);
        else SailHome(fleet);   // others have killed it
    }

    void EndFight(Fleet fleet)
    {
        if (At(fleet.Story, fleet.ToX, fleet.ToY) is not { What: Occupancy.Monster } monster || TableMonsterInfo.Instance.Get(monster.Kind) is not { } row)
        {
            SailHome(fleet);
            return;
        }
        Ship[] ships = [.. Ships(fleet, Me)];
        var lord = AsLord(ships);
        var battle = _server.Battles.Fight([lord], [ReportLord.Of(row)], isHunt: true);
        var won = battle.AttackerWins;
        var wounded = ships.Zip(lord.Ships, (ship, fought) => Suffer(ship, battle.Sound(fought), battle.Losses(fought))).Sum();
        Dictionary<int, int> spoils = won && fleet.Story == 0 ? Spoils(row, treasure: Treasure(monster), quietly: fleet.Prey != 0) : [];
        if (fleet.Story > 0) EndFightInTale(monster, won);
        else if (won)
        {
            Sea.Take(monster, 1);
            _server.TellSea(monster.X, monster.Y, session => session.SendThing(monster));
            Beaten(row, spoils, quietly: fleet.Prey != 0);
            WinStars(row, TowerStage.Stars(battle, lord));
            _server.Gossip.Sunk(Me, row, monster.X, monster.Y);
        }
        TellOfShips(fleet, ships, won);
        if (wounded > 0) SendPatients();
        TellOfHunt(battle, row, monster, spoils, lord);
        fleet.HasLost = !won;
        SailHome(fleet);
    }

    /// <summary>What is left of the ships that have fought away from home, with their crews. Whoever has lost may have lost ships, too.</summary>
    void TellOfShips(Fleet fleet, Ship[] ships, bool won)
    {
        Work[] sunk = won ? [] : Sink(ships);
        fleet.Ships.RemoveAll(id => Array.Exists(sunk, work => work.Target == id));
        if (sunk.Length == 0)
            Send(b => b.GS_FIELD_BATTLE_ATTACKER_RESULT_SET_ACK((sbyte)(won ? 1 : 0), ships.Select(ship => AfterBattle(b, ship))));
        else
            Send(b => b.GS_FIELD_BATTLE_ATTACKER_RESULT_SET_EXT_ACK(0, ships.Select(ship => AfterBattle(b, ship)), sunk.Select(work =>
                b.SHIP_SINK(work.Id, Me.Uid, work.Target, RECOVERY_SHIP_POSINDEX, (sbyte)work.Type, work.Start, work.End,
                    UsedPoints(ShipOf(work.Target)!)))));
        if (!won || fleet.Prey == 0) Send(b => b.GS_FIELD_BATTLE_RESULT_NFY((sbyte)(won ? 1 : 0)));   // hunters tell at the end
        foreach (var ship in ships) ForgetEmpty(ship);
        if (sunk.Length > 0) TakeFromReserve();
        Push(SendBattlePower);
    }

    Offset<Fb.SHIP> AfterBattle(FlatBufferBuilder b, Ship ship) =>
        b.SHIP(ship.Id, ship.Kind, ship.Level, ShipDuarbility: ship.Durability, ShipFreight: Crew(b, ship));

    /// <summary>
    /// Kinds of which nobody is aboard any more, once the client has been told. A crew that is gone to the last man is remembered, so that
    /// its like can take its place.
    /// </summary>
    static void ForgetEmpty(Ship ship)
    {
        if (ship.Crew.Values.Sum() == 0) return;
        foreach (var kind in ship.Crew.Keys.Where(kind => ship.Crew[kind] == 0).ToArray()) ship.Crew.Remove(kind);
    }

    /// <summary>They are carried ashore when the next fleet lands.</summary>
    int _woundedAtSea;

    /// <summary>The wounded go to the hospital. Whoever has no hull left comes home, but must be repaired.</summary>
    int Suffer(Ship ship, double sound, IEnumerable<TroopLosses> losses)
    {
        var wounded = 0;
        foreach (var (kind, survived, injured, _) in losses)
        {
            ship.Crew[kind] = survived;
            wounded += TakeIn(kind, injured);
        }
        ship.Durability = (int)((ship.Row?.durability ?? 0) * sound);
        if (FleetOf(ship) != null) _woundedAtSea += wounded;
        return wounded;
    }

    /// <summary>One monster in nine has swallowed the rarest of what its kind leaves behind; one sees that from afar.</summary>
    static int Treasure(SeaThing thing) => thing is { What: Occupancy.Monster, Story: 0, IsPatrol: false } && thing.Cell % 9 == 4
        && TableMonsterInfo.IsMonster(thing.Kind) && TableMonsterInfo.Instance.Get(thing.Kind)?.MonsterRewards.Where(reward => reward.Kind > 0).ToArray() is [_, _, .., var rarest]
            ? rarest.Kind : 0;

    /// <summary>What the monster leaves behind; whoever fights above his level may find more.</summary>
    /// <param name="sure">So many of the things it may have are found in any case.</param>
    /// <param name="treasure">What it surely leaves behind, too.</param>
    /// <param name="quietly">They are told of later, all at once.</param>
    Dictionary<int, int> Spoils(NrMonsterDataInfo monster, int sure = SureSpoils, int treasure = 0, bool quietly = false)
    {
        var rules = TableConstData.Instance;
        int[] bonus = [rules.CONST_MONSTER_KILL_INCENTIVE_RATE_0, rules.CONST_MONSTER_KILL_INCENTIVE_RATE_1,
            rules.CONST_MONSTER_KILL_INCENTIVE_RATE_2, rules.CONST_MONSTER_KILL_INCENTIVE_RATE_3];
        var more = monster.MonsterLevel - Castle.Level is >= 0 and var above ? bonus[Math.Min(above, bonus.Length - 1)] * Rate : 0;
        var spoils = new Dictionary<int, int>();
        foreach (var (kind, i) in monster.MonsterRewards.Where(reward => reward.Kind > 0).Select((reward, i) => (reward.Kind, i)))
            if (i < sure || _server.Chance.NextDouble() < Luck)
                spoils[kind] = spoils.GetValueOrDefault(kind) + 1 + (_server.Chance.NextDouble() < more ? 1 : 0);
        if (treasure > 0) spoils.TryAdd(treasure, 1);
        if (TableMonsterInfo.IsPatrol(monster.MonsterKind)) spoils[Neighbours.Licence] = 1;   // the captain needs it no longer
        foreach (var (kind, count) in spoils)
        {
            Gain(kind, count);
            if (!quietly) SendItem(kind);
        }
        if (quietly) SendItems();
        return spoils;
    }

    void Beaten(NrMonsterDataInfo monster, Dictionary<int, int> spoils, bool quietly)
    {
        var merchant = TableMonsterInfo.IsMerchant(monster.MonsterKind);
        ref var level = ref merchant ? ref Me.BeatenMerchant : ref Me.BeatenLevel;
        level = Math.Max(level, monster.MonsterLevel);
        Send(b => b.GS_USER_KILLMONSTER_LEVEL_SET_NFY((short)monster.MonsterLevel, monster.MonsterKind));
        AddExperience(Learnt(monster.MonsterExp));
        FindMore(monster, merchant, spoils, quietly);
        Count(merchant ? eEVENTCONDITION_TYPE.KILL_TRADINGSHIP : eEVENTCONDITION_TYPE.KILL_MONSTER, monster.MonsterKind, 1);
        if (TableMonsterInfo.IsPirate(monster.MonsterKind))
            Count(eEVENTCONDITION_TYPE.NPC_NOTORIOUS_PIRATE_ATTACK_WIN, monster.MonsterLevel, 1);
        if (!TableMonsterInfo.IsPatrol(monster.MonsterKind)) return;
        Me.EmpireVictories++;
        Count(eEVENTCONDITION_TYPE.NPC_ATTACK_WIN, monster.MonsterLevel, 1);
    }
}
