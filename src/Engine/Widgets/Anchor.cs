namespace GaleHarbour.Engine;

/// <summary>Holds one side of a widget at a place of another node: a share of that one's size, and a distance from there.</summary>
public sealed class Anchor
{
    /// <summary>A node with a widget, a panel or the UI root; none lets the side go.</summary>
    [Template] public Node? To;
    /// <summary>0 is its left or bottom side, 1 its right or top.</summary>
    [Template] public float At;
    [Template] public float Distance;

    public Anchor() { }

    public Anchor(Node to, float at, float distance = 0)
    {
        To = to;
        At = at;
        Distance = distance;
    }
}
