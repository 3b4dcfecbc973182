namespace GaleHarbour;

/// <summary>
/// Hands out sprite atlases by name, in any letter case. Rows ask while they scroll, so that what is missing is remembered, too.
/// </summary>
public sealed class AtlasManager : NrTSingleton<AtlasManager>
{
    readonly Dictionary<string, SpriteAtlas?> _atlases = new(StringComparer.OrdinalIgnoreCase);

    AtlasManager() { }

    public SpriteAtlas? Get(string atlasName)
    {
        if (!_atlases.TryGetValue(atlasName, out var atlas)) _atlases[atlasName] = atlas = Assets.Load<SpriteAtlas>(atlasName);
        return atlas;
    }
}
