using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>What a new player begins with: a small town, two ships, and something of everything that the first day teaches.</summary>
static class Start
{
    /// <summary>Some open when the castle is high enough.</summary>
    static readonly (short Plate, int Kind)[] _houses =
    [
        (1, KIND_BUILD_CASTLE), (2, KIND_BUILD_BARRACK), (3, KIND_BUILD_SHIPYARD), (4, KIND_BUILD_DOCK), (5, KIND_BUILD_DEPOT),
        (6, KIND_BUILD_EMBASSY), (8, KIND_BUILD_REPOSITORIUM), (9, KIND_BUILD_WATCHTOWER), (10, KIND_BUILD_RAMPART),
        (12, KIND_BUILD_POWCAMP),
        (13, KIND_BUILD_HOSPITAL), (19, KIND_BUILD_MEALPLACE), (21, KIND_BUILD_NOTICEBOARD), (22, KIND_BUILD_CAVE),
        (7, KIND_BUILD_WAREHOUSE), (11, KIND_BUILD_ROYALSOCIETY), (14, KIND_BUILD_GAMBLINGHOUSE), (15, KIND_BUILD_TORPEDO),
        (16, KIND_BUILD_FORGE), (17, KIND_BUILD_WORKSHOP), (18, KIND_BUILD_BOOMHOUSE), (20, KIND_BUILD_TRADING_DELEGATION),
    ];

    /// <summary>
    /// Hourglasses, purses of bread and wood, draughts, a truce flag and newsletters: each is used on
    /// the first day, so the player learns what it is.
    /// </summary>
    static readonly (int Kind, int Count)[] _bag =
        [(Hourglass1, 10), (Hourglass5, 5), (MasonsHourglass15, 2), (PurseOfBread, 1), (PurseOfWood, 1), (SmallDraught, 2),
        (TruceFlag3Days, 1), (TRADECITY_QUOTES_TICKET_ITEM_KIND, 2), (NEWCOMERS_PASS_ITEM_KIND, 1)];

    /// <summary>The steps of the quest line whose houses stand already.</summary>
    static readonly int[] _done = [1103, 1105, 1116];

    /// <summary>
    /// News part their facts by the first of them, texts have their colours in the next two, and the names of the Company's posts begin
    /// with the last.
    /// </summary>
    const string NotInNames = "&[]@";

    public static Player Player(State state, string login)
    {
        var c = TableConstData.Instance;
        var depot = TableDepotInfo.Instance.Get(1)!;   // half full is enough to begin
        var player = new Player
        {
            Uid = state.NextId(), Login = login, Name = FirstName(state, login),
            Bread = Math.Min(c.CONST_USER_INIT_BREAD, depot.Max_Food / 2), Wood = Math.Min(c.CONST_USER_INIT_WOOD, depot.Max_Wood / 2),
            Silver = Math.Min(c.CONST_USER_INIT_SILVER, depot.Max_Silver / 2), Gold = c.CONST_USER_INIT_GOLD,
            Troops = { [1] = 40 }, Wounded = { [1] = 5 }, Prisoners = { [1] = 8 }, Rum = { At = LocalServer.Now },
            Stamina = TableLordInfo.Instance.Get(1)!._stamina, StaminaAt = LocalServer.Now,
            GathersInPeaceUntil = LocalServer.Now + SAILING_BEGINNER_PROTECT_TIME,
            Hidden = { [1] = 5 }, Stored = { [2] = 4 }, HiddenStocks = new(400, 400, 100), HiddenSince = LocalServer.Now,
            Truces = { new() { Id = state.NextId(), At = LocalServer.Now, Cause = ePROTECTION_LOG_TYPE.ePROTECTION_LOG_ACTIVATION_NEW_USER } },
            Cleared = [.. TableForestInfo.Instance.Keys.Cast<int>().Skip(2)], QuestsDone = [.. _done],
        };
        foreach (var (plate, kind) in _houses)
            player.Buildings.Add(Building.New(state, plate, kind,
                status: Opening.Locked.Contains(kind) ? BuildStatus.Locked : BuildStatus.Normal));
        player.House(KIND_BUILD_RAMPART)!.Durability /= 2;   // raiders were here
        for (var berth = 0; berth < 2; berth++) player.Ships.Add(Ship.New(state, 1, berth));
        foreach (var (kind, count) in _bag) player.Items[kind] = count;
        return player;
    }

    /// <summary>Until he chooses one: of an address the part that is his own, if nobody else is called so.</summary>
    static string FirstName(State state, string login)
    {
        string Name(string text) => string.Concat(text.Select(sign => NotInNames.Contains(sign) ? '-' : sign));
        var own = Name(login.Split('@')[0]);
        return own == "" || state.Players.Exists(player => player.Name == own) ? Name(login) : own;
    }
}
