using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The port that most tests begin with: so far grown and so well stocked that nearly all can be done in it at once.</summary>
static class GrownPort
{
    /// <summary>The castle needs one more level for the forge to open.</summary>
    static readonly (short Plate, int Kind, int Level)[] _buildings =
    [
        (1, KIND_BUILD_CASTLE, 4), (2, KIND_BUILD_BARRACK, 2), (3, KIND_BUILD_SHIPYARD, 2), (4, KIND_BUILD_DOCK, 2),
        (5, KIND_BUILD_DEPOT, 4),
        (6, KIND_BUILD_EMBASSY, 1), (7, KIND_BUILD_WAREHOUSE, 1), (10, KIND_BUILD_RAMPART, 4), (11, KIND_BUILD_ROYALSOCIETY, 1),
        (12, KIND_BUILD_POWCAMP, 1),
        (13, KIND_BUILD_HOSPITAL, 1), (16, KIND_BUILD_FORGE, 1), (17, KIND_BUILD_WORKSHOP, 1), (19, KIND_BUILD_MEALPLACE, 1),
        (20, KIND_BUILD_TRADING_DELEGATION, 1), (21, KIND_BUILD_NOTICEBOARD, 1), (22, KIND_BUILD_CAVE, 1),
        (27, KIND_BUILD_FARM, 2), (28, KIND_BUILD_LUMBERMILL, 2), (29, KIND_BUILD_SILVERMINE, 1),
    ];

    /// <summary>Packs of bread, wood, silver and gold, hourglasses, chests, tickets and materials: ten of each.</summary>
    static readonly int[] _bag =
    [
        1100, 1101, 1102, 1200, 1201, 1202, 1400, 1401, 1402, 1500, 1501,
        2000, 2001, 2002, 2003, 2200, 2201, 2300, 2301, 2302, 2400, 2401, 2402, 2500, 2501, 2502,
        1800, 1801, 1900, 1901, 1902, 1910, 3000, 3003, 3004, 3007, 3009, 3010, 3550, 4001, 4002, 4005, 4501, 4601, 9001, 33000, 302011,
        .. Enumerable.Range(0, 6).SelectMany(part => Enumerable.Range(0, 3).Select(i => 51101 + part * 100 + i)),
    ];

    /// <summary>The first lessons, and those that would begin by themselves.</summary>
    static readonly int[] _explained = [1, 2, 3, 7, 14, 15, 16, 17, 25, 27, 34, 35, 51, 52, 53, 55, 57, 58, 59, 60, 61, 62, 70, 74];

    public static void Settle(State state, Player player)
    {
        player.Bread = 5000;
        player.Wood = 5000;
        player.Silver = 1000;
        player.Gold = 1000;
        (player.Troops, player.Wounded) = (new() { [1] = 60, [2] = 20 }, new() { [1] = 12, [2] = 3 });
        // One step whose house stands stays open: its reward waits
        player.QuestsDone = [551, 1107, 1002, 1102, 1103, 1105, 1108, 1109, 1116];
        player.Tutorials = _explained.ToDictionary(lesson => lesson, _ => (byte)1);
        player.GreetedOn = LocalServer.Now / 86400;   // he knows what is on
        player.Buildings.Clear();
        foreach (var (plate, kind, level) in _buildings)
        {
            var building = Building.New(state, plate, kind, level, kind == KIND_BUILD_FORGE ? BuildStatus.Locked : BuildStatus.Normal);
            building.ProductionStart -= 3600;
            if (kind == KIND_BUILD_RAMPART) building.Durability /= 2;
            player.Buildings.Add(building);
        }
        player.Ships.Clear();
        for (var kind = 1; kind <= 3; kind++) player.Ships.Add(Server.Ship.New(state, kind, kind - 1));
        player.Truces.Clear();   // without the pass he is no newcomer
        player.Items = _bag.Concat(Enumerable.Range(200001, 10)).ToDictionary(kind => kind, _ => 10L);   // with two full sets of treasures
    }
}
