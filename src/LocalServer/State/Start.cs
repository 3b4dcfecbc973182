namespace GaleHarbour.Server;

/// <summary>What a new player begins with: an evening's worth of port.</summary>
static class Start
{
    const int Farm = 2, LumberMill = 3, SilverMine = 5;

    /// <summary>Buildings on their plates. The ground in the middle of the fields is free.</summary>
    static readonly (short Plate, int Kind, BuildStatus Status)[] _buildings =
    [
        (1, KIND_BUILD_CASTLE, 0), (2, KIND_BUILD_BARRACK, 0), (3, KIND_BUILD_SHIPYARD, 0), (4, KIND_BUILD_DOCK, 0), (5, KIND_BUILD_DEPOT, 0), (6, KIND_BUILD_EMBASSY, 0),
        (7, KIND_BUILD_WAREHOUSE, 0), (10, KIND_BUILD_RAMPART, 0), (11, KIND_BUILD_ROYALSOCIETY, 0), (12, KIND_BUILD_POWCAMP, 0), (13, KIND_BUILD_HOSPITAL, 0),
        (16, KIND_BUILD_FORGE, BuildStatus.Locked), (17, KIND_BUILD_WORKSHOP, 0), (19, KIND_BUILD_MEALPLACE, 0), (20, KIND_BUILD_TRADING_DELEGATION, 0), (21, KIND_BUILD_NOTICEBOARD, 0),
        (22, KIND_BUILD_CAVE, 0), (27, Farm, 0), (28, LumberMill, 0), (29, SilverMine, 0),
    ];

    public static Player Player(State state, string login)
    {
        var c = TableConstData.Instance;
        var player = new Player
        {
            Uid = state.NextId(), Login = login, Name = login, CellX = 100 + state.Players.Count * 12, CellY = 100,
            Bread = c.CONST_USER_INIT_BREAD, Wood = c.CONST_USER_INIT_WOOD, Silver = c.CONST_USER_INIT_SILVER, Gold = c.CONST_USER_INIT_GOLD,
            Troops = { [1] = 60, [2] = 20 },
            Cleared = [.. TableForestInfo.Instance.Keys.Cast<int>().Skip(2)],
            QuestsDone = { 901 },   // so that the fleet may sail out
        };
        foreach (var (plate, kind, status) in _buildings)
            player.Buildings.Add(new() { Id = state.NextId(), Plate = plate, Kind = kind, Status = status, Durability = (int)(Table(kind)?.value[0] ?? 0), ProductionStart = LocalServer.Now - 3600 });
        for (var kind = 1; kind <= 3; kind++)
            player.Ships.Add(new() { Id = state.NextId(), Kind = kind, Berth = kind - 1, Durability = 1000 });
        return player;
    }

    static NrBuildingDataInfo? Table(int kind) => TableBuildingInfo.Instance.Get(kind);
}
