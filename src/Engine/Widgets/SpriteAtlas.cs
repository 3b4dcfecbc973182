namespace GaleHarbour.Engine;

/// <summary>Pictures by name, in order; what is missing is asked of the maker once.</summary>
public sealed class SpriteAtlas(string name, Func<string, SpriteImage?>? make = null)
{
    readonly Dictionary<string, SpriteImage?> _byName = [];
    readonly List<SpriteImage> _all = [];

    public string Name { get; } = name;
    public IReadOnlyList<SpriteImage> Sprites => _all;

    public void Add(SpriteImage sprite)
    {
        if (_byName.GetValueOrDefault(sprite.Name) is { } before) _all.Remove(before);
        _byName[sprite.Name] = sprite;
        _all.Add(sprite);
    }

    public SpriteImage? Find(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (_byName.TryGetValue(name, out var known)) return known;
        if (make?.Invoke(name) is { } made) Add(made);
        else _byName[name] = null;
        return _byName[name];
    }

    /// <summary>Has pictures painted before anybody shows them, so that they are there with the first form that does.</summary>
    /// <param name="width">How wide they will be shown; 0 for their own size.</param>
    public void Prepare(IEnumerable<string> names, float width = 0)
    {
        foreach (var name in names)
            if (Find(name) is { } sprite) AtlasPages.Now.Sprite(sprite, width == 0 ? 1 : width / sprite.Width / UiRoot.PixelSize);
    }
}
