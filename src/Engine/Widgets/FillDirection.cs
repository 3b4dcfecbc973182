namespace GaleHarbour.Engine;

public enum FillDirection
{
    Horizontal, Vertical,
    /// <summary>Clockwise from the top, as a clock's hand goes.</summary>
    Radial,
}
