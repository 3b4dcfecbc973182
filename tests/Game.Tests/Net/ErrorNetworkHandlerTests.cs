using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class ErrorNetworkHandlerTests
{
    [Fact]
    public void Every_refusal_that_is_told_is_told_in_words()
    {
        using var client = Client();
        foreach (var field in typeof(eRESULT).GetFields())
        {
            ErrorNetworkHandler.OnError((int)field.GetRawConstantValue()!, new(errorValue1: 5, errorValue2: 5));
            var said = Said(client);
            Assert.True(said == "" || !said.Contains('{') && said.Any(char.IsLower),
                $"{field.Name} says \"{said}\"");
        }
    }

    [Fact]
    public void The_callers_own_action_stands_in_where_there_is_no_notice()
    {
        using var client = Client();
        var told = 0;
        ErrorNetworkHandler.OnError(R_FAIL_LACK_WOOD, new(() => told++));
        Assert.Equal(("You lack wood.", 0), (Said(client), told));
        ErrorNetworkHandler.OnError(-3, new(() => told++));
        Assert.Equal(("", 1), (Said(client), told));
        ErrorNetworkHandler.OnError(-3);
        Assert.Equal("That did not work. Try again in a moment.", Said(client));
    }

    static TestClient Client()
    {
        var client = new TestClient();
        Art.Makers.Register();
        Templates.Register();
        new Node("Game").Add<GameFramework>();
        return client;
    }

    /// <summary>What the toast or the box says; both are gone then.</summary>
    static string Said(TestClient client)
    {
        client.Run(0.1f);
        var forms = UIFormManager.Instance;
        var said = forms.isShow<MessageBoxDlg>() ? forms.FindUIForm<MessageBoxDlg>()!.GetText(MessageBoxDlg.Components.Label_Contents)
            : forms.isShow<PopUpAlarmDlg>() ? forms.FindUIForm<PopUpAlarmDlg>()!.Node.AllBelow<Label>(includeOff: true)
                .First(label => label.Node.Name == "Label_NonIcon").Text : "";
        forms.AllClear();
        client.Run(0.5f);
        return said;
    }
}
