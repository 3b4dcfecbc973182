using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>A player who knows what to do and gives one order every few seconds, to the server alone, as a client does.</summary>
sealed partial class Regular : IDisposable
{
    const int Beat = 5, Soon = 180;

    readonly TestClient _client = new();
    readonly TestSession _session;
    long _alone;

    public Regular()
    {
        (_client.Server.Settle, _client.Server.Chance) = (null, new(2));
        _session = TestSession.LogIn(_client, "pace");
        SendBytes<Fb.GS_PATCH_END_REQ>();
        _client.Until(() => _session.Seen.Contains("end"));
        Me = _client.Server.State.Players[0];
        SendBytes<Fb.GS_DAILY_BONUS_REQ>();
    }

    public void Dispose() => _client.Dispose();

    public Player Me { get; }
    public int Castle => Best(KIND_BUILD_CASTLE)!.Level;

    /// <summary>The server's time: this client's clock stands while the server is stepped alone.</summary>
    public long Now => LocalServer.Now + _alone;

    /// <summary>Minutes in which nothing could be ordered and nothing was about to end.</summary>
    public double Dull { get; private set; }
    public int Chests { get; private set; }

    public int BestShip => Built.Max(ship => ship.Kind);
    public long LongestWork => Me.Works.Select(work => work.End - Now).DefaultIfEmpty().Max();

    /// <summary>Wood as a share of the depot's room.</summary>
    public double Fullness => Me.Wood / (double)TableDepotInfo.Instance.Get(Best(KIND_BUILD_DEPOT)!.Level)!.Max_Wood;

    public void Play(int minutes)
    {
        for (var seconds = 0; seconds < minutes * 60; seconds += Beat)
        {
            AsksAround();
            if (!Acts() && NextEnd > Soon) Dull += Beat / 60.0;
            Pass(Beat);
        }
    }

    /// <summary>Is away until then.</summary>
    public void Leave(long until)
    {
        _client.Server.Cut();
        Pass(until - Now);
        _session.Buildings = Me.Buildings.Count;
        _session.ComeBack(_client);
        SendBytes<Fb.GS_DAILY_BONUS_REQ>();
    }

    public override string ToString() => $"castle {Castle}, monster {Me.BeatenLevel}, best ship {BestShip} of {Me.Ships.Count}, "
        + $"part {Me.TalesDone.Count} of the story, bread {Me.Bread}, wood {Me.Wood}, silver {Me.Silver}, gold {Me.Gold}, {Chests} chests, {Dull:F0} dull minutes";

    long NextEnd => Me.Works.Select(work => work.End).Concat(Me.Fleets.Select(fleet => fleet.End)).Select(end =>
        end - Now).DefaultIfEmpty(long.MaxValue).Min();

    void Pass(long seconds)
    {
        _client.Server.Step(seconds);
        _alone += seconds;
    }

    bool Acts() => Raises() || Collects() || Builds() || Studies() || Trains() || KeepsTheYardBusy() || Remembers()
        || Me.Tale.Id == 0 && Sails()
        || Harvests() || Heals()
        || Forges() || Fishes() || Learns() || Hurries();

    // ---- giving orders

    bool Tells<T>(Func<FlatBufferBuilder, Offset<T>> message) where T : Table, IMessage
    {
        BaseNet_Game.GetInstance().CleanUpBlockPacketID(T.Id);   // the answer is there, though nobody has read it
        SendBytes(message);
        _client.Server.Step(0);
        return true;
    }

    bool Tells<T, TAnswer>(Func<FlatBufferBuilder, Request<T, TAnswer>> message) where T : Table, IMessage where TAnswer : Table =>
        Tells<T>(b => message(b));

    /// <returns>Whether the server has accepted it: each work gets a number.</returns>
    bool Orders(eCOMMAND_TYPE type, int kind, int plate, int count = 1, long ship = 0, int item = 0)
    {
        var before = Me.Works.Count + Me.Buildings.Count;
        Tells(b => b.GS_COMMAND_REQ((sbyte)type, kind, Level: 0, Cnt: count, PosIndex: (short)plate, CurrentItem: [b.ITEM(item)],
            ShipID: ship));
        return Me.Works.Count + Me.Buildings.Count > before;
    }

    Building? Best(int kind) => Me.Buildings.Where(building => building.Kind == kind).MaxBy(building => building.Level);
    static NrBuildingDataInfo? Row(Building building) => TableBuildingInfo.Instance.Get(building.Kind, building.Level, building.SubLevel);
    bool Allows(NrBuildingDataInfo row) => row.dicNeedBuilding.All(need => Best(need.Key)?.Level >= need.Value);

    /// <summary>Nobody works there, and nothing waits to be collected.</summary>
    bool IsFree(Building building) =>
        building.Status == BuildStatus.Normal && !Me.Works.Concat(Me.Results).Any(work => work.Target == building.Id);

    int Learned(int research) => Me.Research.GetValueOrDefault(research);
    long Held(int item) => Me.Items.GetValueOrDefault(item);

    /// <summary>Whether the stocks are enough, if need be with purses and crates from the bag, which are then opened.</summary>
    bool Affords(long bread, long wood, long silver)
    {
        (int Good, long Need, Func<long> Have)[] needs = [(1, bread, () => Me.Bread), (2, wood, () => Me.Wood), (4, silver, () =>
            Me.Silver)];
        if (!needs.All(each => each.Have() + Packs(each.Good).Sum(pack =>
            pack.itemvalue2 * Held(pack.itemKind)) >= each.Need)) return false;
        foreach (var (good, need, have) in needs)
            while (have() < need)
            {
                var packs = Packs(good);
                var pack = packs.FirstOrDefault(pack => pack.itemvalue2 >= need - have(), packs[^1]);
                Tells(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(pack.itemKind, 1)));
            }
        return true;
    }

    NrItemDataInfo[] Packs(int good) =>
    [
        .. Me.Items.Where(item => item.Value > 0).Select(item => TableItemInfo.Instance.Get(item.Key)!)
            .Where(item => item.itemType == (int)eITEM_TYPE.ITEM_TYPE_RESOURCE
                && item.itemUseType == (int)eITEM_USE_TYPE.RESOURCE_VALUE && item.itemvalue1 == good)
            .OrderBy(item => item.itemvalue2),
    ];
}
