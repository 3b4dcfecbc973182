namespace GaleHarbour;

/// <summary>A sheet of fog that thins out as something, such as the camera, comes down to it.</summary>
public sealed class FogController : Component
{
    [Template] public Node? com;
    [Template] public float fogMaxHeight = 10, fogMinHeight;

    protected override void LateFrame()
    {
        if (Node.Get<MeshShow>() is not { } sheet || OrNull(com) is not { } above) return;
        sheet.Own.Color = sheet.Own.Color.WithAlpha(Math.Clamp((above.Pos.Y - fogMinHeight) / (fogMaxHeight - fogMinHeight), 0, 1));
    }
}
