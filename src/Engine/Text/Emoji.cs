namespace GaleHarbour.Engine;

/// <summary>Sprites for the characters that no font has: "u1f600" for U+1F600, "Empty_Emoji" for those without one.</summary>
public static class Emoji
{
    sealed class State
    {
        public SpriteAtlas? Atlas;
        public readonly Dictionary<int, SpriteImage?> Known = [];
    }

    static readonly PerWorld<State> _state = new(() => new());

    public static SpriteAtlas? Atlas
    {
        get => _state.Value.Atlas;
        set
        {
            _state.Value.Atlas = value;
            _state.Value.Known.Clear();
        }
    }

    public static SpriteImage? Find(int codePoint)
    {
        var state = _state.Value;
        if (state.Atlas == null) return null;
        if (!state.Known.TryGetValue(codePoint, out var sprite))
            state.Known[codePoint] = sprite = state.Atlas.Find($"u{codePoint:x4}") ?? state.Atlas.Find("Empty_Emoji");
        return sprite;
    }
}
