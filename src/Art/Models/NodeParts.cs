using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>Short ways to put a template together.</summary>
static class NodeParts
{
    public static Node Child(this Node node, string name, float x = 0, float y = 0, float z = 0) =>
        new(name, node) { LocalPos = new(x, y, z) };

    /// <summary>Empty children that mark places; what the game looks up by name.</summary>
    public static Node Anchors(this Node node, params ReadOnlySpan<(string Name, float X, float Y, float Z)> anchors)
    {
        foreach (var (name, x, y, z) in anchors) node.Child(name, x, y, z);
        return node;
    }

    /// <summary>Shows a model, made when it is first drawn; its size must be known before.</summary>
    /// <param name="middle">The height of the model's middle above the node.</param>
    public static Node Shows(this Node node, Vector3 size, float middle, Action<Clay> model, Material? material = null)
    {
        string name = node.Path;
        var show = node.Add<MeshShow>();
        show.Mesh = new MeshData(Box.Around(new(0, middle, 0), size), () =>
        {
            var clay = new Clay(Names.Seed(name));
            model(clay);
            return clay.Mesh();
        }) { Name = name };
        if (material != null) show.Shared = material;
        return node;
    }

    /// <summary>Makes the node answer taps within a box.</summary>
    public static Node Touch(this Node node, Vector3 center, Vector3 size)
    {
        var box = node.Add<BoxShape>();
        (box.Center, box.Size) = (center, size);
        return node;
    }
}
