/*
 * Checks where Assets finds what is asked for, that loaded node templates sleep, and how Scenes
 * replaces one scene with another. The constructor fills a temporary folder and registers a file
 * reader, two makers and a placeholder. Each of them writes its origin into a Picture, so a test
 * can read from the result who answered.
 */
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class AssetTests : InWorld
{
    sealed record Picture(string From);

    readonly string _folder = Directory.CreateTempSubdirectory("gale-harbour-test").FullName;

    public AssetTests()
    {
        foreach (var file in (string[])["ui/lang/kor/Logo.png", "ui/lang/eng/Logo.png", "Logo.txt"])
        {
            Directory.CreateDirectory(Path.Combine(_folder, Path.GetDirectoryName(file)!));
            File.WriteAllText(Path.Combine(_folder, file), file);
        }
        Assets.Folder = _folder;
        Assets.RegisterFile(".png", file => new Picture(File.ReadAllText(file)));
        // Returns null for paths without "Ship", which passes the request on to the placeholder.
        Assets.Register("*", path => path.Contains("Ship") ? new Picture("any " + path) : null);
        // UI/Ship_01 fits both patterns, and this one, narrower and registered later, wins.
        Assets.Register("UI/*_0?", path => new Picture("made " + path));
        Assets.RegisterPlaceholder(path => new Picture("no " + path));
    }

    /// <summary>
    /// The world ends first, and only then does its folder go. The test runner makes a new instance
    /// for each case, so no two share a folder.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    /// <summary>
    /// Case and extension of the request do not matter: LOGO.tga finds Logo.png, and a maker gets
    /// the path without ".prefab". The second load, in capitals, returns the same object. A
    /// placeholder does not count as existing and is logged once for both loads.
    /// </summary>
    [Theory]
    [InlineData("UI/Lang/Eng/logo", "ui/lang/eng/Logo.png")]
    [InlineData("ui/lang/kor/LOGO.tga", "ui/lang/kor/Logo.png")]
    [InlineData("UI/Ship_01.prefab", "made UI/Ship_01")]
    [InlineData("Ship_01", "any Ship_01")]
    [InlineData("Nothing", "no Nothing")]
    public void A_file_comes_before_a_maker_and_a_maker_before_the_placeholder(string path, string expected)
    {
        var picture = Assets.Load<Picture>(path)!;
        Assert.Equal(expected, picture.From);
        Assert.Same(picture, Assets.Load<Picture>(path.ToUpperInvariant()));
        Assert.Equal(!expected.StartsWith("no"), Assets.Exists<Picture>(path));
        Assert.Equal(expected.StartsWith("no") ? 1 : 0, Logged.Count);
    }

    sealed class Gull : Component
    {
        public static readonly PerWorld<int> Flying = new(() => 0);
        protected override void Created() => Flying.Value++;
    }

    /// <summary>
    /// The root takes its name from the path, Gull instead of Body. Its component is created only
    /// in the clone, so the count goes from 0 to 1 there.
    /// </summary>
    [Fact]
    public void A_template_sleeps_until_it_is_cloned()
    {
        Assets.Register("Char/Gull", _ =>
        {
            var body = new Node("Body");
            new Node("Wing", body).Add<Gull>();
            return body;
        });
        var op = Assets.LoadAsync<Node>("Char/Gull");
        Assert.False(op.Done);
        Frames();
        var template = op.Result!;
        Assert.Equal(("Gull", false, 0), (template.Name, template.OnInScene, Gull.Flying.Value));

        var clone = template.Clone();
        Assert.Equal((true, 1), (clone.OnInScene, Gull.Flying.Value));
        Assert.Null(clone.Parent);
    }

    /// <summary>
    /// With add the port stays beside the sea; without it both go and a new sea comes, while main
    /// survives. An unknown scene throws nothing here: the operation carries the error.
    /// </summary>
    [Fact]
    public void A_scene_replaces_all_but_what_is_kept()
    {
        Scenes.Register("Port", () => new Node("@TerritoryRoot"));
        Scenes.Register("Sea", () => new Node("@FieldRoot"));
        var template = Assets.Load<Node>("Nothing");
        var main = new Node("Main");
        main.KeepAcrossScenes();

        Scenes.LoadAsync("Port");
        Frames();
        Scenes.LoadAsync("Sea", add: true);
        Frames();
        Assert.NotNull(Node.FindActive("@TerritoryRoot"));
        var op = Scenes.LoadAsync("sea");
        Frames();
        Assert.True(op.Done && main.Alive);
        Assert.Null(Node.FindActive("@TerritoryRoot"));
        Assert.NotNull(Node.FindActive("@FieldRoot"));
        Assert.IsType<KeyNotFoundException>(Run(Scenes.LoadAsync("Moon")).Error);
    }

    static AsyncOp Run(AsyncOp op)
    {
        Frames();
        return op;
    }
}
