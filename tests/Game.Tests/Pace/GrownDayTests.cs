using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>
/// A day in which a grown lord does each thing once, through the dialogs alone. Whatever is new in the game gets a row here.
/// When something fails, the whole day is told.
/// </summary>
public class GrownDayTests
{
    static double Works(Player me) => me.Works.Count;
    static Func<Player, double> Has(int item) => me => me.Items.GetValueOrDefault(item);

    static readonly Deed[] _port =
    [
        new("has the barracks raised", "@Barracks > Upgrade > Upgrade", Works),
        new("has the embassy raised at once", "@Embassy > Upgrade > Finish now", me => me.Buildings.Sum(house => house.Level)),
        new("trains troops", "@Barracks > Train > Button_Hire", Works),
        new("calls them", "@Barracks > Call the troops", me => me.Troops.Values.Sum()),
        new("trains the undying", "@Barracks > Undying troops > Button_Hire", Works),
        new("forges weapons", "@Forge > Forge weapons > Make", Works),
        new("casts cannons", "@Cannon Forge > Cast cannons > Make", Works),
        new("makes an hourglass", "@Workshop > Hourglasses > Make", Works),
        new("has a codex copied", "@Embassy > Codex > Make", Works),
        new("fetches it", "@Embassy > Fetch it", Has(4300)),
        new("has a lure made", "@Embassy > Lures > Combine", Works),
        new("builds a ship", "@Shipyard > Build ships > Build", Works),
        new("builds a torpedo", "@Torpedo Works > Build torpedoes > Build", Works),
        new("has the rampart repaired", "@Rampart > Repair > Repair", Works),
        new("has the wounded healed", "@Hospital > Heal > Heal", Works),
        new("wins prisoners over", "@Prison Camp > Prisoners > Win them over", Works),
        new("harvests corn", "@Farm > Harvest", me => me.Bread),
        new("drinks up the rum", "@Cellar > Rum > Harvest", me => -me.Rum.Glass),
        new("throws the dice", "@Gambling House > Dice > Thumb_01", me => -me.Dice.Free),
        new("buys from the delegation", "@Trading Delegation > Trade > Button_Blue_01", me => -me.Silver),
    ];

    [Fact]
    public void A_grown_lord_can_do_all_that_there_is_in_a_day()
    {
        using var lord = new GrownLord();
        var (story, failed) = (new List<string>(), 0);
        foreach (var deed in _port)
        {
            var fault = Does(lord, deed);
            if (fault != null) failed++;
            story.Add($"{(fault == null ? "  " : "X ")}He {deed.Tells}.{(fault == null ? "" : $" {deed.Way}: {fault}")}");
        }
        Assert.True(failed == 0, $"{failed} things went wrong:\n{string.Join('\n', story)}");
    }

    /// <returns>What went wrong.</returns>
    static string? Does(GrownLord lord, Deed deed)
    {
        var (before, read) = (deed.More(lord.Me), "");
        try
        {
            lord.Follow(deed.Way);
            read = lord.Reads();
            var (more, told) = (deed.More(lord.Me) > before, deed.Lacks == null || read.Contains(deed.Lacks));
            return more == (deed.Lacks == null) && told ? null : $"{before} has become {deed.More(lord.Me)}, and he reads\n{read}";
        }
        catch (Xunit.Sdk.XunitException e)
        {
            return $"{e.Message}; he reads\n{lord.Reads()}";
        }
        finally
        {
            lord.Rest();
        }
    }
}
