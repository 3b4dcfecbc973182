using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>Hands every maker to the asset registry: whoever loads a path gets a model, an effect, a picture or a sound.</summary>
public static class Makers
{
    public static void Register()
    {
        Assets.Register("*@TerritoryRoot", path => PortScene.Make(Names.File(path)));
        Assets.Register("Territory/TD_*", path => new Node(Names.File(path)));   // bears a building or a ship
        Assets.Register("*Territory/Prefabs/*", path => PortModels.Building(Names.File(path)) ?? PortModels.Forest(Names.File(path)));
        Assets.Register("*Char/*", path => PortModels.Ship(Names.File(path)) ?? PortModels.Arms(Names.File(path)) ?? Figures.Make(Names.File(path)));
        Assets.Register("*Field/Prefabs/*", path => SeaModels.Make(Names.File(path)) ?? SeaShips.Make(Names.File(path)));
        Assets.Register("*@FieldRoot", path => SeaScene.Make(Names.File(path)));
        Assets.Register("Field/Ground", _ => (Func<Func<int, int, bool>, int, int, int, Node>)SeaLand.Make);
        Assets.Register("Field/Line_*", path => SeaShips.Line(Names.File(path)));
        Assets.Register("*Effects/Prefabs/*", path => EffectModels.Make(Names.File(path)));
        Assets.Register("*Atlas_*", path => Pictures.Atlas(Names.File(path)));
        Assets.Register("Title/Dawn", path => new Texture(Dawn.Width, Dawn.Height, () => Dawn.Paint(1)) { Name = path });
        Assets.Register("Title/DawnBlurred", path => new Texture(Dawn.Width / 4, Dawn.Height / 4, () => Dawn.Paint(4)) { Name = path });
        Assets.Register("Title/Logo", path => new Texture(Logo.Width, Logo.Height, Logo.Paint) { Name = path });
        Assets.Register("*Font/*", _ => Font.Default);   // one font covers every language
        Assets.Register("*Sound/*", path => Sound(Names.File(path)));
    }

    static Clip? Sound(string name)
    {
        if (Tunes.Find(name) is { } score) return Record(name, score.Length, score.Play);
        return Effects.Length(name) is { } length ? Record(name, length, () => Effects.Make(name, Names.Seed(name))) : null;
    }

    static Clip Record(string name, float length, Func<Take> play) => new(length, () =>
    {
        var take = play();
        var samples = new short[take.Left.Length * 2];
        for (int i = 0; i < take.Left.Length; i++) (samples[i * 2], samples[i * 2 + 1]) = ((short)(take.Left[i] * 32000), (short)(take.Right[i] * 32000));
        return samples;
    }, Take.Rate, 2) { Name = name };
}
