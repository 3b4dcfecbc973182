namespace GaleHarbour.Engine;

public enum PathKind
{
    /// <summary>Straight from point to point.</summary>
    Linear,
    /// <summary>A curve through all points.</summary>
    Smooth,
}
