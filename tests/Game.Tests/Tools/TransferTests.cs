using ZUzuZi.FTP;

namespace GaleHarbour.Tests;

public sealed class TransferTests : IDisposable
{
    readonly FtpFolder _server = new();
    readonly string _here = Directory.CreateTempSubdirectory("here").FullName;

    public void Dispose()
    {
        _server.Dispose();
        Directory.Delete(_here, true);
    }

    bool Do(TYPE type, string url, string path, params string[] options) =>
        new Manager(_server.Url + url, path, ["--id:me", "--pw:secret", .. options]).Start(type);

    string Write(string name, string text = "x")
    {
        var file = Path.Combine(_here, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return file;
    }

    string[] There() => [.. Directory.EnumerateFiles(_server.Root, "*", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(_server.Root, file)).Order(StringComparer.Ordinal)];

    [Fact]
    public void A_folder_goes_there_and_back_and_away()
    {
        Write("tables/a b#1.txt", "one");
        Write("tables/deep/c.csv");
        Write("tables/deep/d.bak");
        Assert.True(Do(TYPE.UPLOAD, "/new/data", _here, "--exclude:.bak"));
        Assert.Equal(["new/data/tables/a b#1.txt", "new/data/tables/deep/c.csv"], There());

        var back = Path.Combine(_here, "back");
        Assert.True(Do(TYPE.DOWNLOAD, "/new", back));
        Assert.Equal("one", File.ReadAllText(Path.Combine(back, "data/tables/a b#1.txt")));

        Directory.Delete(Path.Combine(_here, "tables"), true);
        Write("tables/deep.delete/mark");
        Assert.True(Do(TYPE.UPLOAD, "/new/data", Path.Combine(_here), "--delete:true", "--include:.none"));
        Assert.Equal(["new/data/tables/a b#1.txt"], There());
        Assert.True(Do(TYPE.RENAME, "/new", "old"));
        Assert.False(Do(TYPE.RENAME, "/new", "older"));
        Assert.True(Do(TYPE.ERASE_DIR, "/old", ""));
        Assert.Empty(There());
    }

    [Theory]
    [InlineData("-rw-r--r--    1 0        0               1 Dec 24 18:00 ../../outside.txt")]
    [InlineData("12-24-26  06:00PM                 1 ..\\outside.txt")]
    [InlineData("<html>not a listing</html>")]
    public void What_a_server_lists_never_leads_out_of_the_folder(string listing)
    {
        _server.Lie = listing + "\r\n";
        Assert.False(Do(TYPE.DOWNLOAD, "/", Path.Combine(_here, "in", "side")));
        Assert.Empty(Directory.EnumerateFiles(_here, "*", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_wrong_password_is_a_failure() =>
        Assert.False(new Manager(_server.Url, _here, "--id:me", "--pw:wrong").Start(TYPE.DOWNLOAD));

    [Fact]
    public void A_program_is_judged_by_how_it_ends()
    {
        List<string> said = [];
        Assert.True(ZUzuZi.Execute.RunExec.StartCmd("echo fine", said.Add));
        Assert.False(ZUzuZi.Execute.RunExec.StartCmd("exit 3", said.Add));
        Assert.False(ZUzuZi.Execute.RunExec.Start("no-such-program", ""));
        Assert.Equal(["fine"], said);
    }
}
