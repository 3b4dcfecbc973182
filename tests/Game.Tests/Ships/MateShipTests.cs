using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class MateShipTests : IDisposable
{
    const int Special = 1;

    readonly World.Back _world = new World().Enter();
    readonly GameMain _main;
    readonly Node _yard;

    public MateShipTests()
    {
        Log.Sink = (_, _) => { };
        _main = GameMain.Launch();
        _yard = new Node("Yard");
        Model(KIND_OBJ.T_Ship_Mate_ani, new StateGraph().Add("Mate_in_02", 1).Add("Mate_out_02", 1));
        Model(KIND_OBJ.T_Ship_Mate_2, new StateGraph().Add("T_Ship_Animation", 1, loop: true));

        User.Instance.Navigators.AddShipMate(new() { mateKind = GameDefine.SHIP_MATE_KIND_ROOK_VANNOR, mateID = 1, greetingFlag = 1 });
        TableShipInfo.Instance.Add(new NrShipDataInfo { shipKind = GameDefine.UNIQUE_SHIP_START_KIND, shipLevel = 1,
            shipType = NrShipDataInfo.UniqueShip });
        User.Instance.Ships.AddShip(new() { shipUID = 1, shipKind = GameDefine.UNIQUE_SHIP_START_KIND });
        Territory.Instance.BuildingDic[1] = new() { i32BuildKind = GameDefine.KIND_BUILD_CASTLE, i32Level = 30 };
        Frames(3);
        _main.ChangeStage(typeof(TerritoryStage));
        Frames(1);
    }

    public void Dispose() => _world.Dispose();

    void Model(KIND_OBJ kind, StateGraph states)
    {
        var model = new Node(kind.ToString(), _yard);
        model.Add<StateAnim>().Graph = states;
        RecycleManager.Instance.RegistRecycleObject(KindId.GetKindValue(kind), model);
    }

    static void Frames(int count)
    {
        for (; count > 0; count--) Loop.Tick(1 / 30f);
    }

    [Fact]
    public void A_visitor_sails_in_stays_and_sails_out_again()
    {
        _main.PlayShipMateINAnimation(isSpecial: true, tier: 5);
        Frames(40);
        var ship = Node.FindActive("T_Ship_Mate_ani_special")?.Find("T_Ship_Mate_2");
        Assert.True(ship is { OnInScene: true });

        _main.PlayShipMateOUTAnimation(isSpecial: true);
        Frames(20);
        Assert.True(_main.IsActiveMateShip(Special));
        Frames(20);
        Assert.False(_main.IsActiveMateShip(Special));
        Assert.Same(_yard, ship!.Parent);
    }

    [Fact]
    public void Nobody_comes_while_the_player_is_at_sea()
    {
        _main.ChangeStage(typeof(FieldStage));
        Frames(1);
        _main.PlayShipMateINAnimation(isSpecial: true, tier: 5);
        Assert.False(_main.IsActiveMateShip(Special));
    }
}
