/*
 * Lets the server of a grown player run on for fourteen days, one day to a step, and measures his
 * neighbours against him. On the first day the strongest of them must stay below 0.8 of his
 * strength. At the end the best must lie between 0.8 and 1.3 of it in power, and so must the
 * highest level and the best one's fleet. The neighbours' figures are read through Here, inside a
 * step of the server.
 */
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>What the player of <see cref="PaceTests"/> finds around him when he has played for weeks.</summary>
public class NeighbourTests
{
    const int Day = 86_400, Weeks = 14, Berths = 6, Fighters = 7;

    /// <summary>The best of them, as a part of what he has himself.</summary>
    const double Least = 0.8, Most = 1.3;

    [Fact]
    public void Who_comes_from_an_old_harbour_is_caught_up_with_slowly_and_then_has_his_equals()
    {
        using var lord = new GrownLord();
        var (server, me) = (lord.Client.Server, lord.Me);
        // The look is only queued by After, so seen stays empty until the step has run it. Each
        // call therefore also moves the server on by one second.
        T Here<T>(Func<T> look)   // on the server's side, where they grow
        {
            var seen = default(T);
            server.After(0, () => seen = look());
            server.Step(1);
            return seen!;
        }
        Person[] All() => Here(() => Person.AllNeighbours.ToArray());
        double Strength() => Here(() => StrengthDesk.Powers.Of(me).All);
        var (people, holders) = (All(), Here(() => server.Cities.All.Select(city => city.Holder).ToArray()));
        Assert.True(people.Max(who => who.Power) < Least * Strength());

        for (var day = 1; day <= Weeks; day++)
        {
            server.Step(Day);
            var now = All();
            // Zip pairs the neighbours by their place in the array, so this holds only while
            // AllNeighbours keeps its order. A level may stay or rise by one a day, and may not
            // fall.
            Assert.All(people.Zip(now), who => Assert.InRange(who.Second.Level - who.First.Level, 0, 1));
            people = now;
        }

        var best = people.MaxBy(who => who.Power)!;
        // Full crews and whole hulls, set before his six strongest ships are summed, keep losses
        // out of the comparison.
        foreach (var ship in me.Ships)
            (ship.Crew, ship.Durability) = (new() { [Fighters] = ship.Row!.specPirates }, ship.Row.durability);
        var (isle, fleet, own) = Here(() => (server.Sea.Mark(Neighbours.HomeOf(best.Id)!.X, Neighbours.HomeOf(best.Id)!.Y)!,
            Neighbours.AtSea(Neighbours.HomeOf(best.Id)!, best.Level).Power,
            server.SessionOf(me).At<AttacksDesk>().PortWith(me.Ships.Where(ship => ship.CanFight)).Lord.Ships
                .Select(ship => ship.Power).OrderDescending().Take(Berths).Sum()));
        Assert.InRange(best.Power / Strength(), Least, Most);
        Assert.InRange(people.Max(who => who.Level) / (double)me.Castle.Level, Least, Most);
        Assert.InRange(fleet / own, Least, Most);
        Assert.Equal(best.Level, isle.Level);
        // The holders of the first day were copied into an array, so a city that changed hands
        // since then shows up here.
        Assert.NotEqual(holders, server.State.Cities.Select(city => city.Holder));
    }
}
