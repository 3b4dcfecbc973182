using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class EngineGallery
{
    static Camera Look(Vector3 from, Vector3 at, Color clear)
    {
        var camera = new Node("Camera").Add<Camera>();
        camera.Node.Pos = from;
        camera.Node.LookAt(at);
        (camera.Fov, camera.Clear) = (40, clear);
        return camera;
    }

    [Fact]
    public void Particles()
    {
        (string, FxRecipe)[] recipes = [.. typeof(FxRecipe).GetFields().Where(f => f.IsStatic).Select(f => (f.Name, (FxRecipe)f.GetValue(null)!))];
        Studio.Save("particles", [.. recipes.Select(r => Studio.Shoot(240, 240, () =>
        {
            Look(new(0, 2.5f, -7), new(0, 0.9f, 0), Color.Hex("2F6E8E"));
            new Node(r.Item1).Add<Fx>().Recipe = r.Item2;
        }))]);
    }
}
