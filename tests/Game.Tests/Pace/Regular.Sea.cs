using GaleHarbour.Server;
using static GaleHarbour.GameDefine.eCOMMAND_TYPE;
using ServerShip = GaleHarbour.Server.Ship;

namespace GaleHarbour.Tests;

// What he does with his ships.
sealed partial class Regular
{
    /// <summary>The yard's ships; those of the legends have berths of their own, and are never sold.</summary>
    IEnumerable<ServerShip> Built => Me.Ships.Where(ship => !TableShipInfo.Instance.IsUniqueShip(ship.Kind));

    bool IsHome(ServerShip ship) => ship.Berth >= 0 && !Me.Fleets.Exists(fleet => fleet.Ships.Contains(ship.Id))
        && !Me.Works.Concat(Me.Results).Any(work => work.Target == ship.Id);

    /// <summary>The best of those that could sail to a fight come first: the crews of the legends' ships tire.</summary>
    IEnumerable<ServerShip> AtAnchor => Me.Ships.Where(ship => IsHome(ship) && (!TableShipInfo.Instance.IsUniqueShip(ship.Kind)
            || ship.Stamina >= TableConstData.Instance.CONST_UNIQUE_BOAT_STAMINA_HUNT))
        .OrderByDescending(ship => ship.Row!.shipTier).ThenByDescending(ship => ship.Level);

    /// <summary>A better ship when there is one, in place of the worst if the dock is full; else a level for one that he has.</summary>
    bool KeepsTheYardBusy()
    {
        if (Best(KIND_BUILD_SHIPYARD) is { } yard && IsFree(yard))
            for (var kind = 12; kind > 0; kind--)
            {
                if (TableShipInfo.Instance.Get(kind, 1) is not { } row || row.buildShipyardLevel > yard.Level) continue;
                if (row.unlockSkill.kind > 0 && Learned(row.unlockSkill.kind) < 1) continue;
                if (!row.needItemCannon.TrueForAll(need => Held(need.kind) >= need.count)) continue;
                if (row.breadCost * 1.3 > Me.Bread || row.woodCost * 1.3 > Me.Wood || row.silverCost * 1.3 > Me.Silver) continue;
                if (Built.Count() >= Row(Best(KIND_BUILD_DOCK)!)!.Berths)
                {
                    if (Built.Where(IsHome).MinBy(ship => ship.Kind) is not { } worst || worst.Kind >= kind) break;
                    Tells(b => b.GS_DOCK_SHIPSELL_REQ(ShipID: worst.Id));
                }
                if (Orders(SHIP_TYPE, kind, yard.Plate)) return true;
            }
        if (Me.Works.Exists(work => work.Type == SHIP_LEVELUP_TYPE)) return false;
        return Me.Ships.Where(ship => IsHome(ship) && ship.Level < 5).OrderBy(ship => ship.Level).ToArray().Any(ship =>
            TableShipLevelUpRequirementInfo.Instance.Get(ship.Kind, ship.Level + 1) is { } need
            && need.woodCost * 3 <= Me.Wood && need.breadCost * 3 <= Me.Bread && need.silverCost * 2 <= Me.Silver
            && Orders(SHIP_LEVELUP_TYPE, ship.Kind, 0, ship.Level + 1, ship.Id));
    }

    /// <summary>No monster was weak enough.</summary>
    long _huntsAgain;

    /// <summary>One fleet hunts the strongest monster that it can beat, two others gather what is short.</summary>
    bool Sails()
    {
        ServerShip[] home = [.. AtAnchor];
        if (Me.Fleets.Count >= 3 || home.Length == 0) return false;
        var hunts = !Me.Fleets.Exists(fleet => fleet.Command == eFIELD_COMMAND_TYPE.BATTLE_MONSTER);
        home = home[..Math.Min(5, hunts && Me.Fleets.Count == 0 ? (int)Math.Ceiling(home.Length * 0.6) : home.Length)];
        if (hunts && Now >= _huntsAgain && Stamina >= TableConstData.Instance.CONST_STAMINA_SAILING_FOR_MONSTER_ATTACK)
        {
            var fleet = MadeReady(home);
            for (var level = Me.BeatenLevel + 1; level >= Math.Max(1, Me.BeatenLevel - 4); level--)
                if (BattleForecast.Of(fleet, TableMonsterInfo.Instance.Get(level)!) >= BattleForecast.Odds.Costly)
                    return Sails(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, fleet.Select(ship => ship.Uid),
                        thing => thing.What == Occupancy.Monster && thing.Kind == level);
            _huntsAgain = Now + 300;
        }
        if (Me.Fleets.Count(fleet => fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT) >= 2) return false;
        var good = Me.Silver < Me.Wood / 8 ? 4 : Me.Wood < Me.Bread ? 2 : 1;
        // Small ships gather, too, while the large ones wait for crews. For those of the legends it is too tiring
        var ready = Built.Where(ship => IsHome(ship) && IsManned(ship)).OrderByDescending(ship => ship.Row!.shipTier).Take(5)
            .Select(ship => ship.Id);
        return Sails(eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, ready,
            thing => thing.What == Occupancy.Resource && TableFieldResourceInfo.Instance.Get(thing.Kind)?.resourceType == good);
    }

    /// <summary>Ships at the bottom of the sea are lost after a day.</summary>
    bool Raises() => Me.Ships.Find(ship => ship.Berth == RECOVERY_SHIP_POSINDEX) is { } sunk
        && Tells(b => b.GS_COMMAND_REQ((sbyte)eCOMMAND_TYPE.SHIP_RECOVERY, sunk.Kind, Level: 0, Cnt: 1, PosIndex: 0,
            CurrentItem: [b.ITEM(0)], ShipID: sunk.Id))
        && sunk.Berth != RECOVERY_SHIP_POSINDEX;

    bool Sails(eFIELD_COMMAND_TYPE command, IEnumerable<long> ships, Func<SeaThing, bool> which)
    {
        var fleets = Me.Fleets.Count;
        return _client.Server.Sea.Nearest(Me.IsleX, Me.IsleY, which) is { } there
            && Tells(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)command, ShipIDX: ships, EndX: there.X, EndY: there.Y))
                && Me.Fleets.Count > fleets;
    }

    /// <summary>It grows by a point in some minutes; the server reckons it only when it is asked.</summary>
    long Stamina => Me.Stamina + (Now - Me.StaminaAt) / (TableLordInfo.Instance.Get(Me.Level)?._staminaRegentime ?? 360);

    static bool IsManned(ServerShip ship) => ship.Durability > 0 && ship.Crew.Values.Sum() > 0;

    /// <summary>Those that can fight now, as the game tells him.</summary>
    ReportShip[] MadeReady(IEnumerable<ServerShip> ships)
    {
        ServerShip[] all = [.. ships];
        foreach (var ship in all) MakesReady(ship);
        return _client.Server.SessionOf(Me).At<StrengthDesk>().AsLord(all.Where(IsManned)).Ships;
    }

    /// <summary>The hull is mended, and the best troops go aboard.</summary>
    void MakesReady(ServerShip ship)
    {
        if (ship.Durability < ship.Row!.durability) Tells(b => b.GS_SHIP_REPAIR_REQ([ship.Id]));
        var (room, crew) = (ship.Row.specPirates, new Dictionary<int, int>());
        foreach (var kind in Me.Troops.Keys.Union(ship.Crew.Keys).OrderByDescending(kind => TableBarrackInfo.Instance.Get(kind)?.Tier ?? 0))
            room -= crew[kind] = Math.Min(room, Me.Troops.GetValueOrDefault(kind) + ship.Crew.GetValueOrDefault(kind));
        if (crew.Any(troops => troops.Value != ship.Crew.GetValueOrDefault(troops.Key)))
            Tells(b => b.GS_SHIP_FREIGHT_SET_REQ(ShipFreight: crew.Select(troops =>
                b.SHIP_FREIGHT(ship.Id, FreightKind: troops.Key, CurLoadage: troops.Value)), ShipID: ship.Id));
    }

    /// <summary>The floors of the cave that have fallen, the plain and then the hard ones.</summary>
    public int Floors { get; private set; }

    /// <summary>Down the cave with the best five ships, whole and manned with what he has most of, as far as they come.</summary>
    public void Dive()
    {
        ServerShip[] best = [.. Me.Ships.OrderByDescending(ship => ship.Row!.shipTier).ThenByDescending(ship => ship.Level).Take(5)];
        var hands = Me.Ships.SelectMany(ship => ship.Crew).Concat(Me.Troops).GroupBy(troops => troops.Key, troops => troops.Value)
            .MaxBy(kind => kind.Sum())!.Key;
        var lord = _client.Server.Sessions.First(session => session.Player == Me).At<StrengthDesk>()
            .AsLord(best, best.ToDictionary(ship => ship.Id, ship => new Dictionary<int, int> { [hands] = ship.Row!.specPirates }));
        lord = lord with { Ships = [.. lord.Ships.Select(ship => ship with { Sound = 1 })] };
        var tower = TableTowerOfChallengeInfo.Instance;
        foreach (var floor in tower.GetByDiff(1, 1)!.Concat(tower.GetByDiff(1, 2)!).Skip(Floors))
        {
            var sides = new Encounter(Encounter.NewId(new(floor.Kind), 1), [lord], [TowerStage.LordOf(floor)]) { IsHunt = true };
            if (!FoughtBattle.Try(sides).AttackerWins) return;
            Floors++;
        }
    }
}
