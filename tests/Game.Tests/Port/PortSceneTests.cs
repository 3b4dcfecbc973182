using GaleHarbour.Art;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class PortSceneTests
{
    [Fact]
    public void Everybody_can_walk_to_every_place_of_the_port_and_swim_to_the_shore()
    {
        using var _ = new World().Enter();
        Makers.Register();
        var port = Assets.Load<Node>("@TerritoryRoot")!.Clone();
        port.On = true;
        var mesh = WalkMesh.Now!;
        var start = port.Find("SpawnPoint_MyLord")!.Pos;

        var stranded = new List<string>();
        List<System.Numerics.Vector3> corners = [];
        foreach (var place in port.Find("Territory_SpawnPoints")!.Kids)
        {
            var swims = place.Name.Contains("Water") || place.Name.Contains("Boat") || place.Name.StartsWith("Point_Dock");
            if (!mesh.Path(start, place.Pos, swims ? WalkArea.All : WalkArea.Walkable, corners)) stranded.Add(place.Name);
        }
        Assert.Empty(stranded);
    }
}
