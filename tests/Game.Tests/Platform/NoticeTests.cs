using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>Announcements over the port.</summary>
public class NoticeTests
{
    [Fact]
    public void Notices_roll_over_the_port_one_after_the_other_and_some_only_now_and_then()
    {
        using var client = new TestClient();
        client.Server.Web.Platform.Notices = [("Always", 0), ("Now and then", 300)];
        client.EnterPort("ann");
        var seen = new List<string>();
        for (var i = 0; i < 460; i++, client.Run(1))
            if (Node.FindActive("Label_NoticeMessage") is not null && client.Text("Label_NoticeMessage") is var text
                && (seen.Count == 0 || seen[^1] != text)) seen.Add(text);
        Assert.Equal(["Always", "Now and then", "Always", "Now and then", "Always"], seen);
    }

    [Fact]
    public void Announcements_are_read_one_by_one_and_some_not_again_today()
    {
        using var client = new TestClient();
        client.Server.Web.Platform.Letters = ["Repairs tomorrow", "A new sea"];
        client.EnterPort("ann");
        client.Until(() => UIFormManager.Instance.isShow<NoticeMessageBoxDlg>());
        Assert.Equal("Repairs tomorrow", Says());
        client.Tap("Check_Box_Item");
        client.Tap("Button_Blue");
        Assert.Equal("A new sea", Says());
        client.Tap("Button_Blue");
        client.Until(() => !UIFormManager.Instance.isShow<NoticeMessageBoxDlg>());

        PublicMethod.RestartGame();
        client.Until(() => UIFormManager.Instance.isShow<NoticeMessageBoxDlg>(), 60);
        Assert.Equal("A new sea", Says());

        static string Says() =>
            UIFormManager.Instance.FindUIForm<NoticeMessageBoxDlg>()!.GetText(NoticeMessageBoxDlg.Components.Label_NoticeMessage);
    }

    [Fact]
    public void Pictures_greet_a_grown_harbour_once_and_stay_away_when_the_player_says_so()
    {
        using var client = new TestClient();
        var platform = client.Server.Web.Platform;
        platform.PictureNotices = [("Fair winds", "/a.png", "", null), ("Storms", "/a.png", "", null),
            ("Another day", "/a.png", "", DateTimeOffset.FromUnixTimeSeconds(ServerClock.Utc).AddDays(1).DayOfWeek)];
        platform.Pictures["/a.png"] = () => PictureFile.WritePng(new(1, 1, [new(255, 0, 0, 255)]));
        client.EnterPort("ann");
        client.Run(2);
        Assert.False(UIFormManager.Instance.isShow<ImageNoticeDlg>());   // the castle is small

        var ann = client.Server.State.Players[0];
        ann.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = ann.CastleSeen = 6;
        Again();
        Assert.Equal("Fair winds", client.Text("Label_Title"));
        client.Tap("Check_Box_Item");
        client.Tap("Button_Next");
        Assert.Equal("Storms", client.Text("Label_Title"));
        client.Tap("Button_Next");
        client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<ImageNoticeDlg>());
        Again();
        Assert.Equal("Storms", client.Text("Label_Title"));

        void Again()
        {
            PublicMethod.RestartGame();
            client.Until(() => UIFormManager.Instance.isShow<ImageNoticeDlg>(), 60);
            client.Run(1);
        }
    }
}
