namespace GaleHarbour.Tests;

public class IsleLookTests
{
    [Fact]
    public void Who_runs_the_game_sees_what_moves_the_lords_that_the_server_plays()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var isle = new FieldObjBuilder(FieldType.PVP, Occupancy.Isle, 112, 104) { title = "@12", uid = 900 };
        Assert.False(AIInfoDlg.MayLookAt(isle));
        User.Instance.MasterLevel = 100;
        Assert.True(AIInfoDlg.MayLookAt(isle));
        client.Server.Faults[ePACKET_ID.GS_AIINFO_REQ] = new(Drop: true);   // these lords have nothing to tell
        AIInfoDlg.OpenFor(isle);
        client.Until(() => client.Server.Sessions[0].Asked.Contains(ePACKET_ID.GS_AIINFO_REQ));
        client.Server.Sessions.Single().Send(b => b.GS_AIINFO_ACK([7, .. new long[17], 44], [9]));   // the alliance's list ends early
        client.Until(() => UIFormManager.Instance.isShow<AIInfoDlg>());
        client.Run(0.5f);
        Assert.Equal("9", client.Text("Label_Value"));
    }
}
