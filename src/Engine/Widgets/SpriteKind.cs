namespace GaleHarbour.Engine;

/// <summary>How a sprite fills its rectangle.</summary>
public enum SpriteKind
{
    /// <summary>Stretched as a whole.</summary>
    Simple,
    /// <summary>Its borders keep their size, the rest is stretched.</summary>
    Sliced,
    /// <summary>Repeated in its own size.</summary>
    Tiled,
    /// <summary>Only a share of it is shown.</summary>
    Filled,
}
