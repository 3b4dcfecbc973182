using GaleHarbour.Engine;
using Xunit.Sdk;

namespace GaleHarbour.Tests;

public class TestClientTests
{
    [Fact]
    public void A_test_taps_and_reads_what_a_player_sees()
    {
        using var client = new TestClient();
        Art.Makers.Register();
        var form = FormTests.Forms().OpenUIForm<FormTests.TwoButtonsDlg>()!;
        client.Run(1);
        Assert.Equal("OK", client.Text("Label_OK").ToUpperInvariant());
        client.Tap("Button_OK");
        Assert.Equal(1, form.Told);

        var cover = new Node("Cover", form.Node) { Layer = form.Node.Layer }.Add<Widget>();
        cover.Size = new(720, 1280);
        cover.Depth = 1000;
        cover.FitsCollider = true;
        client.Run(0.1f);
        Assert.Contains("Cover", Assert.Throws<TrueException>(() => client.Tap("Button_OK")).Message);
        Assert.Throws<ArgumentException>(() => client.Tap("Button_Nowhere"));
    }
}
