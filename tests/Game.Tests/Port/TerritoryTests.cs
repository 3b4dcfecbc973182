using GaleHarbour.Server;
using static GaleHarbour.Engine.Life;

namespace GaleHarbour.Tests;

/// <summary>The port's model, filled and kept up by the local server.</summary>
public sealed class TerritoryTests : IDisposable
{
    const int Farm = 27;

    readonly TestClient _client = new();
    readonly Player _ann;

    static Territory Port => Territory.Instance;
    static User Me => User.Instance;

    public TerritoryTests()
    {
        _client.Launch();
        Templates.Register();
        var session = TestSession.LogIn(_client, "ann");
        NrReceiveGame.Instance.AttachProcessReceiver(this, 1);
        NrReceiveGame.Instance.AttachProcessReceiver(NrReceiveGame.Instance, 2);
        SendBytes<Fb.GS_PATCH_END_REQ>();
        _client.Until(() => session.Seen.Contains("end"));
        _ann = _client.Server.State.Players[0];
        Me.assets.Set(_ann.Bread, _ann.Wood, _ann.Silver, _ann.Gold);
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        _client.Until(() => TerritoryController.Instance?.isLoading ?? false);
    }

    public void Dispose() => _client.Dispose();

    void GS_ALL_OBJLIST_NFY(Fb.GS_ALL_OBJLIST_NFY all)
    {
        Port.AllClear();
        Port.Init();
        Port.TakeSnapshot(all);
    }

    [Fact]
    public void An_upgrade_takes_stocks_and_a_worker_and_raises_the_level()
    {
        var (wood, farm) = (Me.Wood, Port.GetBuildInfoFromPosIDX(Farm)!);
        Port.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_FARM, Farm, 0);
        _client.Until(() => Port.Works.GetWorkInfoByTargetIDX(farm.i64IDX) != null);
        Assert.True(Me.Wood < wood);
        Assert.Equal((WorkSlot.WORKSLOT_STATE.WORKING, PortWorkers.WORKSLOT_ERROR.WORKSLOT_SLEEP),
            (Port.Workers.WorkSlots[0].State, Port.Workers.GetWorkSlotState()));
        _client.Until(() => farm.i32Level == 3, 70);
        Assert.Equal((0, WorkSlot.WORKSLOT_STATE.WAITING), (Port.Works.WorkDic.Count, Port.Workers.WorkSlots[0].State));
    }

    [Fact]
    public void What_is_built_at_once_leaves_the_builder_at_his_work()
    {
        const int barracks = 2;
        Port.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_FARM, Farm, 0);
        _client.Until(() => Port.Works.WorkDic.Count == 1);
        _client.Run(1);
        Port.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_BARRACK, barracks, 0, true);
        _client.Until(() => Port.GetBuildInfoFromPosIDX(barracks)!.i32Level == 3);
        Assert.Equal(KIND_BUILD_FARM, Port.Workers.WorkSlots[0].Work?.KIND);
    }

    [Fact]
    public void A_refused_order_tells_why_and_takes_nothing()
    {
        _ann.Wood = 1;
        var silver = Me.Silver;
        Port.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_FARM, Farm, 0);
        _client.Until(() => Me.Wood == 1);
        _client.Run(1);
        Assert.Equal((silver, 0, WorkSlot.WORKSLOT_STATE.WAITING), (Me.Silver, Port.Works.WorkDic.Count, Port.Workers.WorkSlots[0].State));
        Assert.Contains(NTextManager.Instance.GetText("ERROR_NOT_ENOUGH_WOOD"), _client.Text("Label_NonIcon"));
    }

    [Fact]
    public void A_cancelled_work_gives_back_its_price_and_its_worker_unless_the_server_refuses()
    {
        var (stocks, farm) = (Me.assets.Get(), Port.GetBuildInfoFromPosIDX(Farm)!);
        Port.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_FARM, Farm, 0);
        _client.Until(() => Port.Works.WorkDic.Count == 1);

        _client.Server.Faults[ePACKET_ID.GS_COMMAND_CANCEL_REQ] = new(Result: 10000);
        Port.Send_GS_COMMAND_CANCEL_REQ(farm.i64IDX, eCOMMAND_TYPE.EXTEND_CANCEL_TYPE);
        _client.Run(1);
        Assert.Equal((1, WorkSlot.WORKSLOT_STATE.WORKING), (Port.Works.WorkDic.Count, Port.Workers.WorkSlots[0].State));

        _client.Server.Faults[ePACKET_ID.GS_COMMAND_CANCEL_REQ] = Fault.None;
        Port.Send_GS_COMMAND_CANCEL_REQ(farm.i64IDX, eCOMMAND_TYPE.EXTEND_CANCEL_TYPE);
        _client.Until(() => Port.Works.WorkDic.Count == 0);
        Assert.Equal((stocks, 2, WorkSlot.WORKSLOT_STATE.WAITING), (Me.assets.Get(), farm.i32Level, Port.Workers.WorkSlots[0].State));
    }

    [Fact]
    public void Harvests_fill_the_stock_and_begin_anew()
    {
        var (bread, farm) = (Me.Bread, Port.GetBuildInfoFromPosIDX(Farm)!);
        void Harvest() => SendBytes(b => b.GS_PRODUCTION_REQ(farm.i64IDX));
        Harvest();
        _client.Until(() => Me.Bread > bread);
        Assert.Equal((_ann.Bread, 0), (Me.Bread, ServerClock.Now - farm.i64Production_StartTime));
        bread = Me.Bread;
        Harvest();
        _client.Run(1);
        Assert.Equal((bread, NTextManager.Instance.GetText("ERROR_RESOURCE_FIELDS_NOTHING_HARVEST")),
            (Me.Bread, _client.Text("Label_NonIcon")));
    }

    [Fact]
    public void Troops_wait_at_the_barracks_until_they_are_collected()
    {
        Port.GetUnitCount(1, out var before);
        SendBytes(b => b.GS_COMMAND_REQ((sbyte)eCOMMAND_TYPE.ARMY_TYPE, 1, Cnt: 2, PosIndex: 2));
        _client.Until(() => Port.Results.ContainsArmyTypeWorkRewardStandby(), 60);
        Assert.Empty(Port.Works.WorkDic);
        Me.SendGS_WORK_REWARD_REQ(Port.Results.GetWorkRewardStandbyByCommandArmyType()!.IDX);
        _client.Until(() => Port.Results.WorkRewardStandbyDic.Count == 0);
        Assert.Equal(before + 2, Port.GetUnitData(1)!.i32Cnt);
    }
}
