using Xunit.Abstractions;

namespace GaleHarbour.Tests;

/// <summary>
/// A month of the game, played by somebody who knows what to do. Change a price, a time or a
/// reward, and this says what it does to the pace.
/// </summary>
public class PaceTests(ITestOutputHelper output)
{
    const int Days = 30, Hour = 3600, OneDay = 24 * Hour;

    /// <summary>When he looks in, in hours after the first time of the day, and for how many minutes.</summary>
    static readonly (int At, int Minutes)[] _firstDay = [(0, 15), (0, 45), (5, 40), (11, 40)], _otherDays = [(0, 30), (11, 45)];

    [Fact]
    public void Each_day_of_a_month_leaves_something_to_want()
    {
        using var player = new Regular();
        var (start, castles, ships, floors, longest, fullest) = (player.Now, new List<int>(), new List<int>(), new List<int>(), 0L, 0.0);
        for (var day = 1; day <= Days; day++)
        {
            foreach (var (at, minutes) in day == 1 ? _firstDay : _otherDays)
            {
                if (start + (day - 1) * OneDay + at * Hour is var next && next > player.Now) player.Leave(next);
                player.Play(minutes);
                player.Dive();
                output.WriteLine($"day {day} + {at} h: {player}, {player.Floors} floors of the cave");
                if (day == 1) castles.Add(player.Castle);
                if (day > Days - 10) longest = Math.Max(longest, player.LongestWork);
                fullest = Math.Max(fullest, player.Fullness);
            }
            if (day is 7 or Days) castles.Add(player.Castle);
            if (day is 14 or Days) ships.Add(player.BestShip);
            if (day is 1 or 7 or Days) floors.Add(player.Floors);
        }

        // He is one of many: another place of a monster changes his month by a level. He does not trade, and
        // the story's talks take him no time: both fill dull minutes.
        // He reads his letters and has allies, which makes a level in the first week.
        // The castle after 15 and 60 minutes, after the second and the third look of the first day, after a week and after a month.
        (int Least, int Most)[] wanted = [(5, 5), (8, 10), (9, 11), (10, 12), (15, 19), (25, 29)];
        Assert.All(castles.Zip(wanted), each => Assert.InRange(each.First, each.Second.Least, each.Second.Most));
        Assert.True(ships[0] >= 7 && ships[1] >= 8, $"The best ships after two weeks and after a month: {ships[0]}, {ships[1]}");
        (int Least, int Most)[] deep = [(8, 15), (12, 28), (25, 38)];
        Assert.All(floors.Zip(deep), each => Assert.InRange(each.First, each.Second.Least, each.Second.Most));
        Assert.InRange(longest / Hour, 3, 23);   // of the last ten days: worth a night, and never more than a day
        Assert.True(fullest < 1, $"The depot was {fullest:P0} full: nothing was scarce");
        Assert.True(player.Chests >= 140, $"Only {player.Chests} chests of the day were within reach");
        Assert.True(player.Dull < 180, $"For {player.Dull:F0} minutes nothing could be ordered and nothing was about to end");
    }
}
