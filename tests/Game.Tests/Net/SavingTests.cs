using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class SavingTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    string Kept => Path.Combine(_folder, "port", "server.json");

    public void Dispose() => Directory.Delete(_folder, true);

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{ \"Players\": [ {")]
    [InlineData("\0\0\0\0\0\0\0\0")]
    public void A_damaged_save_file_costs_no_more_than_the_last_moment(string damage)
    {
        using var client = new TestClient(null, file: Kept);
        client.EnterPort("ann");
        client.Server.Save();
        client.Server.State.Players[0].Bread += 1;
        client.Server.Save();

        File.WriteAllText(Kept, damage);
        Assert.Equal(client.Server.State.Players[0].Uid, Assert.Single(client.OtherServer(Kept).State.Players).Uid);
        Assert.Equal(damage, File.ReadAllText(Kept + ".damaged"));
    }

    [Fact]
    public void The_player_hears_that_nothing_can_be_saved_and_when_it_can_again()
    {
        File.WriteAllText(Path.GetDirectoryName(Kept)!, "a file where the folder should be");
        using var client = new TestClient(null, file: Kept);
        client.EnterPort("ann");
        client.Until(() => UIFormManager.Instance.GetUIForm<ImportantMessageBoxDlg>() != null);

        File.Delete(Path.GetDirectoryName(Kept)!);
        client.Until(() => File.Exists(Kept));
    }

    [Theory]
    [InlineData("FFD8FFE0FFFF")]               // a JPG that ends in the middle of its head
    [InlineData("424D82000000000000007A0000006C0000000A000000F6FFFFFF")]   // no picture that the game shows
    public void A_damaged_picture_is_refused_at_once(string bytes) =>
        Assert.Throws<InvalidDataException>(() => PictureFile.Read(Convert.FromHexString(bytes)));
}
