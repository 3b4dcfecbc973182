using System.Runtime.InteropServices;

namespace GaleHarbour.Engine;

/// <summary>
/// One corner of a flat picture; four make a quad, going round. Texture coordinates run from (0, 0) at the picture's lower left to (1, 1)
/// at its upper right.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct QuadVertex(Vector3 pos, Vector2 uv, Rgba tint, float grey = 0)
{
    public Vector3 Pos = pos;
    public Vector2 Uv = uv;
    public Rgba Tint = tint;
    /// <summary>1 draws the picture without its colours.</summary>
    public float Grey = grey;
}
