namespace GaleHarbour.Server;

/// <summary>Fights with monsters.</summary>
sealed class FightsDesk : Desk
{
    /// <summary>Of what a monster may leave behind, so much is certain; the rest takes luck.</summary>
    const int SureSpoils = 2;
    const double Luck = 0.4;

    internal int MayFight(SeaThing? target)
    {
        if (target is not { What: Occupancy.Monster }) return R_FAIL_EMPTY_BLOCK;
        if (target.Story > 0) return Me.IsAbout(target) ? R_FAIL_TUTORIAL_MONSTER : R_OK;
        if (TableMonsterInfo.Instance.Get(target.Kind)?.GetMonsterCategory() == eMONSTER_CATEGORY.MONSTER_RAID)
            return R_FAIL_INVALID_RALLY_STATE;   // nobody fights these alone
        if (target.Level > (TableMonsterInfo.IsMerchant(target.Kind) ? Me.BeatenMerchant : Me.BeatenLevel) + 1)
            return R_FAIL_LOW_KILL_MONSTER_LEVEL;
        if (Me.IsAbout(target)) return R_FAIL_TUTORIAL_MONSTER;
        At<LordDesk>().Rest();
        return Me.Stamina < TableConstData.Instance.CONST_STAMINA_SAILING_FOR_MONSTER_ATTACK ? VoyageResult.LacksStamina : R_OK;
    }

    internal void BeginFight(Fleet fleet)
    {
        if (FoeOf(fleet) != null) At<FleetsDesk>().Begin(fleet, FleetsDesk.Fighting, Voyage.FightSeconds);
        else Miss(fleet);
    }

    /// <summary>None when others have been faster, also where a lure has called up a beast since then: nobody fights those alone.</summary>
    SeaThing? FoeOf(Fleet fleet) => At<TalesDesk>().ThingAt(fleet.Story, fleet.ToX, fleet.ToY) is { What: Occupancy.Monster } foe
        && (fleet.Story > 0 || Server.Lures.At(foe.X, foe.Y) == null) ? foe : null;

    /// <summary>Others have killed what the fleet was sent for. One that hunts by itself goes on to the next and says nothing.</summary>
    void Miss(Fleet fleet)
    {
        if (fleet.Prey == 0) At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_BEAST");
        else At<FleetsDesk>().SailHome(fleet);
    }

    internal void EndFight(Fleet fleet)
    {
        if (FoeOf(fleet) is not { } monster || TableMonsterInfo.Instance.Get(monster.Kind) is not { } row)
        {
            Miss(fleet);
            return;
        }
        Ship[] ships = [.. Me.ShipsOf(fleet)];
        var lord = At<StrengthDesk>().AsLord(ships);
        var battle = Server.Battles.Fight([lord], [ReportLord.Of(row)], isHunt: true);
        var won = battle.AttackerWins;
        var wounded = Suffer(battle, ships, lord);
        Dictionary<int, int> spoils = won && fleet.Story == 0 ? Spoils(row, treasure: Treasure(monster), quietly: fleet.Prey != 0) : [];
        if (fleet.Story > 0) At<TalesDesk>().EndFightInTale(monster, won);
        else if (won)
        {
            Server.Sea.Take(monster, 1);
            Server.TellSea(monster.X, monster.Y, session => session.At<SeaDesk>().SendThing(monster));
            Beaten(row, spoils, quietly: fleet.Prey != 0);
            if (fleet.Prey != 0) fleet.Hunted.Add(spoils);
            At<QuestsDesk>().WinStars(row, TowerStage.Stars(battle, lord));
            Server.Gossip.Sunk(Me, row, monster.X, monster.Y);
        }
        TellOfShips(fleet, ships, won);
        if (wounded > 0) At<WoundedDesk>().SendPatients();
        At<NotesDesk>().TellOfHunt(battle, row, monster, spoils, lord);
        fleet.HasLost = !won;
        At<FleetsDesk>().SailHome(fleet);
    }

    /// <summary>What a fight has left of the player's fleet: holes, wounded, and wrecks when it was lost.</summary>
    /// <param name="lord">The player, as he went into battle.</param>
    internal void ComeOut(FoughtBattle battle, Fleet fleet, ReportLord lord, bool won)
    {
        Ship[] ships = [.. Me.ShipsOf(fleet)];
        var wounded = Suffer(battle, ships, lord);
        TellOfShips(fleet, ships, won);
        if (wounded > 0) At<WoundedDesk>().SendPatients();
    }

    /// <returns>How many of their crews are carried to the hospital.</returns>
    internal int Suffer(FoughtBattle battle, Ship[] ships, ReportLord lord) =>
        ships.Zip(lord.Ships, (ship, fought) => Suffer(ship, battle.Sound(fought), battle.Losses(fought))).Sum();

    /// <summary>
    /// What is left of the ships that have fought away from home, with their crews. Whoever has lost may have lost ships, too.
    /// </summary>
    void TellOfShips(Fleet fleet, Ship[] ships, bool won)
    {
        Work[] sunk = won ? [] : At<ShipsDesk>().Sink(ships);
        if (fleet.Ships.RemoveAll(id => Array.Exists(sunk, work => work.Target == id)) > 0)
            fleet.Hold = At<StrengthDesk>().HoldOf(Me.ShipsOf(fleet));
        if (sunk.Length == 0)
            Send(b => b.GS_FIELD_BATTLE_ATTACKER_RESULT_SET_ACK((sbyte)(won ? 1 : 0), ships.Select(ship => AfterBattle(b, ship))));
        else
            Send(b => b.GS_FIELD_BATTLE_ATTACKER_RESULT_SET_EXT_ACK(0, ships.Select(ship => AfterBattle(b, ship)), sunk.Select(work =>
                b.SHIP_SINK(work.Id, Me.Uid, ShipID: work.Target, PosIndex: RECOVERY_SHIP_POSINDEX, WorkType: (sbyte)work.Type,
                    StartTime: work.Start, CompleteTime: work.End, UpgradePoint: ShipsDesk.UsedPoints(Me.Ship(work.Target)!)))));
        if (!won || fleet.Prey == 0) Send(b => b.GS_FIELD_BATTLE_RESULT_NFY((sbyte)(won ? 1 : 0)));   // hunters tell at the end
        foreach (var ship in ships) ForgetEmpty(ship);
        if (won) Me.Victories++;
    }

    internal Offset<Fb.SHIP> AfterBattle(FlatBufferBuilder b, Ship ship) =>
        b.SHIP(ship.Id, ship.Kind, ship.Level, ShipDuarbility: ship.Durability, ShipFreight: ShipsDesk.Crew(b, ship));

    /// <summary>
    /// Kinds of which nobody is aboard any more, once the client has been told. A crew that is gone to the last man is remembered, so that
    /// its like can take its place.
    /// </summary>
    internal static void ForgetEmpty(Ship ship)
    {
        if (ship.Crew.Values.Sum() == 0) return;
        foreach (var kind in ship.Crew.Keys.Where(kind => ship.Crew[kind] == 0).ToArray()) ship.Crew.Remove(kind);
    }

    /// <summary>They are carried ashore when the next fleet lands.</summary>
    internal int WoundedAtSea;

    /// <summary>The wounded go to the hospital. Whoever has no hull left comes home, but must be repaired.</summary>
    internal int Suffer(Ship ship, double sound, IEnumerable<TroopLosses> losses)
    {
        var wounded = 0;
        foreach (var (kind, survived, injured, _) in losses)
        {
            ship.Crew[kind] = survived;
            wounded += At<WoundedDesk>().TakeIn(kind, injured);
        }
        ship.Durability = (int)((ship.Row?.durability ?? 0) * sound);
        if (Me.FleetOf(ship) != null) WoundedAtSea += wounded;
        return wounded;
    }

    /// <summary>
    /// One monster in nine has swallowed the rarest of what its kind leaves behind, some of them two or three; one sees that from afar.
    /// </summary>
    internal static (int Kind, int Count) Treasure(SeaThing thing) =>
        thing is { What: Occupancy.Monster, Story: 0, IsPatrol: false } && thing.Cell % 9 == 4 && TableMonsterInfo.IsMonster(thing.Kind)
            && TableMonsterInfo.Instance.Get(thing.Kind)?.MonsterRewards.Where(reward => reward.Kind > 0)
                .ToArray() is [_, _, .., var rarest] ? (rarest.Kind, (thing.Cell / 9 % 12) switch { 0 => 3, < 4 => 2, _ => 1 }) : default;

    /// <summary>What the monster leaves behind; whoever fights above his level may find more.</summary>
    /// <param name="sure">So many of the things it may have are found in any case.</param>
    /// <param name="treasure">What it surely leaves behind, too.</param>
    /// <param name="quietly">They are told of later, all at once.</param>
    internal Dictionary<int, int> Spoils(NrMonsterDataInfo monster, int sure = SureSpoils, (int Kind, int Count) treasure = default,
        bool quietly = false)
    {
        var rules = TableConstData.Instance;
        int[] bonus = [rules.CONST_MONSTER_KILL_INCENTIVE_RATE_0, rules.CONST_MONSTER_KILL_INCENTIVE_RATE_1,
            rules.CONST_MONSTER_KILL_INCENTIVE_RATE_2, rules.CONST_MONSTER_KILL_INCENTIVE_RATE_3];
        var more = monster.MonsterLevel - Me.Castle.Level is >= 0 and var above ? bonus[Math.Min(above, bonus.Length - 1)] * Rate : 0;
        var luck = At<StrengthDesk>().Buffed(Luck, eBUFF_STAT_KIND.AMOUNT_MONSTER_REWARD);
        var spoils = new Dictionary<int, int>();
        foreach (var (kind, i) in monster.MonsterRewards.Where(reward => reward.Kind > 0).Select((reward, i) => (reward.Kind, i)))
        {
            if (i >= sure && Server.Chance.NextDouble() >= luck) continue;
            var times = Server.Chance.NextDouble() < more ? 2 : 1;
            foreach (var (pack, count) in MonsterSpoils.Packed(monster, kind))
                spoils[pack] = spoils.GetValueOrDefault(pack) + times * count;
        }
        if (treasure.Kind > 0) spoils[treasure.Kind] = Math.Max(spoils.GetValueOrDefault(treasure.Kind), treasure.Count);
        if (TableMonsterInfo.IsPatrol(monster.MonsterKind)) spoils[Neighbours.Licence] = 1;   // the captain needs it no longer
        foreach (var (kind, count) in spoils)
        {
            Gain(kind, count);
            if (!quietly) SendItem(kind);
        }
        if (quietly) Session.SendItems();
        return spoils;
    }

    void Beaten(NrMonsterDataInfo monster, Dictionary<int, int> spoils, bool quietly)
    {
        var merchant = TableMonsterInfo.IsMerchant(monster.MonsterKind);
        ref var level = ref merchant ? ref Me.BeatenMerchant : ref Me.BeatenLevel;
        level = Math.Max(level, monster.MonsterLevel);
        Send(b => b.GS_USER_KILLMONSTER_LEVEL_SET_NFY((short)monster.MonsterLevel, monster.MonsterKind));
        At<LordDesk>().AddExperience(At<LordDesk>().Learnt(monster.MonsterExp));
        FindMore(monster, merchant, spoils, quietly);
        CountBeaten(monster);
    }

    /// <summary>Alone, with allies in a rally, or with all who have struck it.</summary>
    internal void CountBeaten(NrMonsterDataInfo monster)
    {
        var merchant = TableMonsterInfo.IsMerchant(monster.MonsterKind);
        Count(merchant ? eEVENTCONDITION_TYPE.KILL_TRADINGSHIP : eEVENTCONDITION_TYPE.KILL_MONSTER, monster.MonsterKind, 1);
        if (TableMonsterInfo.IsPirate(monster.MonsterKind))
            Count(eEVENTCONDITION_TYPE.NPC_NOTORIOUS_PIRATE_ATTACK_WIN, monster.MonsterLevel, 1);
        if (!TableMonsterInfo.IsPatrol(monster.MonsterKind)) return;
        Me.EmpireVictories++;
        Count(eEVENTCONDITION_TYPE.NPC_ATTACK_WIN, monster.MonsterLevel, 1);
    }

    // ---- what a won fight brings besides the spoils

    void FindMore(NrMonsterDataInfo monster, bool isMerchant, Dictionary<int, int> spoils, bool quietly)
    {
        var market = TablePeriodEventTimeInfo.Instance.Event_Progress_Check();
        List<int> found = [];
        if (market > 0)
        {
            Find(FLOTSAM_ITEM_KIND, isMerchant ? 2 : 1);
        }
        if (!isMerchant && BonusFindsToday < TableConstData.Instance.CONST_MONSTER_ITEMDROP_JACKPOT_COUNT
            && monster.MonsterRewards[0].Kind is > 0 and var more)
        {
            foreach (var (pack, count) in MonsterSpoils.Packed(monster, more)) Find(pack, count);
            (Me.BonusFinds, Me.BonusFoundAt) = (BonusFindsToday + 1, LocalServer.Now);
            Push(SendBonusFinds);
        }
        if (quietly) Push(Session.SendItems);
        else if (found.Count > 0) Push(() => Send(b => b.GS_EVENT_REWARD_GET_NFY(market, WON_IN_BATTLE, Items(b, found))));

        void Find(int kind, int count)
        {
            Gain(kind, count);
            found.Add(kind);
            if (quietly || !Session.Hears) spoils[kind] = spoils.GetValueOrDefault(kind) + count;   // else it is told by itself
        }
    }

    int BonusFindsToday => Me.BonusFoundAt / OneDay == LocalServer.Now / OneDay ? Me.BonusFinds : 0;

    internal void SendBonusFinds() => Send(b => b.GS_BONUS_MONSTER_INFO_NFY(Me.BonusFinds, Me.BonusFoundAt));
}
