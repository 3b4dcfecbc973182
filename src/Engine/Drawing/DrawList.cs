using System.Numerics;

namespace GaleHarbour.Engine;

/// <summary>What one camera sees in one frame, put in order of drawing.</summary>
public sealed class DrawList
{
    public void Add(MeshData mesh, Material material, in Matrix4x4 world, ParamSet? overrides = null, int order = 0) => Pending.Do();

    /// <summary>Pictures that stay as they are from frame to frame.</summary>
    public void Add(QuadBatch batch, in Matrix4x4 world, int? queue = null, int order = 0) => Pending.Do();

    /// <summary>Pictures of this frame only, four corners each, in world space.</summary>
    public void Add(ReadOnlySpan<QuadVertex> quads, Material material, ParamSet? overrides = null, int order = 0) => Pending.Do();
}
