using System.Text.Json;

namespace GaleHarbour.Server;

/// <summary>All that the servers remember, as it stands in their file.</summary>
public sealed class State : Stored
{
    /// <summary>The servers' time never goes back, whatever the machine's clock does.</summary>
    public long SavedAt;
    /// <summary>What the machine's clock said then.</summary>
    public long SavedByClock;
    /// <summary>Which numbers its records go by.</summary>
    public int Version;
    public (int Web, int Game, int Auth) Ports;
    public long LastId = 10_000;
    /// <summary>Every world counts its players and their lines from there; by this a client tells them apart.</summary>
    public long World = System.Random.Shared.Next(1, int.MaxValue);
    public List<Player> Players = [];
    /// <summary>How long a day of the patrons' presents, and of what the Crow brings, is: 1 is an hour, 2 a minute. For who cannot
    /// wait.</summary>
    public int PatronDay;
    /// <summary>Things of the sea that are not whole, by their cell.</summary>
    public Dictionary<int, Used> Sea = [];
    /// <summary>Neighbours' ports that torpedoes have hit, by their cell.</summary>
    public Dictionary<int, Breach> Breaches = [];
    /// <summary>By the neighbour's number.</summary>
    public Dictionary<long, Wrecks> Wrecks = [];

    /// <summary>Goods of the cities that traders have changed.</summary>
    public Dictionary<int, Stall> Stalls = [];
    public List<City> Cities = [];
    /// <summary>Alliances that have ruled the sea, the last one first.</summary>
    public List<string> Rulers = [];

    /// <summary>The reports of the last battles.</summary>
    public List<KeptBattle> Battles = [];

    /// <summary>The last lines of each channel, and the rooms.</summary>
    public Dictionary<string, List<ChatLine>> Chats = [];
    public List<ChatRoom> Rooms = [];
    /// <summary>What neighbours have said, by its mark, the newest last.</summary>
    public List<int> Said = [];
    public List<Alliance> Alliances = [];
    /// <summary>Castles that neighbours have raised, by the lord's number, and whose turn it was last.</summary>
    public Dictionary<int, int> Castles = [];
    public long NeighboursTurn;
    /// <summary>The season of the alliance war that runs, or comes next.</summary>
    public int WarSeason;
    public ContestBook Contest = new();
    /// <summary>What is remembered of the sea where lords of several servers meet, as long as a season of the contest.</summary>
    public State? Abroad;
    /// <summary>Neighbours who are at sea for or against players, and rallies.</summary>
    public List<March> Marches = [];
    public List<Rally> Rallies = [];
    /// <summary>What has come up from the deep, and when the next one may.</summary>
    public List<Boss> Bosses = [];
    /// <summary>Sirens who come up next, each after the one that was beaten before her.</summary>
    public List<Boss> NextSirens = [];
    /// <summary>What players have called up with lures.</summary>
    public List<LuredBeast> Lured = [];
    /// <summary>Equipment that raiders have carried off.</summary>
    public List<Booty> Booties = [];

    /// <summary>Who was best in what comes round again.</summary>
    public List<PastRound> PastRounds = [];
    /// <summary>Navigators with whom a player came first in a season of the arena, by its number.</summary>
    public Dictionary<int, int[]> FirstMates = [];

    internal void Remember(Term term, IEnumerable<Ranked> best)
    {
        const int Kept = 6;
        if (BestOf(term.Id, term.Start) != null) return;   // somebody has only looked in when it was over
        foreach (var old in PastRounds.Where(past => past.Id == term.Id && past.Leaders.Count > PastRound.Shown))
            old.Leaders.RemoveRange(PastRound.Shown, old.Leaders.Count - PastRound.Shown);
        PastRounds.Add(new() { Id = term.Id, Start = term.Start, Leaders = [.. best.Select(PastRound.Leader.Of)] });
        foreach (var old in PastRounds.Where(past => past.Id == term.Id).OrderByDescending(past => past.Start).Skip(Kept).ToArray())
            PastRounds.Remove(old);
    }

    /// <returns>Nothing where no player took part.</returns>
    internal List<PastRound.Leader>? BestOf(int id, long start) => PastRounds.Find(past => (past.Id, past.Start) == (id, start))?.Leaders;

    /// <summary>All but those whose accounts are closed.</summary>
    internal IEnumerable<Player> Lords => Players.Where(lord => lord.LeftAt == 0);

    public long NextId() => ++LastId;

    /// <summary>Finds numbers with which nobody could play on.</summary>
    /// <exception cref="InvalidDataException">There are some.</exception>
    internal void Prove()
    {
        const int Most = 10_000_000;
        foreach (var lord in Players)
        {
            if (lord.Buildings.Count > 0 && !lord.Buildings.Exists(castle => castle.Kind == KIND_BUILD_CASTLE))
                throw new InvalidDataException($"{lord.Name} has no castle");
            if (lord.Ships.SelectMany(ship => ship.Crew).Concat(lord.Troops).Any(troop => troop.Value is < 0 or > Most))
                throw new InvalidDataException($"{lord.Name} has more troops than there are people");
        }
        // These nobody misses: the table may be another version's, or damaged
        foreach (var bosses in new[] { Bosses, NextSirens }) bosses.RemoveAll(boss => TableMonsterInfo.Instance.Get(boss.Kind) == null);
        Abroad?.Prove();   // it is opened later, when no other file can be taken any more
    }

    /// <summary>Brings what an older version has written to the numbers of today.</summary>
    public void Renew()
    {
        if (Version < 1) RenewQuests();
        if (Version < 2) RenewRounds();
        if (Version < 3) RenewCastles();
        if (Version < 4)
            foreach (var player in Players.Where(player =>
                player.Buildings.Exists(castle => castle.Kind == KIND_BUILD_CASTLE && castle.Level <= BuildingsDesk.NewcomersCastle)))
                player.Items[NEWCOMERS_PASS_ITEM_KIND] = 1;   // there was none before
        if (Version < 6) RenewDeeds();
        if (Version < 7) RenewFleets();
        if (Version < 8) RenewShips();
        if (Version < 9)
        {
            RenewWorks();
            // Of fights in the contest only this was written down
            foreach (var player in Players) player.Contest.HasFought = Contest.Taken.Count > 0;
        }
        if (Version < 10) RenewShipwrights();
        if (Version < 11) RenewNeighbours();
        if (Version < 12)
        {
            RenewDecks();
            // Whoever closed an account left its other lords at sea
            foreach (var lord in Players.Where(lord => lord.LeftAt == 0))
                lord.LeftAt = Players.Find(account => account.Uid == lord.Account)?.LeftAt ?? 0;
        }
        if (Version < 13)
        {
            RenewPurses();
            RenewPresents();
        }
        if (Version < 14) RenewTalks();
        Version = Math.Max(Version, 14);
        Abroad?.Renew();
    }

    /// <summary>Whoever had sailed to the Tenacity's last fight counted as told that she comes home.</summary>
    void RenewTalks()
    {
        const int LastFight = 33;
        foreach (var player in Players) player.Tutorials.Remove(StoryOrder.Mark(LastFight, after: false, inCave: false));
    }

    /// <summary>
    /// Fleets that were chosen for arena and war have crews of their own, and went on with those of smaller cabins: they get as many more
    /// hands as there are aboard by now.
    /// </summary>
    void RenewDecks()
    {
        const double More = 1.25;
        foreach (var player in Players)
            foreach (var (id, crew) in player.Arena.Deck.Concat(player.War.Attack).Concat(player.War.Defence))
            {
                var aboard = player.Ship(id)?.Crew.Values.Sum() ?? 0;
                var share = Math.Clamp(aboard / Math.Max(1.0, crew.Values.Sum()), 1, More);
                foreach (var (kind, count) in crew.ToArray()) crew[kind] = (int)(count * share);
            }
    }

    /// <summary>
    /// Hulls had more points, and shot at crews a tenth of them; so had what blessings added to them. Where there is room for more hands,
    /// they are aboard, or a saved fleet would be weaker than it was.
    /// </summary>
    void RenewShips()
    {
        const double Now = 0.36, More = 1.25;
        const int Transport = 3;
        const int Hull = (int)eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY, Grapeshot = (int)eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP;
        foreach (var ship in Players.SelectMany(player => player.Ships))
        {
            ship.Durability = (int)Math.Min(ship.Row?.durability ?? int.MaxValue, Math.Ceiling(ship.Durability * Now));
            if (ship.Row?.shipClass != Transport)
                foreach (var (kind, count) in ship.Crew.ToArray()) ship.Crew[kind] = (int)(count * More);
            foreach (var blessings in new[] { ship.Blessings, ship.Cast })
            {
                if (blessings.TryGetValue(Hull, out var points)) blessings[Hull] = (int)(points * Now);
                if (blessings.TryGetValue(Grapeshot, out var shot)) blessings[Grapeshot] = shot * 10;
            }
        }
    }

    /// <summary>What a fleet is about stood in ten numbers, which meant something else with each command and leg.</summary>
    void RenewFleets()
    {
        foreach (var fleet in Players.SelectMany(player => player.Fleets)
            .Concat(Marches.Select(march => march.Fleet)).Concat(Rallies.Select(rally => rally.Fleet)))
        {
            if (fleet.Newer?.Remove("Value", out var old) != true) continue;
            long[] told = [.. old.EnumerateArray().Select(number => number.GetInt64())];
            Array.Resize(ref told, Fleet.Values);
            fleet.Take(told);
            // What raiders bring home lay where others had the licence that they were sent out with.
            if (Version < 5 && fleet.GoesHome && fleet.Command
                    is eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT or eFIELD_COMMAND_TYPE.RALLY
                && (told[3] != 1 || !TableAITicketInfo.Instance.GetAll().Values.Any(ticket => ticket.itemKind == told[2])))
                fleet.Spoils = new(told[1], told[2], told[3]);
        }
    }

    /// <summary>Buffs said in the fields of other works where they come from; and so did all that alliances have built.</summary>
    void RenewWorks()
    {
        foreach (var work in Players.SelectMany(player => player.Works).Where(work => work.Type == eCOMMAND_TYPE.BUFF_WORK))
        {
            work.Source = (eBUFF_CONTENTS_TYPE)work.Level;
            work.Level = work.Slot;
            work.Slot = 0;
        }
        foreach (var house in Alliances.SelectMany(alliance => alliance.Houses))
        {
            if (house.Newer?.Remove("Values", out var old) != true) continue;
            if (house.Kind == KIND_BUILD_GUILD_CANNON_TOWER) house.Aim = old[0].GetInt32();
            else house.Yields = (eRESOURCE_TYPE)old[0].GetInt32();
        }
    }

    /// <summary>Only what the feats ask for was counted for good.</summary>
    void RenewDeeds()
    {
        foreach (var player in Players)
            foreach (var feat in TableChallengeQuestInfo.Instance.GetEnum().Values.Where(feat => feat.conditionValue == 0))
                player.Deeds[feat.conditionKind] = player.Feats.GetValueOrDefault(feat.kind)?.Count ?? 0;
    }

    /// <summary>The feat of who builds ships counted them, not the timber in them: he stands on the same step of it.</summary>
    void RenewShipwrights()
    {
        int[] ships = [2, 2, 3, 4, 5, 6, 8, 10, 12, 15, 19, 23, 29, 36, 45, 57, 71, 89, 110, 140];
        foreach (var feat in TableChallengeQuestInfo.Instance.GetEnum().Values
            .Where(feat => feat.conditionKind == (int)eEVENTCONDITION_TYPE.BUILD_SHIP))
            foreach (var steps in Players.Select(player => player.Feats.GetValueOrDefault(feat.kind)).OfType<Steps>())
            {
                var reached = Math.Min(Math.Max(ships.Count(target => target <= steps.Count), steps.Paid), feat.MaxLevel);
                if (reached > 0) steps.Count = Math.Max(steps.Count, feat.targetValues[reached - 1]);
            }
    }

    /// <summary>Monsters left so many of the smallest purses that nobody could use them up: ten are one of the next size.</summary>
    void RenewPurses()
    {
        const int Bread = 1100, Wood = 1200, Ten = 10;
        foreach (var items in Players.Select(player => player.Items))
            foreach (var purse in new[] { Bread, Wood })
            {
                var (more, left) = Math.DivRem(items.GetValueOrDefault(purse), Ten);
                if (more > 0) (items[purse], items[purse + 1]) = (left, items.GetValueOrDefault(purse + 1) + more);
            }
    }

    /// <summary>
    /// What Marsh had put aside for some levels of the castle comes with the quest for that level now: whoever has done it, and has not been
    /// to him, would have missed it.
    /// </summary>
    void RenewPresents()
    {
        const int Given = 1 << 5;
        foreach (var player in Players.Where(player => player.Buildings.Count > 0))
        {
            var castle = player.Castle.Level;
            if (player.StoryLevel == castle && (player.StoryGifts & Given) != 0) continue;
            foreach (var present in player.QuestsDone.Select(TableQuestInfo.Instance.Get).OfType<NrQuestDataInfo>().Where(quest =>
                (quest.ConditionKind, quest.ConditionValue, quest.TargetValue)
                    == ((int)eEVENTCONDITION_TYPE.UPGRADE_BUILDING, KIND_BUILD_CASTLE, castle)).SelectMany(quest => quest.Rewards))
                if (!Enum.IsDefined((eRESOURCE_TYPE)present.Kind))
                    player.Items[present.Kind] = player.Items.GetValueOrDefault(present.Kind) + present.Quantity;
        }
    }

    /// <summary>Castles of gold level stood for less battle power. Who has one is as strong as he was, and goes on from there.</summary>
    void RenewNeighbours()
    {
        const int Growth = 70;
        foreach (var (who, castle) in Castles.ToArray()) Castles[who] = (int)Math.Round(Person.LevelOf(Growth * castle * castle));
    }

    /// <summary>They kept the walls of their first level, whatever they had grown to.</summary>
    void RenewCastles()
    {
        foreach (var castle in Players.SelectMany(player => player.Buildings).Where(building => building.Kind == KIND_BUILD_CASTLE))
            castle.Durability = TableBuildingInfo.Instance.Get(castle.Kind, castle.Level, castle.SubLevel)?.Durability ?? castle.Durability;
    }

    void RenewQuests()
    {
        // Quests from 2000 on are those of the story now.
        static int Now(int quest) => quest is >= 2000 and <= 2020 ? quest - 900 : quest;
        foreach (var player in Players)
            (player.QuestsDone, player.Quests) = ([.. player.QuestsDone.Select(Now)],
                player.Quests.ToDictionary(quest => Now(quest.Key), quest => quest.Value));
    }

    /// <summary>What players did in races and for orders had one record for all times, by their number.</summary>
    void RenewRounds()
    {
        foreach (var player in Players)
        {
            player.Scores = [.. Old(player, "Festivals").Select(old =>
            {
                var score = old.Value.Deserialize(StateJson.Default.FestivalScore)!;
                score.Id = int.Parse(old.Name);
                return score;
            })];
            player.Orders = [.. Old(player, "SecretOrders").Where(old => !IsSettled(old.Value)).Select(old =>
            {
                var orders = old.Value.Deserialize(StateJson.Default.SecretOrders)!;
                orders.Type = int.Parse(old.Name);
                return orders;
            })];
        }
        if (Newer?.Remove("PastWork", out var past) == true) PastRounds = past.Deserialize(StateJson.Default.ListPastRound)!;

        static bool IsSettled(JsonElement old) => old.TryGetProperty("IsSettled", out var settled) && settled.GetBoolean();
        static IEnumerable<JsonProperty> Old(Stored record, string field) =>
            record.Newer?.Remove(field, out var old) == true && old.ValueKind == JsonValueKind.Object ? old.EnumerateObject() : [];
    }
}
