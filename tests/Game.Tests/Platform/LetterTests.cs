using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class LetterTests
{
    [Fact]
    public void A_letter_needs_a_title_and_reaches_the_server()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        UIFormManager.Instance.OpenUIForm<SendOpinionDlg>();
        client.Run(0.5f);
        void Write(string input, string text) => Node.FindActive(input)!.Get<TextInput>()!.Value = text;
        Write("Input_Text_Box", "More wind, please.");
        Assert.Equal("18/500", client.Text("Label_Max"));
        client.Tap("Button_Confirm");
        client.Run(0.5f);
        Assert.True(UIFormManager.Instance.isShow<MessageBoxDlg>());
        UIFormManager.Instance.CloseUIForm<MessageBoxDlg>();
        Write("Input_Title_Box", "The weather");
        client.Server.Faults[ePACKET_ID.GS_CUSTOMER_OPINION_SET_ACK] = new(Cut: true);
        client.Tap("Button_Confirm");
        UIFormManager.Instance.onEscape();   // not before it has gone
        client.Run(3);
        Assert.Equal("More wind, please.", Node.FindActive("Input_Text_Box")!.Get<TextInput>()!.Value);
        client.Server.Faults[ePACKET_ID.GS_CUSTOMER_OPINION_SET_ACK] = Fault.None;
        client.Until(() => NetFB.Instance is { isConnected: true }
            && CAutoRelogin.Instance is { IsActive: true, ReloginState: CAutoRelogin.eAUTORELOGIN_STATE.DETECT_DISCONNECT });
        client.Tap("Button_Confirm");
        client.Until(() => client.Logged.Contains("Server: ann writes: The weather: More wind, please.") && !UIFormManager.Instance.isShow<SendOpinionDlg>());
    }
}
