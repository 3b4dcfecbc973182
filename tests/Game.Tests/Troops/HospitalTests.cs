using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Hospitals that stand side by side.</summary>
public sealed class HospitalTests : IDisposable
{
    const int Field = 30, Higher = 3;

    readonly TestClient _client = new();
    readonly Player _ann;

    public HospitalTests()
    {
        _client.Server.Settle += player =>
        {
            player.Buildings.Add(Building.New(_client.Server.State, Field, KIND_BUILD_HOSPITAL, Higher));
            player.Buildings.Add(Building.New(_client.Server.State, Field + 1, KIND_BUILD_HOSPITAL));
        };
        _client.EnterPort("ann");
        _client.Run(1);
        _ann = _client.Server.State.Players[0];
    }

    public void Dispose() => _client.Dispose();

    [Fact]
    public void The_wounded_are_cured_in_the_one_that_is_tapped_while_another_is_upgraded()
    {
        var (higher, tapped) = (_ann.HouseOn(Field)!, _ann.HouseOn(Field + 1)!);
        var port = TerritoryController.Instance!;
        SendBytes(b => b.GS_COMMAND_REQ(CommandType: (sbyte)eCOMMAND_TYPE.EXTEND_TYPE, PosIndex: Field));
        _client.Until(() => _ann.Works.Exists(work => work.Target == higher.Id));
        _ann.Works[0].End += 3600;

        HospitalDlg.Visit(tapped.Id);
        _client.Tap("Button_Care");
        _client.Until(() => _ann.Works.Exists(work => work.Type == eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE));
        Assert.Equal(tapped.Id, _ann.Works[^1].Target);
        _client.Until(() => _ann.Results.Count > 0, 600);
        User.Instance.SendGS_WORK_REWARD_REQ(_ann.Results[0].Id);
        _client.Until(() => _ann.Results.Count == 0);
        _client.Run(1);
        Assert.Equal([TerritoryBuilding.Status.UPGRADING, TerritoryBuilding.Status.NORMAL],
            ((Building[])[higher, tapped]).Select(house => port.GetBuildingController_ByIdx(house.Id)!.BuildingData!.status));
    }

    [Fact]
    public void As_many_beds_are_shown_as_there_are()
    {
        Assert.Equal(_client.Server.Sessions[0].At<WoundedDesk>().Beds, Hospital.Beds);
        SendBytes(b => b.GS_COMMAND_REQ(CommandType: (sbyte)eCOMMAND_TYPE.REMOVE_TYPE, PosIndex: Field));
        _client.Until(() => _ann.HouseOn(Field) == null, 600);
        _client.Run(1);
        Assert.Equal(_client.Server.Sessions[0].At<WoundedDesk>().Beds, Hospital.Beds);
    }
}
