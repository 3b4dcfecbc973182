namespace GaleHarbour.Server;

/// <summary>An account and its port.</summary>
public sealed class Player : Stored
{
    public long Uid;
    /// <summary>Of a further lord: the account; of an account: the lord that the player chose.</summary>
    public long Account, Chosen;
    public string Login = "", Name = "";
    public byte[] Password = [], Salt = [];
    /// <summary>How often the password was stretched; accounts of older versions do not say.</summary>
    public int Rounds = 10_000;
    /// <summary>Digests of the keys that let this player in.</summary>
    public List<string> Keys = [];
    /// <summary>Under which name messages reach the device that the player used last.</summary>
    public string PushToken = "", Device = "";

    public long Bread, Wood, Silver, Gold, Honour;
    public short Level = 1, Portrait = 1;
    public long Exp;
    /// <summary>How much of the beginning the player has seen: 1 the film, 2 the choice of a lord, too.</summary>
    public sbyte Intro = 2;
    /// <summary>Stamina, as it was at that time.</summary>
    public int Stamina = 100;
    public long StaminaAt;
    /// <summary>Room in the sack, for plunder.</summary>
    public int Sack;
    public long SackAt;
    /// <summary>The lord's skills by preset, and the presets that count.</summary>
    public Dictionary<byte, Dictionary<int, short>> Skills = [];
    public byte SkillPreset, EquipmentPreset = 1;
    /// <summary>When the lord last took up another set of skills.</summary>
    public long SkillsChangedAt;
    /// <summary>The lord may keep further sets of equipment.</summary>
    public bool HasWardrobe;
    public Dictionary<int, Master> Masters = [];
    /// <summary>On which day the player has last lent them to an ally.</summary>
    public Dictionary<long, long> Lent = [];
    public DiceGame Dice = new();
    /// <summary>When each skill of the treasures was last used.</summary>
    public Dictionary<int, long> Powers = [];
    /// <summary>How often the lookout has searched the sea, and on which day.</summary>
    public int Searches;
    public long SearchedOn;
    /// <summary>Searches that cost nothing and wait until they are used.</summary>
    public int MoreSearches;
    /// <summary>Where the isle lies on the sea; (0, 0) before it has a place.</summary>
    public int IsleX, IsleY;
    /// <summary>The other alliance into whose waters the isle has moved; none when they came to it.</summary>
    public long MovedTo;
    public List<Bookmark> Bookmarks = [];
    /// <summary>The second worker is hired until then.</summary>
    public long HiredUntil;

    public List<Building> Buildings = [];
    /// <summary>Orders that run, and those that have ended and wait to be collected.</summary>
    public List<Work> Works = [], Results = [];
    /// <summary>When the troops last ate.</summary>
    public long LastMeal;
    /// <summary>The last meal was none, and there has been no bread since.</summary>
    public bool IsHungry;
    public Dictionary<int, int> Troops = [], Wounded = [], Prisoners = [];
    public Dictionary<int, long> Items = [];
    /// <summary>Kinds of items that the player has not looked at.</summary>
    public HashSet<int> NewItems = [];
    /// <summary>Troops hidden in the cave, and those who wait there because the camp is full.</summary>
    public Dictionary<int, int> Hidden = [], Stored = [];
    /// <summary>What lies in the cave of bread, wood and silver.</summary>
    public Price HiddenStocks;
    public long HiddenSince;
    /// <summary>When he left his last alliance, whether he has ever had one, and which have invited him.</summary>
    public long LeftAllianceAt;
    public bool HadAlliance;
    public HashSet<long> Invitations = [];
    public Market Market = new();
    /// <summary>Goods in the warehouse, and the prices of each city that the player has seen.</summary>
    public List<Parcel> Warehouse = [];
    public Dictionary<int, Quote> Quotes = [];
    public Purse Purse = new();
    public Friendship Friends = new();
    public Shopping Shopping = new();
    /// <summary>What allies have left for him, and when one of them has luck again.</summary>
    public List<AllyPresent> Presents = [];
    public long NextPresents;
    /// <summary>How often the player did things that are limited by the day.</summary>
    public Dictionary<int, int> Counts = [];
    /// <summary>How many gifts of the day the player has taken, and the last one when.</summary>
    public int DaysCome;
    public long CameAt = 1;
    /// <summary>Learned levels of research.</summary>
    public Dictionary<int, int> Research = [];
    /// <summary>Levels of what the scholars have found on the way, which stays for ever.</summary>
    public Dictionary<int, short> Findings = [];
    /// <summary>How high the houses were that have been pulled down, by their place and kind.</summary>
    public Dictionary<int, int> Razed = [];
    /// <summary>The levels that houses have reached in this week, by their place.</summary>
    public HashSet<int> Risen = [];
    public long RisenIn;
    /// <summary>Forests that are cleared.</summary>
    public HashSet<int> Cleared = [];
    public List<Ship> Ships = [];
    public List<Navigator> Navigators = [];
    /// <summary>When the last navigator came by himself.</summary>
    public long GuestAt;
    public List<Fleet> Fleets = [];
    /// <summary>Notes of fights that are not put away yet.</summary>
    public List<Hunt> Hunts = [];
    /// <summary>The same of fights with what came up from the deep, and of how these ended.</summary>
    public List<BossFight> BossFights = [];
    public List<BossEnd> BossEnds = [];
    /// <summary>The same of what fleets have gathered.</summary>
    public List<Catch> Catches = [];
    /// <summary>The same of torpedoes that have burst.</summary>
    public List<Blast> Blasts = [];
    /// <summary>The same of fights for what his alliance has built.</summary>
    public List<HouseNote> HouseNotes = [];
    /// <summary>The highest levels of monsters, merchants and ports that the player has beaten.</summary>
    public int BeatenLevel, BeatenMerchant, BeatenPort;
    /// <summary>How many monsters have had more on them on that day, and when the last of them was beaten.</summary>
    public int BonusFinds;
    public long BonusFoundAt;
    /// <summary>The player has lost a fight while he was away, and has not been offered advice.</summary>
    public bool NeedsAdvice;
    /// <summary>Fights at sea that the player has won, those against the Empire, and those for cities.</summary>
    public int Victories, EmpireVictories, CityVictories;
    /// <summary>How often he has attacked an outpost since its ships came for him last.</summary>
    public Dictionary<long, int> Grudges = [];
    /// <summary>Until when the strongbox of an outpost is empty that he has raided.</summary>
    public Dictionary<long, long> Emptied = [];
    /// <summary>Silver that buyers in the cities have paid him.</summary>
    public long Traded;
    /// <summary>The player's places in the rankings as they were told last, and those of the day before.</summary>
    public Dictionary<int, int> Ranks = [], RanksBefore = [];
    public long RankedOn;
    /// <summary>Kinds of the hostile ships off the port, 0 where none is.</summary>
    public int[] Raiders = new int[5];
    /// <summary>Barrels that float in the harbour, and when the next come.</summary>
    public int Barrels = 2;
    public long NextBarrels;
    /// <summary>
    /// When the next wreck lies on the beach, 0 before the first one was searched; and when the baggage on the quay may be opened.
    /// </summary>
    public long WreckAt, BaggageAt;
    /// <summary>What the player has read at the notice board.</summary>
    public List<long> ReadNews = [];
    /// <summary>The day on which the player was last told what is on.</summary>
    public long GreetedOn;
    /// <summary>What the adviser has given with his stories since the castle has this level, a bit for each.</summary>
    public int StoryLevel, StoryGifts;
    /// <summary>Sailors who sleep on the deck of the first ship, and when the next ones doze off.</summary>
    public int Sleepers;
    public long SleepAt;
    /// <summary>
    /// The castle's level when the player's client was last heard of; what has risen since is celebrated at the next sign-in.
    /// </summary>
    public int CastleSeen;
    public List<Piece> Equipment = [];
    public Rum Rum = new();
    /// <summary>Coupons that were redeemed.</summary>
    public HashSet<string> Coupons = [];
    /// <summary>How often he has done what quests may ask for.</summary>
    public Dictionary<int, long> Deeds = [];
    /// <summary>Open quests with what is counted for them, and those whose reward was taken.</summary>
    public Dictionary<int, long> Quests = [];
    public HashSet<int> QuestsDone = [];
    /// <summary>Of his alliance: how far he is, and what he has been paid for.</summary>
    public Dictionary<int, long> AllianceQuests = [];
    public HashSet<int> AllianceQuestsDone = [];
    /// <summary>None before the first mails are written.</summary>
    public List<Mail>? Mails;
    /// <summary>Quests of the day, and feats.</summary>
    public Dictionary<int, Steps> Daily = [], Feats = [];
    /// <summary>The day that the daily quests are of, its points, and the rewards taken for them.</summary>
    public long Day;
    /// <summary>His castle when that day began: what it asks for goes by that.</summary>
    public int DayCastle = 1;
    public int DailyPoints;
    public HashSet<byte> PointsPaid = [];
    /// <summary>Neighbours who are in the harbour now; 0 where one has left.</summary>
    public List<long> Visitors = [];
    /// <summary>What was done for secret orders, and for the festivals: each time has a record of its own.</summary>
    public List<SecretOrders> Orders = [];
    public List<FestivalScore> Scores = [];
    public TowerRun Tower = new();
    public ArenaRun Arena = new();
    public WarFleets War = new();
    public ContestRun Contest = new();
    /// <summary>He fights in the sea of the contest, with a copy of his harbour; and whether his client was told so.</summary>
    public bool IsAbroad, SawAbroad;
    public Attendance Attendance = new();
    /// <summary>Tutorials that have begun, and 1 for those that are done.</summary>
    public Dictionary<int, byte> Tutorials = [];
    /// <summary>What the advisers have handed over, a bit each.</summary>
    public long Advised;
    /// <summary>Where the player is in the story, and the parts that are behind him.</summary>
    public Tale Tale = new();
    public HashSet<int> TalesDone = [];
    /// <summary>Truces of the port, the oldest first: when each began, and when its time was up.</summary>
    public List<Truce> Truces = [];
    /// <summary>No neighbour attacks before then; the port burns until then.</summary>
    public long PeaceUntil, BurnsUntil;
    /// <summary>No pirates come for what his fleets gather before that.</summary>
    public long GathersInPeaceUntil;
    /// <summary>Before that he has had his chance at what comes up from the deep.</summary>
    public long NextBoss;
    /// <summary>While the harbour itself is away to lie close to a target; and when it last sailed without orders.</summary>
    public Fleet? Outing;
    public long SailedAt;
    internal bool LiesAt(int x, int y) => (x, y) == (IsleX, IsleY) || Outing is { } outing && (x, y) == (outing.ToX, outing.ToY);
    internal Building? House(int kind) => Buildings.Find(building => building.Kind == kind);
    internal Building Castle => Buildings.First(building => building.Kind == KIND_BUILD_CASTLE);
    internal Building? HouseOn(int plate) => Buildings.Find(building => building.Plate == plate);
    internal int Watchtower =>
        Buildings.Where(tower => tower.Kind == KIND_BUILD_WATCHTOWER).Select(tower => tower.Level).DefaultIfEmpty().Max();
    /// <summary>How often he has ever done something, to whichever thing; none when it is a certain one that counts.</summary>
    internal long Done(int what, int which) => which == 0 ? Deeds.GetValueOrDefault(what) : 0;
    internal int Learned(int research) => Research.GetValueOrDefault(research);
    internal Ship? Ship(long id) => Ships.Find(ship => ship.Id == id);
    internal Fleet? FleetOf(Ship ship) => Fleets.Find(fleet => fleet.Ships.Contains(ship.Id));
    /// <summary>Ships of his are bound there, or lie there; scouts are in nobody's way.</summary>
    internal bool IsAbout(SeaThing thing) =>
        Fleets.Exists(fleet => fleet.Command != eFIELD_COMMAND_TYPE.RECONNAISSANCE && fleet.IsBoundFor(thing));
    internal IEnumerable<Ship> ShipsOf(Fleet fleet) => fleet.Ships.Select(Ship).OfType<Ship>();
    internal Navigator? Navigator(long id) => Navigators.Find(mate => mate.Id == id);
    internal Navigator? NavigatorOn(Ship ship) => Navigators.Find(mate => mate.Ship == ship.Id);
    internal Piece? Piece(long id) => Equipment.Find(piece => piece.Id == id);
    /// <summary>His alliance has raised the truce; no flag of his own has.</summary>
    internal bool IsSpared => Works.Exists(work => work is { Type: eCOMMAND_TYPE.ISLE_SHIELD_TYPE, IsEffect: false });
    internal bool HasTruce => Works.Exists(work => work.Type == eCOMMAND_TYPE.ISLE_SHIELD_TYPE);
    /// <summary>Other players leave him in peace until his castle has grown.</summary>
    internal bool IsNewcomer => Items.ContainsKey(GameDefine.NEWCOMERS_PASS_ITEM_KIND);
    internal bool Burns => BurnsUntil > LocalServer.Now;
    internal IEnumerable<Fleet> Voyages => Outing == null ? Fleets : Fleets.Append(Outing);
    /// <summary>When the player closed the account; 0 for one that stays.</summary>
    public long LeftAt;
    /// <summary>When the player was last here, and until when a present waits for who was away for long.</summary>
    public long SeenAt, WelcomeUntil;

    /// <summary>The last line of a talk that has reached the player.</summary>
    public long LastHeard;
    /// <summary>What the player has spoken to the world today, in points.</summary>
    public int Spoken;
    public long SpokenOn;
    /// <summary>Whom the player does not want to hear.</summary>
    public HashSet<long> Blocked = [];
    /// <summary>What neighbours are about to do for the player.</summary>
    public List<Promise> Promises = [];
    /// <summary>Talks that the player has deleted, by the partner: up to which line.</summary>
    public Dictionary<long, long> TalksLeft = [];
    /// <summary>When the player last agreed to the rules of the chat.</summary>
    public long ChatNoticeAt;
    /// <summary>What the alliance says stays out of the lines of all.</summary>
    public bool HidesAllies;
    /// <summary>A light around the harbour that the player does not want to be seen.</summary>
    public int HiddenLight;

    /// <summary>The options as the player chose them; none before the first time.</summary>
    public Options? Options;
}
