namespace GaleHarbour.Engine;

/// <summary>A 2D figure of layered pictures with its animations; the first is the one it shows by itself.</summary>
/// <param name="Figure">A template: its children are the parts that the clips move.</param>
public sealed record PuppetData(string Name, Node Figure, params KeyClip[] Clips);
