using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>Hands every maker to the asset registry: whoever loads a path gets a model, an effect, a picture or a sound.</summary>
public static class Makers
{
    public static void Register()
    {
        Assets.Register("*@TerritoryRoot", path => PortScene.Make(Names.File(path)));
        Assets.Register("Territory/TD_*", path => new Node(Names.File(path)));   // bears a building or a ship
        Assets.Register("*Territory/Prefabs/*", path =>
            PortModels.Building(Names.File(path)) ?? PortModels.Forest(Names.File(path)) ?? PortModels.Presents(Names.File(path)));
        Assets.Register("*Char/*",
            path => PortModels.Guest(Names.File(path)) ?? PortModels.Ship(Names.File(path)) ?? PortModels.Arms(Names.File(path))
                ?? Figures.Make(Names.File(path)));
        Assets.Register("*Field/Prefabs/*", path => SeaModels.Make(Names.File(path)) ?? SeaShips.Make(Names.File(path)));
        Assets.Register("*Replay/Prefabs/R_Ship*", path => WarShips.Make(Names.File(path)));
        Assets.Register("*Replay/Prefabs/R_Beast_*", path => Beasts.Fighter(Names.File(path)));
        Assets.Register("*Replay/Prefabs/R_Brood_*", path => Beasts.Fighter(Names.File(path)));
        Assets.Register("*Replay/Prefabs/R_Ball", path => WarShips.Ball(Names.File(path)));
        Assets.Register("*Replay/Prefabs/R_S_Fire", path => FireScene.Make(Names.File(path)));
        Assets.Register("*Replay/Prefabs/R_S_Combat", path => BoardingScene.Make(Names.File(path)));
        Assets.Register("*Replay/Prefabs/R_S_Brood", path => BoardingScene.Alone(Names.File(path)));
        Assets.Register("*Replay/Prefabs/R_Rope",
            path => new Node(Names.File(path)).Shows(new(0.2f, 0.2f, 2), 0, c => c.Beam(default, Vector3.UnitZ, 0.07f, Palette.Straw)));
        Assets.Register("*Replay/Prefabs/R_F_Combat", path => LandingScene.Make(Names.File(path)));
        Assets.Register("*Replay/Prefabs/R_F_Fire", path => WallScene.Make(Names.File(path)));
        Assets.Register("*@FieldRoot", path => SeaScene.Make(Names.File(path)));
        Assets.Register("Field/Ground", _ => (Func<Func<int, int, bool>, int, int, int, Node>)SeaLand.Make);
        Assets.Register("Field/Chart", _ => (Func<Func<int, int, bool>, int, Texture>)SeaPaper.Make);
        Assets.Register("Field/ChartRings", _ => (Func<Vector2, float[], int, Texture>)SeaPaper.Rings);
        Assets.Register("Field/ChartSheet", path => SeaPaper.Sheet(Names.File(path)));
        Assets.Register("Field/Line_*", path => SeaShips.Line(Names.File(path)) ?? SeaShips.Border(Names.File(path)));
        Assets.Register("Background/Replay/Prefabs/I_Scene*", path => Film.Make(Names.File(path)));
        Assets.Register("Story/Cave", path => Cave.Make(Names.File(path)));
        Assets.Register("*Effects/Prefabs/*", path => EffectModels.Make(Names.File(path)));
        Assets.Register("Effects/Prefabs/Territory/FX_UniqueShip_*", path => Film.Make(Names.File(path)));
        Assets.Register("*Atlas_*", path => Pictures.Atlas(Names.File(path)));
        Assets.Register("Atlas_Emoji", _ => new SpriteAtlas("Atlas_Emoji", Emojis.Make));
        Assets.Register("Title/Dawn", path => Ready(path, "Dawn.jpg", Dawn.Width, Dawn.Height));
        Assets.Register("Title/DawnBlurred", path => Ready(path, "DawnBlurred.jpg", Dawn.Width / 4, Dawn.Height / 4));
        Assets.Register("Title/Logo", path => Ready(path, "Logo.png", Logo.Width, Logo.Height));
        Assets.Register("Painting/Dawn", path => new Texture(Dawn.Width, Dawn.Height, Dawn.Paint) { Name = path });
        Assets.Register("Painting/Logo", path => new Texture(Logo.Width, Logo.Height, Logo.Paint) { Name = path });
        Assets.Register("Challenges/Cave_*", path => CavePaper.Make(path, Names.Number(path)));
        Assets.Register("Event/*", path => Banners.Make(path, Names.File(path)));
        Assets.Register("Sails/Pattern_*", path => SailPaint.Pattern(path, Names.Number(path)));
        Assets.Register("Sails/Symbol_*", path => SailPaint.Emblem(path, Names.Number(path)));
        Assets.Register("*Font/*", _ => Font.Default);   // one font covers every language
        Assets.Register("*Sound/*", path => Sound(Names.File(path)));
    }

    /// <summary>Paints the frames of all forms ahead: without them a form would stand there as bare text at first.</summary>
    public static void PrepareFrames(string atlas) => Pictures.Atlas(atlas).Prepare([.. Skins.All.Keys, .. Skins.Large.Keys]);

    /// <summary>A picture of the title, painted ahead, for the player sees it first of all. The gallery paints it anew.</summary>
    static Texture Ready(string path, string file, int width, int height) =>
        new(width, height,
            () => PictureFile.Read(File.ReadAllBytes(Path.Combine(Shipped.Folder("assets"), "title", file)), file).Pixels) { Name = path };

    static Clip? Sound(string name)
    {
        if (Tunes.Find(name) is { } score) return Record(name, score.Length, score.Play);
        return Effects.Length(name) is { } length ? Record(name, length, () => Effects.Make(name, Names.Seed(name))) : null;
    }

    static Clip Record(string name, float length, Func<Take> play) => new(length, () =>
    {
        var take = play();
        var samples = new short[take.Left.Length * 2];
        for (int i = 0; i < take.Left.Length; i++)
            (samples[i * 2], samples[i * 2 + 1]) = ((short)(take.Left[i] * 32000), (short)(take.Right[i] * 32000));
        return samples;
    }, Take.Rate, 2) { Name = name };
}
