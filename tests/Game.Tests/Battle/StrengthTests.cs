using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>What is promised to make a lord's ships better counts where he reads of it, and where he fights.</summary>
public class StrengthTests
{
    const int Bunks = 8;

    /// <summary>What would fight for a port otherwise than its lord's client reckons.</summary>
    public static IEnumerable<string> Misjudged(LocalServer server, Player lord)
    {
        var (there, here) = (InWords(server.SessionOf(lord).At<AttacksDesk>().PortAt(lord.IsleX, lord.IsleY)!.Lord),
            InWords(Territory.Instance.Defence));
        var (buffs, his) = (server.SessionOf(lord).At<StrengthDesk>().Buffs(), server.SessionOf(lord).At<StrengthDesk>().OfMine);
        return [.. from stat in Enum.GetValues<eBUFF_STAT_KIND>()
            where stat > 0
            let real = buffs.GetTotal((int)stat, 1000, his)
            let shown = BuffAssistant.GetTotalOnUser(1000, stat)
            where Math.Abs(real - shown) > 0.001
            select $"{stat} makes {shown} of 1000 for the client, and {real} for the server", .. here.Except(there).Select(what => $"the client reckons with {what}"),
            .. there.Except(here).Select(what => $"the server fights with {what}")];

        static string[] InWords(ReportLord port) =>
        [
            .. port.Ships.Select(ship => $"ship {ship.Uid} of {string.Join('/', ShipStats.All.Select(stat => ship[stat.Key]))}, hull "
                + $"{ship.Sound:0.00}, hands {ship.Manned:0.00}, navigator {ship.MateKind} {ship.Element} {string.Join(' ', ship.Skills)}, "
                + $"crew {string.Join(' ', ship.Crew.OrderBy(troops => troops.Kind))}"),
            .. port.Troops.Where(troops => troops.Count > 0).Select(troops => $"{troops}"), $"{port.Wall}",
        ];
    }

    [Fact]
    public void A_navigator_a_research_and_a_fitting_keep_their_promises()
    {
        using var client = new TestClient();
        int[] scholars = [.. ((eBUFF_STAT_KIND[])[eBUFF_STAT_KIND.BATTLE_SHIP_CRITICAL_RATE, eBUFF_STAT_KIND.BATTLE_SHIP_CRITICAL_DAMAGE_RATE])
            .Select(stat => TableRoyalSocietyUIInfo.Instance.Keys.Cast<int>()
                .First(kind => TableRoyalSocietyInfo.Instance.GetAny(kind, 1)?.buffElems.Exists(buff => buff.ContainsKind((int)stat)) == true))];
        client.Server.Settle += player =>
        {
            var ship = player.Ships[0];
            ship.Upgrades[Bunks] = 5;
            ship.Crew = new() { [4] = ship.Row!.specPirates };
            player.Navigators.Add(new() { Id = 7001, Kind = 9102, Exp = 1_000_000, MetAt = 1, Ship = ship.Id });
            foreach (var research in scholars) player.Research[research] = 10;
        };
        client.EnterPort("ann");
        client.Run(1);
        var ann = client.Server.State.Players[0];
        Assert.Empty(Misjudged(client.Server, ann));

        ReportShip Ready() => client.Server.Sessions[0].At<StrengthDesk>().AsLord([ann.Ships[0]]).Ships[0];
        (Action Without, Func<ReportShip, int>[] Worse)[] promises =
        [
            (() => ann.Navigators[^1].Ship = 0,
            [
                ship => ship[eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP], ship => ship[eSTAT_SHIP.STAT_SHIP_ARMOR],
                ship => ship[eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY], ship => ship.Crew[0].Stats.Attack, ship => ship.Crew[0].Stats.Defence,
            ]),
            (ann.Research.Clear, [ship => ship[eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE], ship => ship[eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE]]),
            (ann.Ships[0].Upgrades.Clear, [ship => ship[eSTAT_SHIP.STAT_SHIP_CABIN]]),
        ];
        foreach (var (without, worse) in promises)
        {
            var with = Ready();
            without();
            Assert.All(worse, figure => Assert.True(figure(Ready()) < figure(with)));
        }
    }

    [Fact]
    public void Raiders_dare_only_what_leaves_half_the_ships_afloat_with_any_luck()
    {
        using var client = new TestClient();
        client.Server.Settle = player => GrownLord.Grow(client.Server, player);
        client.EnterPort("pace");
        var (lord, session) = (client.Server.State.Players[0], client.Server.Sessions[0]);
        var strength = session.At<ThreatsDesk>().Beatable();
        var raiders = Neighbours.AtSea(SeaLife.All.First(thing => thing.What == Occupancy.Isle), strength);
        var port = session.At<AttacksDesk>().PortWith(lord.Ships.Where(ship => ship.CanFight)).Lord;
        Assert.True(strength > 1);
        for (var luck = 1; luck <= 20; luck++)
        {
            var battle = FoughtBattle.Try(new(Encounter.NewId(new(luck), 0), [raiders], [port]));
            Assert.False(battle.AttackerWins);
            Assert.True(2 * port.Ships.Count(ship => battle.Sound(ship) > 0) >= port.Ships.Length);
        }
        const int FogBank = 3003;
        lord.Works.Add(new() { Id = 9001, Type = eCOMMAND_TYPE.ITEM_PERIOD_USE, Kind = FogBank, Level = 1, Start = LocalServer.Now,
            End = LocalServer.Now + 86400 });
        Assert.InRange(session.At<ThreatsDesk>().Beatable(), 1, strength - 1);
    }

    [Fact]
    public void An_honour_counts_until_its_time_is_up_and_no_longer()
    {
        using var client = new TestClient();
        var honour = TableBuffElemInfo.Instance.GetAll().Values
            .Where(buff => buff.isMultiplier && buff.ContainsKind((int)eBUFF_STAT_KIND.BATTLE_TROOP_ATTACK))
            .MaxBy(buff => buff.MakeQuantity(10, true))!;
        client.Server.Settle += player => player.Works.Add(new()
        {
            Id = 9001, Type = eCOMMAND_TYPE.BUFF_WORK, Kind = (int)honour.uid, Level = 10,
            Source = eBUFF_CONTENTS_TYPE.BUFF_BATTLEROYAL_WINNERSERVER, Start = LocalServer.Now, End = LocalServer.Now + 30,
        });
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        int Attack() => Territory.Instance.Defence.Ships[0].Crew[0].Stats.Attack;
        Assert.Empty(Misjudged(client.Server, ann));
        var honoured = Attack();
        client.Until(() => ann.Works.Count == 0, 60);
        client.Run(1);
        Assert.True(Attack() < honoured);
        Assert.Empty(Misjudged(client.Server, ann));
    }
}
