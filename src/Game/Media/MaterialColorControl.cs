namespace GaleHarbour;

/// <summary>Tints parts of a model, such as a box in the colour of what it holds.</summary>
public sealed class MaterialColorControl : Component
{
    /// <param name="strFindComponents">Paths below this node; their opacity stays.</param>
    public void SetColor(string[] strFindComponents, Color color)
    {
        foreach (var path in strFindComponents)
            if (Node.FindPath(path)?.Get<MeshShow>() is { } part) part.Own.Color = color.WithAlpha(part.Own.Color.A);
    }
}
