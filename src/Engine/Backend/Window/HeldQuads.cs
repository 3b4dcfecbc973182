using Microsoft.Xna.Framework.Graphics;

namespace GaleHarbour.Engine;

/// <summary>Quads on the graphics card, with room to grow.</summary>
sealed class HeldQuads(GraphicsDevice device) : IDisposable
{
    static readonly VertexDeclaration Layout = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(20, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(24, VertexElementFormat.Single, VertexElementUsage.TextureCoordinate, 2));

    DynamicVertexBuffer? _vertices;

    public int Version;

    public void Update(QuadVertex[] vertices, int count)
    {
        if (_vertices == null || _vertices.VertexCount < count)
        {
            _vertices?.Dispose();
            _vertices = new(device, Layout, Math.Max(64, (int)BitOperations.RoundUpToPowerOf2((uint)count)), BufferUsage.WriteOnly);
        }
        _vertices.SetData(vertices, 0, count, SetDataOptions.Discard);
    }

    /// <param name="corners">Two triangles for every four vertices.</param>
    public void Draw(IndexBuffer corners, int first, int count)
    {
        device.SetVertexBuffer(_vertices);
        device.Indices = corners;
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, first, 0, count / 2);
    }

    public void Dispose() => _vertices?.Dispose();
}
