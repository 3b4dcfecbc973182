using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>The sprites of the forms. Every atlas answers to every name: hand-made files, frames and icons as drawn, other names with the icon whose name they hold.</summary>
static class Atlases
{
    const int IconSize = 96;

    public static SpriteAtlas Make(string name) => new(name, Sprite);

    static SpriteImage Sprite(string name)
    {
        if (Assets.Exists<Texture>("Sprites/" + name)) return new(name, Assets.Load<Texture>("Sprites/" + name)!);
        if (Skins.All.TryGetValue(name, out var skin))
            return new(name, Drawn(name, Skins.Size, skin.Draw, outline: 0)) { Border = new(skin.Edge) };
        var icon = Glyphs.All.Keys.Where(k => name.Contains(k, StringComparison.OrdinalIgnoreCase)).MaxBy(k => k.Length) ?? "question";
        return new(name, Drawn(name, IconSize, Glyphs.All[icon]));
    }

    static Texture Drawn(string name, int size, Action<Ink> draw, float? outline = null) => new(size, size, () =>
    {
        var ink = new Ink();
        if (outline is { } width) (ink.Outline, ink.Relief) = (width, 0);
        draw(ink);
        return System.Runtime.InteropServices.MemoryMarshal.Cast<byte, Rgba>(ink.Render(size)).ToArray();
    }) { Name = name };
}
