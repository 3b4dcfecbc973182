namespace GaleHarbour.Server;

/// <summary>What a new player begins with: an evening's worth of port.</summary>
static class Start
{
    /// <summary>Buildings on their plates, with their levels. The castle needs one more for the forge to open.</summary>
    static readonly (short Plate, int Kind, int Level)[] _buildings =
    [
        (1, KIND_BUILD_CASTLE, 4), (2, KIND_BUILD_BARRACK, 2), (3, KIND_BUILD_SHIPYARD, 2), (4, KIND_BUILD_DOCK, 2), (5, KIND_BUILD_DEPOT, DepotLevel), (6, KIND_BUILD_EMBASSY, 1),
        (7, KIND_BUILD_WAREHOUSE, 1), (10, KIND_BUILD_RAMPART, 4), (11, KIND_BUILD_ROYALSOCIETY, 1), (12, KIND_BUILD_POWCAMP, 1), (13, KIND_BUILD_HOSPITAL, 1),
        (16, Locked, 1), (17, KIND_BUILD_WORKSHOP, 1), (19, KIND_BUILD_MEALPLACE, 1), (20, KIND_BUILD_TRADING_DELEGATION, 1), (21, KIND_BUILD_NOTICEBOARD, 1),
        (22, KIND_BUILD_CAVE, 1), (27, KIND_BUILD_FARM, 2), (28, KIND_BUILD_LUMBERMILL, 2), (29, KIND_BUILD_SILVERMINE, 1),
    ];

    /// <summary>Packs of bread, wood, silver and gold, and hourglasses for everything, research, troops, buildings and ships.</summary>
    static readonly int[] _bag =
    [
        1100, 1101, 1102, 1200, 1201, 1202, 1400, 1401, 1402, 1500, 1501,
        2000, 2001, 2002, 2003, 2200, 2201, 2300, 2301, 2302, 2400, 2401, 2402, 2500, 2501, 2502,
        1800, 1801, 1900, 1901, 1902, 1910, 3000, 3003, 3004, 3007, 3009, 3010, 3550, 4001, 4002, 4005, 4501, 4601, 9001, 33000, 302011, .. Materials,
    ];

    /// <summary>Enough for a first set of equipment.</summary>
    static int[] Materials => [.. Enumerable.Range(0, 6).SelectMany(part => Enumerable.Range(0, 3).Select(i => 51101 + part * 100 + i))];

    const int Locked = KIND_BUILD_FORGE, DepotLevel = 4;

    public static Player Player(State state, string login)
    {
        var c = TableConstData.Instance;
        var depot = TableDepotInfo.Instance.Get(DepotLevel)!;   // half full is enough to begin
        var player = new Player
        {
            Uid = state.NextId(), Login = login, Name = login,
            Bread = Math.Min(c.CONST_USER_INIT_BREAD, depot.Max_Food / 2), Wood = Math.Min(c.CONST_USER_INIT_WOOD, depot.Max_Wood / 2),
            Silver = Math.Min(c.CONST_USER_INIT_SILVER, depot.Max_Silver / 2), Gold = c.CONST_USER_INIT_GOLD,
            Troops = { [1] = 60, [2] = 20 }, Wounded = { [1] = 12, [2] = 3 }, Prisoners = { [1] = 8 }, Rum = { At = LocalServer.Now }, StaminaAt = LocalServer.Now,
            Hidden = { [1] = 5 }, Stored = { [2] = 4 }, HiddenStocks = new(400, 400, 100), HiddenSince = LocalServer.Now,
            Cleared = [.. TableForestInfo.Instance.Keys.Cast<int>().Skip(2)],
            QuestsDone = { 551, 901, 1002, 2002, 2003, 2005, 2008, 2009, 2016 },   // what stands already; one such step stays open, to show how a reward is taken
        };
        foreach (var (plate, kind, level) in _buildings)
            player.Buildings.Add(new()
            {
                Id = state.NextId(), Plate = plate, Kind = kind, Level = level, Status = kind == Locked ? BuildStatus.Locked : BuildStatus.Normal,
                Durability = (int)(TableBuildingInfo.Instance.Get(kind, level, 0)?.value[0] ?? 0), ProductionStart = LocalServer.Now - 3600,
            });
        player.Buildings.Find(building => building.Kind == KIND_BUILD_RAMPART)!.Durability /= 2;   // raiders were here
        for (var kind = 1; kind <= 3; kind++) player.Ships.Add(Ship.New(state, kind, kind - 1));
        foreach (var kind in _bag) player.Items[kind] = 10;
        return player;
    }
}
