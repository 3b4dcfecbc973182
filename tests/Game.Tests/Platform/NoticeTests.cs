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
        for (var i = 0; i < 200; i++, client.Run(1))
            if (Node.FindActive("Label_NoticeMessage") is not null && client.Text("Label_NoticeMessage") is var text && (seen.Count == 0 || seen[^1] != text)) seen.Add(text);
        Assert.Equal(["Always", "Now and then", "Always"], seen);
    }
}
