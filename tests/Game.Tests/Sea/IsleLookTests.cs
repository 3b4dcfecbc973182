namespace GaleHarbour.Tests;

public class IsleLookTests
{
    [Fact]
    public void Who_runs_the_game_sees_what_moves_the_lords_that_the_server_plays()
    {
        using var port = new TestPort();
        Templates.Register();
        var isle = new FieldObjBuilder(FieldType.PVP, Occupancy.Isle, 112, 104) { title = "@12", uid = 900 };
        Assert.False(AIInfoDlg.MayLookAt(isle));
        User.Instance.MasterLevel = 100;
        Assert.True(AIInfoDlg.MayLookAt(isle));
        AIInfoDlg.OpenFor(isle);
        port.Client.Run(0.2f);
        Assert.Contains(port.Net.Received(), message => message.Id == ePACKET_ID.GS_AIINFO_REQ);
        var b = new FlatBufferBuilder(256);
        b.Finish(b.GS_AIINFO_ACK([7, .. new long[17], 44], [9]).Value);   // the alliance's list ends early
        NrReceiveGame.Instance.ReceiveGamePacket(new() { PacketId = (short)ePACKET_ID.GS_AIINFO_ACK, IsFlatBuffer = 1 }, new(b.SizedByteArray()));
        port.Client.Run(0.5f);
        var numbers = UIFormManager.Instance.FindUIForm<AIInfoDlg>()!.GetControl<InfinityGrid>(AIInfoDlg.Components.Grid_InfoList).DataList;
        Assert.Equal(23, numbers.Count);
    }
}
