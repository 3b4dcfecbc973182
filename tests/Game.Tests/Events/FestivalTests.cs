namespace GaleHarbour.Tests;

public class FestivalTests
{
    [Fact]
    public void The_events_of_a_group_lead_to_where_they_help()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        TotalEventListDlg.OpenByGroupID(1);
        client.Run(1);
        Assert.Equal("-20%", client.Text("Label_DiscountPercentage"));
        client.Tap("Button_Shortcut");
        client.Until(() => UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>() is { Visible: true,
            BuildKind: KIND_BUILD_ROYALSOCIETY });
        Assert.False(UIFormManager.Instance.isShow<TotalEventListDlg>() || UIFormManager.Instance.isShow<TotalEvent4Dlg>());
        Assert.True(UIFormManager.Instance.FindUIForm<MainTopDlg>()!.Visible);
    }
}
