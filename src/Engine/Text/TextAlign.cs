namespace GaleHarbour.Engine;

/// <summary>Where lines stand within their room; Auto follows the label's pivot.</summary>
public enum TextAlign { Auto, Left, Center, Right, Justified }
