/*
 * Checks that Prefs and Secrets outlive the program, using a temporary folder for each test as
 * App.DataDir. Next plays the following start of the program: it enters a second world that knows
 * nothing but the files, reads there and comes back. Prefs reach the file at Loop.End or Flush,
 * Secrets as soon as they are set.
 */
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class StorageTests : InWorld
{
    readonly string _folder = Directory.CreateTempSubdirectory("gale-harbour-test").FullName;

    public StorageTests() => App.DataDir = _folder;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    /// <summary>What the next start of the program would read.</summary>
    T Next<T>(Func<T> read)
    {
        // The new world starts with its own settings, so the log and folder are set again. It is
        // left after read has run, also when read throws.
        using var _ = new World().Enter();
        Log.Sink = (level, text) => Logged.Add($"{level}: {text}");
        App.DataDir = _folder;
        return read();
    }

    [Fact]
    public void Settings_come_back_after_they_were_written()
    {
        Prefs.Set("volume", 0.3f);
        Prefs.Set("fps", 60);
        Prefs.Set("name", "Jung 정\n\"x\"");
        Prefs.Set("gone", 1);
        Prefs.Delete("gone");
        // Nothing has been flushed yet, so a new start doesn't find the value.
        Assert.False(Next(() => Prefs.Has("fps")));
        Loop.End();
        Assert.Equal((0.3f, 60, "Jung 정\n\"x\"", -1),
            Next(() => (Prefs.GetFloat("volume"), Prefs.GetInt("fps"), Prefs.GetText("name"), Prefs.GetInt("gone", -1))));
        // No other file, such as a half-written one, may stay behind.
        Assert.Equal(["settings.json"], Directory.GetFiles(_folder).Select(Path.GetFileName));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"volume\": \"0.")]
    [InlineData("[1, 2]")]
    [InlineData("\0\0\0\0")]
    public void A_damaged_file_is_set_aside_and_reported(string content)
    {
        var path = Path.Combine(_folder, "settings.json");
        File.WriteAllText(path, content);
        Assert.Equal(5, Prefs.GetInt("fps", 5));
        // There is exactly one report, and it names the file.
        Assert.Contains(path, Assert.Single(Logged));
        Assert.True(Prefs.AreAnew);
        Assert.Equal(content, File.ReadAllText(path + ".damaged"));
        Prefs.Set("fps", 30);
        Prefs.Flush();
        Assert.Equal(30, Next(() => Prefs.GetInt("fps")));
    }

    [Fact]
    public void Secrets_are_written_at_once_and_readable_by_the_user_alone()
    {
        var path = Path.Combine(_folder, "secrets.json");
        File.WriteAllText(path, "{}");   // an older file that everybody may read
        Secrets.Set("login", "k3y");
        // This is read without Flush or Loop.End, unlike the settings above.
        Assert.Equal("k3y", Next(() => Secrets.Get("login")));
        // Windows has no Unix file modes, and asking for them there throws.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
        Secrets.Delete("login");
        Assert.Null(Next(() => Secrets.Get("login")));
    }

    [Fact]
    public void Without_a_usable_folder_settings_last_until_the_end()
    {
        File.WriteAllText(Path.Combine(_folder, "file"), "");
        // A folder cannot be made below an ordinary file, so each write fails. The value stays in
        // memory, and the failure is logged once.
        App.DataDir = Path.Combine(_folder, "file", "below");
        Prefs.Set("fps", 60);
        Prefs.Flush();
        Assert.Equal(60, Prefs.GetInt("fps"));
        Assert.Contains("cannot be written", Assert.Single(Logged));
    }
}
