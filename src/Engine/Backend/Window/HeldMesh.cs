using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace GaleHarbour.Engine;

/// <summary>A mesh on the graphics card.</summary>
sealed class HeldMesh(GraphicsDevice device) : IDisposable
{
    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    struct Vertex
    {
        public Vector3 Pos, Normal;
        public Rgba Color;
        public Vector2 Uv, Uv2;
    }

    static readonly VertexDeclaration Layout = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Vector3, VertexElementUsage.Normal, 0),
        new VertexElement(24, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(28, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(36, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 1));

    VertexBuffer? _points;
    IndexBuffer? _tris;
    int _version;

    public void Draw(MeshData mesh)
    {
        if (_version != mesh.Version) Update(mesh);
        if (_tris == null || mesh.Tris.Length < 3) return;
        device.SetVertexBuffer(_points);
        device.Indices = _tris;
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, 0, mesh.Tris.Length / 3);
    }

    void Update(MeshData mesh)
    {
        _version = mesh.Version;
        if (mesh.Points.Length == 0 || mesh.Tris.Length == 0) return;
        var vertices = new Vertex[mesh.Points.Length];
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] = new()
            {
                Pos = mesh.Points[i],
                Normal = i < mesh.Normals.Length ? mesh.Normals[i] : default,
                Color = i < mesh.Colors.Length ? mesh.Colors[i] : Rgba.White,
                Uv = i < mesh.Uv.Length ? mesh.Uv[i] : default,
                Uv2 = i < mesh.Uv2.Length ? mesh.Uv2[i] : default,
            };
        if (_points?.VertexCount != vertices.Length)
        {
            _points?.Dispose();
            _points = new(device, Layout, vertices.Length, BufferUsage.WriteOnly);
        }
        if (_tris?.IndexCount != mesh.Tris.Length)
        {
            _tris?.Dispose();
            _tris = new(device, IndexElementSize.ThirtyTwoBits, mesh.Tris.Length, BufferUsage.WriteOnly);
        }
        _points.SetData(vertices);
        _tris.SetData(mesh.Tris);
    }

    public void Dispose()
    {
        _points?.Dispose();
        _tris?.Dispose();
    }
}
