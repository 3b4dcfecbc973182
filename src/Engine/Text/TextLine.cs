namespace GaleHarbour.Engine;

/// <summary>
/// One line of a laid-out text: its characters as counted in the text without tags, and where it stands, y up from the text's top.
/// </summary>
public readonly record struct TextLine(int Start, int End, float X, float Baseline, float Width, float BlankGap);
