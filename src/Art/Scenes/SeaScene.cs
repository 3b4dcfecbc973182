using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>
/// The template of the sea map's scene. The game lays the ground below "F_WaterRoot", and lets the gulls follow the camera.
/// </summary>
static class SeaScene
{
    public static Node Make(string name)
    {
        var root = new Node(name);
        root.Child("F_WaterRoot").Touch(new(400, -0.05f, 400), new(1200, 0.1f, 1200));
        var gulls = root.Child("Gulls");
        for (int i = 1; i <= 7; i++) Birds.Gull(gulls, $"Gull{i}").LocalScale = new(0.24f);
        return root;
    }
}
