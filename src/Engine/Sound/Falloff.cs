namespace GaleHarbour.Engine;

/// <summary>How a sound fades between its near and its far distance.</summary>
public enum Falloff
{
    /// <summary>Half as loud at twice the distance.</summary>
    Natural,
    /// <summary>Evenly, to silence.</summary>
    Linear,
}
