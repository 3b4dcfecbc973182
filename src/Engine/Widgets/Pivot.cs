namespace GaleHarbour.Engine;

/// <summary>The point of a widget that stands where its node stands.</summary>
public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }
