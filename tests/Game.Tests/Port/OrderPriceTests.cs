using GaleHarbour.Server;
using static GaleHarbour.GameDefine.eCOMMAND_TYPE;

namespace GaleHarbour.Tests;

/// <summary>
/// What the client says that an order costs is what the server takes: with buffs, in weeks of events, for goods or for gold.
/// </summary>
public sealed class OrderPriceTests : IDisposable
{
    const long Plenty = 50_000_000, Little = 100;
    const short CannonForge = 18, TorpedoWorks = 15, FreeField = 40;

    readonly TestClient _first = new();
    TestClient _client = null!;
    Player _ann = null!;
    int _refusal;

    public void Dispose()
    {
        _client?.Dispose();
        _first.Dispose();
    }

    void GS_COMMAND_ACK(Fb.GS_COMMAND_ACK ack) => _refusal = ack.Result;

    /// <summary>Logs in with buildings of that level, and with much that was learned.</summary>
    void Enter(int level)
    {
        _first.EnterPort("ann");
        _ann = _first.Server.State.Players.Single();
        _ann.Buildings.Add(new() { Id = 9001, Plate = CannonForge, Kind = KIND_BUILD_BOOMHOUSE });
        _ann.Buildings.Add(new() { Id = 9002, Plate = TorpedoWorks, Kind = KIND_BUILD_TORPEDO });
        foreach (var building in _ann.Buildings)
            (building.Status, building.Level) = (BuildStatus.Normal, building.Kind == KIND_BUILD_CASTLE ? level + 2 : level);
        _ann.Buildings.Find(building => building.Kind == KIND_BUILD_RAMPART)!.Durability = 777 * level;
        foreach (var ship in _ann.Ships) ship.CrewPoints = 5000;
        var research = TableRoyalSocietyInfo.Instance;
        foreach (var kind in research.Keys.Cast<int>())
            _ann.Research[kind] = Enumerable.Range(1, 3).Last(level => research.GetAny(kind, level) != null);
        _client = new(_first);
        _client.EnterPort("ann");
        _client.In(() => NrReceiveGame.Instance.AttachProcessReceiver(this, 1));
    }

    /// <summary>Both sides begin with the same before each order.</summary>
    void Reset(long goods)
    {
        _ann.Works = [];
        _ann.Results = [];
        _ann.Gold = Plenty;
        _ann.Bread = _ann.Wood = _ann.Silver = goods;
        _ann.Ships.RemoveAll(ship => ship.Berth < 0);
        // the camp has room for more
        foreach (var kind in TableBarrackInfo.Instance.GetAll().Keys) (_ann.Troops[kind], _ann.Wounded[kind]) = (30, 500);
        User.Instance.assets.Set(goods, goods, goods, Plenty);
        foreach (var item in TableItemInfo.Instance.GetAll().Values)
        {
            // Gold then stands in for cannons
            _ann.Items[item.itemKind] = goods == Little && item.itemUseType == (int)eITEM_USE_TYPE.FORGE_CANNON ? 1 : 5000;
            Inventory.Instance.SetItemNum(0, item.itemKind, _ann.Items[item.itemKind]);
        }
        TreasureSet.TakeEffect();
    }

    sealed record Given(string What, OrderPrice Price, Func<bool, bool> Send);

    /// <summary>All that can be ordered in the port, sent as its dialogs send it.</summary>
    static List<Given> Orders()
    {
        List<Given> all = [];
        var (port, me, research) = (Territory.Instance, Buyer.Me, User.Instance.rsSkillTree);
        void Add(string what, OrderPrice price, Func<bool, bool> send) => all.Add(new(what, price, send));
        BUILD_INFO At(int kind) => port.GetBuildInfo(kind)!;
        short Plate(int kind) => At(kind).i16PosIndex;
        NrBuildingDataInfo Row(int kind) => TableBuildingInfo.Instance.Get(kind, At(kind).i32Level, 0)!;
        bool Knows(int kind, int level) => kind < 1 || research.GetLevel(kind) >= level;

        Add("rampart", OrderPrice.OfRepair(Row(KIND_BUILD_RAMPART), At(KIND_BUILD_RAMPART).durability, me),
            now => port.Send_GS_COMMAND_REQ(BUILDING_REPAIR_TYPE, KIND_BUILD_RAMPART, Plate(KIND_BUILD_RAMPART), 0, now));
        Add("farm", OrderPrice.OfBuilding(TableBuildingInfo.Instance.Get(KIND_BUILD_FARM)!, me),
            now => port.Send_GS_COMMAND_REQ(BUILD_TYPE, KIND_BUILD_FARM, now ? FreeField + 1 : FreeField, 0, now));
        foreach (var there in port.BuildingDic.Values)
            if (TableBuildingInfo.Instance.GetNext(there.i32BuildKind, there.i32Level, there.i32SubLevel) is { } next
                && port.IsBuildingConditionCheck(next))
                Add($"upgrade {there.i32BuildKind}", OrderPrice.OfBuilding(next, me),
                    now => port.Send_GS_COMMAND_REQ(EXTEND_TYPE, there.i32BuildKind, there.i16PosIndex, 0, now));

        foreach (var troops in TableBarrackInfo.Instance.GetAll().Values)
        {
            if (troops.HireBarrackLevel > At(KIND_BUILD_BARRACK).i32Level || !Knows(troops.SkillKind, troops.SkillLevel)) continue;
            bool Train(eCOMMAND_TYPE type, bool now) =>
                port.Send_GS_COMMAND_REQ_Train(type, troops.Kind, 7, Plate(KIND_BUILD_BARRACK), now);
            Add($"troops {troops.Kind}", OrderPrice.OfTroops(troops, 7, me), now => Train(ARMY_TYPE, now));
            if (TableArmyTierupInfo.Instance.Get(troops.Kind) is { } better)
                Add($"better troops {troops.Kind}", OrderPrice.OfBetterTroops(better, 7, me), now => Train(ARMY_TIERUP_TYPE, now));
        }
        Add("cure", OrderPrice.OfCure([(TableBarrackInfo.Instance.Get(2)!, 11)], me), now => SendBytes(b =>
            b.GS_WORK_HOSPITAL_SET_REQ(At(KIND_BUILD_HOSPITAL).i64IDX, ImmediatelyComplete: (sbyte)(now ? 1 : 0),
                UnitKind: [2], UnitCount: [11])));

        foreach (var arms in MainForge2Dlg.Items(MainForge2Dlg.ForgeType.Weapon)
            .Concat(MainForge2Dlg.Items(MainForge2Dlg.ForgeType.Cannon)))
        {
            var (forge, order) = MainForge2Dlg.TypeOf(arms) == MainForge2Dlg.ForgeType.Weapon ? (KIND_BUILD_FORGE, FORGE_TYPE)
                : (KIND_BUILD_BOOMHOUSE, CANNON_TYPE);
            if (Row(forge).TopTier >= arms.itemvalue7 && Knows(arms.skillkind, arms.skilllevel))
                Add($"arms {arms.itemKind}", OrderPrice.OfArms(arms, 13, me),
                    now => port.Send_GS_COMMAND_REQ_Forge(order, arms.itemKind, 13, Plate(forge), now));
        }
        foreach (var kind in TableRoyalSocietyInfo.Instance.Keys.Cast<int>())
            if (research.GetNode(kind) is { IsOpen: true, IsLast: false, Now: { } row } node)
                Add($"research {kind}", OrderPrice.OfResearch(row, me),
                    now => port.Send_GS_COMMAND_REQ_Research(kind, node.Level + 1, Plate(KIND_BUILD_ROYALSOCIETY), row._reqItems, now));

        foreach (var kind in TableShipInfo.Instance.Keys.Cast<int>())
            if (TableShipInfo.Instance.Get(kind, 1) is { shipType: 2 } row && row.buildShipyardLevel <= At(KIND_BUILD_SHIPYARD).i32Level
                && Knows(row.unlockSkill.kind, row.unlockSkill.count))
                Add($"ship {kind}", OrderPrice.OfShip(row, Row(KIND_BUILD_SHIPYARD), me),
                    now => port.Send_GS_COMMAND_REQ_Train(SHIP_TYPE, kind, 1, Plate(KIND_BUILD_SHIPYARD), now));
        var ship = User.Instance.Ships._dicShipInfo.Values.First();
        if (TableShipUpgradeInfo.Instance.Get(1, (ship.GetShipUpgradeInfo_FromKindGroup(1)?.UpgradeLevel ?? 0) + 1) is { } fitting)
            Add("fitting", OrderPrice.OfFitting(fitting, me),
                now => port.Send_GS_COMMAND_REQ_ShipUpgrade(ship.shipUID, 1, fitting.level, now));
        if (Ship.IsEnableLevelUp_Building(ship.shipKind, ship.shipLevel + 1)
            && OrderPrice.OfShipLevel(ship.shipKind, ship.shipLevel + 1, me) is { } level)
            Add("ship's level", level, now => port.Send_GS_COMMAND_REQ_ShipLevelUp(ship.shipUID, ship.shipKind, ship.shipLevel + 1, now));

        foreach (var building in (int[])[KIND_BUILD_CASTLE, KIND_BUILD_EMBASSY, KIND_BUILD_SHIPYARD, KIND_BUILD_DEPOT])
            foreach (var (key, row) in TableCraftItemInfo.Instance.GetTargetMap(building) ?? [])
                if (row.level <= At(building).i32Level)
                    Add($"craft {row.itemKind}", OrderPrice.OfCraft(row),
                        now => port.Send_GS_COMMAND_REQ_CRAFT_MATERIAL(Plate(building), building, key, now));
        return all;
    }

    [Theory, InlineData(1), InlineData(8), InlineData(20)]
    public void Every_order_costs_what_the_client_says(int level)
    {
        Enter(level);
        List<string> wrong = [];
        foreach (var what in _client.In(() => Orders().ConvertAll(order => order.What)))
            foreach (var now in (bool[])[false, true])
            {
                var goods = now ? Little : Plenty;
                var (order, gold) = _client.In(() =>
                {
                    Reset(goods);
                    var order = Orders().Find(order => order.What == what);
                    return (order, now && order != null ? order.Price.Gold(Buyer.Me) : 0);
                });
                if (order == null) continue;   // something done at once has closed it
                long Held() => order.Price.Items.Sum(item => _ann.Items[item.kind]);
                var items = Held();
                var said = (Math.Min(order.Price.Bread, goods), Math.Min(order.Price.Wood, goods), Math.Min(order.Price.Silver,
                    goods), gold, now ? 0 : order.Price.Items.Sum(item => item.num));
                _client.Until(() => order.Send(now));
                _client.Run(0.1f);
                var taken = (goods - _ann.Bread, goods - _ann.Wood, goods - _ann.Silver, Plenty - _ann.Gold, now ? 0 : items - Held());
                if (said != taken || _refusal != 0)
                    wrong.Add($"{what}{(now ? " now" : "")}: {said}, but taken {taken}, refusal {_refusal}");
            }
        Assert.Equal([], wrong);
    }
}
