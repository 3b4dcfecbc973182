using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>The opening film: its scenes by name, with the shots of each in the order in which they are seen.</summary>
static class Film
{
    public static readonly Dictionary<string, Shot[]> Scenes = new()
    {
        ["I_Scene1"] = [Coasts.Storm],
        ["I_Scene2"] = [Coasts.Barred, Coasts.LampsOut, Nights.Feather, Mornings.Empire, Mornings.Flagship, Nights.Window],
        ["I_Scene4"] = [Nights.Gull, Nights.GullPasses, Nights.Reef, Nights.Strongbox, Nights.GullLeaves],
        ["I_Scene8"] = [Nights.Stairs],
        ["I_Scene9"] = [Mornings.Arrival],
    };

    public static Node? Make(string name)
    {
        if (!Scenes.TryGetValue(name, out var shots) && !Homecomings.Scenes.TryGetValue(name, out shots)) return null;
        var scene = new Node(name);
        foreach (var shot in shots) shot.AddTo(scene);
        return scene;
    }
}
