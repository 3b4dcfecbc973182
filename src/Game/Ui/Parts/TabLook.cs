namespace GaleHarbour;

/// <summary>A button that can be the open tab, and what covers it then.</summary>
public sealed class TabLook : Component
{
    [Template] public Node? Lit;
}
