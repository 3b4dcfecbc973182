using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class RemoteImageTests
{
    [Fact]
    public void A_picture_is_fetched_once_and_never_written_outside_its_folder()
    {
        using var client = new TestClient();
        App.DataDir = Directory.CreateTempSubdirectory().FullName;
        var picture = PictureFile.WritePng(new(2, 1, [new(255, 0, 0, 255), new(0, 0, 255, 255)]));
        var asked = 0;
        client.Server.Web.Platform.Pictures["/red.png"] = () => { asked++; return picture; };

        _ImageInfo Ask(string title, bool force = false)
        {
            var (info, said) = (new _ImageInfo { image_path = "http://here/plat/red.png", title = title }, "nothing");
            HttpRequest.RequestPackageImageAsync(info, 10, (_, error) => said = error ?? "", force);
            client.Until(() => said != "nothing");
            return info;
        }
        Assert.Equal(new Rgba(0, 0, 255, 255), Ask("red.png").realImageTexture1![1, 0]);
        Assert.Equal(2, Ask("red.png").realImageTexture1!.Width);
        Assert.Equal(1, asked);
        File.WriteAllText(Path.Combine(App.DataDir, "Image", "plat", "red.png"), "damaged");
        Assert.NotNull(Ask("red.png").realImageTexture1);
        Assert.Null(Ask("..").realImageTexture1);
        Assert.Null(Ask("../../settings.json").realImageTexture1);
        Assert.Equal(2, asked);
        Directory.Delete(App.DataDir, true);
    }
}
