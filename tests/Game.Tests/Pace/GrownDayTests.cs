using GaleHarbour.Server;

using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>
/// A day in which a grown lord does each thing once, through the dialogs alone. Whatever is new in the game gets a row here.
/// When something fails, the whole day is told.
/// </summary>
public class GrownDayTests
{
    static double Works(Player me) => me.Works.Count;
    static double Fleets(Player me) => me.Fleets.Count;
    static double Bag(Player me) => me.Items.Values.Sum();
    static double Sees<T>(Player _) where T : UIForm => UIFormManager.Instance.isShow<T>() ? 1 : 0;
    static Func<Player, double> Has(int item) => me => me.Items.GetValueOrDefault(item);

    static double Companions(Player _) => RallyInfo.Last?.Members.Length - 1 ?? 0;
    static double Spoils(Player me) => me.Hunts.Sum(hunt => hunt.Spoils.Values.Sum());

    static void AnAllyCalls(LocalServer server, Player me)
    {
        while (server.State.Rallies.Count == 0) server.Rallies.Call(server.Alliances.Of(me.Uid)!);
    }

    static readonly Deed[] _port =
    [
        new("has the barracks raised", "@Barracks > Upgrade > Upgrade", Works),
        new("has the embassy raised at once", "@Embassy > Upgrade > Finish now", me => me.Buildings.Sum(house => house.Level)),
        new("trains troops", "@Barracks > Train > Button_Hire", Works),
        new("calls them", "@Barracks > Call the troops", me => me.Troops.Values.Sum()),
        new("trains the undying", "@Barracks > Undying > Button_Hire", Works),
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
        new("hires a second builder", "Button_Worker2 > Hire", me => -me.Gold),
        new("starts a research", "@Royal Society > Research > Button_Round > Better Nets > Research", Works),
        new("fetches the hourglass", "@Workshop > Fetch it > OK", Bag),
        new("makes a hat", "@Workshop > Equipment > Builder's Set > Make", Works),
        new("launches the new ship", "@Shipyard > Launch", _ => User.Instance.Ships.GetLaunchingCeremonyShip() == null ? 1 : 0),
        new("makes salvage tackle", "@Shipyard > Salvage Tackle > Make", Works),
        new("wants a mammoth galleon", "@Shipyard > Draw plans > Draw", me => -me.Items[SHIP_TIERUP_BLUEPRINT_KIND])
            { Lacks = "You need more blueprints." },
        new("brings home what the cave has hidden", "@Smugglers' Cave > Bring back > Bring all back", me => -me.Hidden.Values.Sum()),
        new("calls those who wait there", "@Smugglers' Cave > Waiting troops > Send to the mess hall", me => -me.Stored.Values.Sum()),
        new("sends masons to the castle", "@Castle > Repair > Send masons", me => me.Buildings[0].Durability),
        new("raises the truce flag", "@Castle > Effects > Harbour protected > Use", me => -Bag(me)),
        new("reads a newsletter", "@Warehouse > Prices > Read a newsletter", me => -me.Items[TRADECITY_QUOTES_TICKET_ITEM_KIND]),
        new("looks at the berths", "@Dock > Berths", Sees<ShipManagementDlg>),
        new("looks for a monster", "@Watchtower > Explore > Find one", me => me.Searches),
    ];

    static readonly Deed[] _sea =
    [
        new("hunts a monster", "@A monster > Attack > Best ships > Set sail", Fleets),
        new("robs a merchant", "@A merchant > Attack > Best ships > Set sail", Fleets),
        new("gathers wood", "@A forest > Gather > Best ships > Set sail", Fleets),
        new("scouts a neighbour", "@A neighbour > Scout > Send scouts", Fleets),
        new("would rob him", "@A neighbour > Attack", Fleets) { Lacks = "There is a truce." },
        new("trades", "@Port Amaranth > Sail there > Best ships > Set sail", Fleets),
    ];

    static readonly Deed[] _people =
    [
        new("takes the present of the day", "@The lord > Daily presents > Day 7 > Take today's present", Bag),
        new("does the week's work", "@The lord > Events", Sees<DailyEventDlg>),
        new("chooses his fleet for the arena", "@The lord > Arena > Choose fleet > Best ships > These fight", me => me.Arena.Deck.Count),
        new("fights there", "@The lord > Arena > Choose an opponent > Button_Lord > Fight > Button_Skip > Button_Yes", me => me.Arena.Battles),
        new("looks at the battle royal", "@The lord > Battle royal", Sees<IntegratedServerInfoDlg>),
        new("goes down to the stories", "@Rook > Stories > Enter", Sees<CaveCabinetDlg2>),
        new("lets a navigator in", "@Rook > Invite > Come in", me => me.Navigators.Count),
        new("takes the free package", "Button_Package > Free > OK", Bag),
        new("buys gold", "Button_Gold > 1 crown", Bag) { Lacks = "Your purse holds 0 crowns: too little." },
        new("joins an alliance", "Alliance > [b][STR][/b] The Fixed Star > Join", _ => User.Instance.HasGuild() ? 1 : 0),
    ];

    static readonly Deed[] _allies =
    [
        new("calls his allies against a great monster", "@A great monster > Rally > 1 min > Best ships > Set sail", Companions)
            { Brings = Spoils },
        new("comes along with one of them", "Button_Work > Rally > Join the rally > Best ships > Set sail", Fleets)
            { Meanwhile = AnAllyCalls, Brings = Spoils },
        new("chooses who defends his flags", "Alliance > Alliance war > Button_FleetOrganization_02 > Best ships > These fight",
            me => me.War.Defence.Count)
            { Meanwhile = (server, me) => server.Alliances.Of(me.Uid)!.Members[me.Uid].Joined -= 3 * 86400 },
        new("chooses who attacks", "Alliance > Alliance war > Button_FleetOrganization_01 > Best ships > These fight",
            me => me.War.Attack.Count),
        new("takes flags", "Alliance > Alliance war > To the flags > Button_Lord > Fight > Button_Skip > Button_Yes", me => me.Honour)
            { Meanwhile = (server, me) => server.Alliances.Of(me.Uid)!.War.Closes = LocalServer.Now - 1 },
    ];

    static readonly Deed[] _ships =
    [
        new("has the Brigantine repaired", "@Brigantine > Repair > Repair", me => me.Ships.Sum(ship => ship.Durability)),
        new("calls her Petrel", "@Brigantine > Details > Name > \"Petrel\" > Button_UseGold",
            me => me.Ships.Count(ship => ship.Name == "Petrel")),
        new("has her painted", "@Petrel > Details > Paint > Surprise me > Paint", me => me.Ships.Count(ship => ship.Sails.Length > 0)),
        new("has her guns improved", "@Petrel > Upgrade > Upgrade", Works),
        new("has her blessed", "@Petrel > Bless > Bless", me => me.Ships.Sum(ship => ship.TimesBlessed)),
        new("sends troops aboard a Pinnace", "@Pinnace > Crew > Fill up > Aboard!", me => me.Ships.Sum(ship => ship.Crew.Values.Sum())),
        new("has the Corvette's crew trained", "@Corvette > Train > Train", Works),
        new("sees what they have learned", "@Corvette > Train", me => me.Ships.Sum(ship => ship.Level)),
        new("has her rebuilt", "@302108 > Use > Rebuild her", me => me.Ships.Sum(ship => ship.Kind)),
        new("sells a Brig", "@Brig > Details > Sell > Sell > Sell", me => -me.Ships.Count),
    ];

    const string BeatsAFoe = "@A foe > Attack > Unique ships ready > Level 4 Dark Gull > Best ships > Set sail > ...";

    /// <summary>Where a fleet needs more than an order.</summary>
    static readonly Deed[] _adventures =
    [
        new("has all ships repaired", "!Dock > Repair all", me => me.Ships.Sum(ship => ship.Durability)),
        new("joins the battle royal", "@The lord > Battle royal > Join > Set sail", _ => PublicMethod.IsBattleRoyalServer() ? 1 : 0),
        new("beats a neighbour there", "@A weak neighbour > Attack > Unique ships ready > Level 4 Dark Gull > Best ships > Set sail > ... > ...",
            _ => User.Instance.BattleRoyalPoint),
        new("comes home with his gold", "Button_Return > Go home > Go home", me => me.Gold),
        new("fights his way into the cave below the sea", "@Cave of the Abyss > Sail there > Best ships > Set sail > ... > "
            + "@Cave of the Abyss > Go down > Fight > Leave > Button_Yes > Button_Close > Call home > Call home",
            me => me.Tower.Floors.Count),
        new("sails through a story", $"@Rook > Stories > Enter > One Against Nine > Begin > {BeatsAFoe} > {BeatsAFoe} > {BeatsAFoe} > Button_GetReward",
            Bag) { Meanwhile = AllHandsAreBack },
        new("would hear the last one, too", "@Rook > Stories > Enter > Fine Weather > Begin", me => me.Tale.Id)
            { Lacks = "This story begins at castle level 24." },
    ];

    /// <summary>The fights of the day have cost him men; a story's foes are as strong as what he can just beat.</summary>
    static void AllHandsAreBack(LocalServer server, Player me)
    {
        var dock = server.SessionOf(me).At<ShipsDesk>();
        foreach (var ship in me.Ships.Where(ship => ship.Durability > 0 && ship.Crew.Count > 0))
        {
            me.Troops[ship.Crew.Keys.Max()] = me.Troops.GetValueOrDefault(ship.Crew.Keys.Max()) + dock.Cabins(ship) - ship.Crew.Values.Sum();
            dock.FillCrews([ship]);
        }
    }

    [Fact]
    public void A_grown_lord_can_do_all_that_there_is_in_a_day()
    {
        using var lord = new GrownLord();
        var (story, failed) = (new List<string>(), 0);
        foreach (var deed in (Deed[])[.. _port, .. _sea, .. _people, .. _allies, .. _ships, .. _adventures])
        {
            var fault = Does(lord, deed);
            if (fault != null) failed++;
            story.Add($"{(fault == null ? "  " : "X ")}He {deed.Tells}.{(fault == null ? "" : $" {deed.Way}: {fault}")}");
        }
        Assert.True(failed == 0, $"{failed} things went wrong:\n{string.Join('\n', story)}");
    }

    /// <summary>One of each kind is used from the bag: it is used up, leads somewhere, or says why not.</summary>
    [Fact]
    public void No_button_in_the_bag_does_nothing()
    {
        using var lord = new GrownLord();
        List<string> idle = [];
        foreach (var item in TableItemInfo.Instance.GetAll().Values.GroupBy(item => (item.itemType, item.itemUseType))
            .Select(kind => kind.First()))
            if (lord.Use(item.itemKind) is { } fault) idle.Add($"{GrownLord.Words(item.itemName)} ({item.itemKind}): {fault}");
        Assert.True(idle.Count == 0, string.Join('\n', idle));
    }

    /// <returns>What went wrong.</returns>
    static string? Does(GrownLord lord, Deed deed)
    {
        try
        {
            return Try(lord, deed) ?? lord.Rest() ?? lord.Miscounted();
        }
        catch (Xunit.Sdk.XunitException e)
        {
            return $"{e.Message}; he reads\n{lord.Reads()}{lord.Rest()}";
        }
    }

    static string? Try(GrownLord lord, Deed deed)
    {
        if (deed.Meanwhile != null) lord.Wait(deed.Meanwhile);
        var (before, had) = (deed.More(lord.Me), deed.Brings?.Invoke(lord.Me));
        lord.Follow(deed.Way);
        if (deed.Lacks == null) lord.Await(() => deed.More(lord.Me) > before);
        var read = lord.Reads();
        var (more, told) = (deed.More(lord.Me) > before, deed.Lacks == null || read.Contains(deed.Lacks));
        if (more != (deed.Lacks == null) || !told) return $"{before} has become {deed.More(lord.Me)}, and he reads\n{read}{lord.Rest()}";
        if (deed.Brings == null) return null;
        return lord.Rest() ?? (deed.Brings(lord.Me) > had
            ? null : $"when his ships were home again, {had} had become {deed.Brings(lord.Me)}");
    }
}
