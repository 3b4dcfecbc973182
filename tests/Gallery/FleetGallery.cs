using System.Numerics;
using GaleHarbour.Art;
using GaleHarbour.Engine;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>Fleets under way, at their target and on their way home, as the player sees them.</summary>
public class FleetGallery
{
    static Texture Shot(float distance, float seconds, bool fights = false) => Studio.Shoot(900, 900, () =>
    {
        Makers.Register();
        FleetCommand.Register();
        FieldObject.Register();
        Templates.Register();
        new Node("Framework").Add<GameFramework>();
        DataLoad.Run();
        var camera = new Node("Camera").Add<Camera>();
        camera.Node.LocalAngles = new(45, 45, 0);
        camera.Node.Pos = new Vector3(10, 0, 10) - Vector3.Transform(Vector3.UnitZ, camera.Node.Rot) * distance;
        (camera.Fov, camera.Clear, camera.Far) = (38, Color.Hex("2E7F9C"), 400);
        var water = new Node("Water").Add<MeshShow>();
        (water.Mesh, water.Shared) = (SeaGallery.Sea(), new Material(Shader.Water));
        foreach (var (name, x, y) in ((string, float, float)[])[("F_Castle_Lv06", 5, 8), ("F_Castle_Lv16", 13, 12), ("F_Monster_004", 10, 10)])
        {
            var thing = Assets.Load<Node>("Background/Field/Prefabs/" + name)!.Clone();
            (thing.On, thing.LocalPos) = (true, new(x, 0, y));
        }
        var map = new Node("Map").Add<FieldMapMono>();
        var now = ServerClock.Now;
        void Fleet(long id, long user, eFIELD_MOVE_GOTO move, FleetState state, int done, int ships, params Vector2[] route)
        {
            var news = new FleetNews { paths = [.. route] };
            for (var i = 0; i < ships; i++) news.ShipKindList.Add(1 + (int)(id * 3 + i * 2) % 16);
            map.fManager.AddFleetCommandInstance(new()
            {
                fleetIId = id, UserId = user, xOrigin = (short)route[0].X, yOrigin = (short)route[0].Y, xTarget = (short)route[^1].X, yTarget = (short)route[^1].Y, sizeTarget = 1, occTarget = Occupancy.Monster,
                state = state, fieldMoveType = (byte)move, fieldCommand = eFIELD_COMMAND_TYPE.BATTLE_MONSTER, StartTime = now - done, CompleteTime = now + 40 - done, timeToComplete = 40, timeRemains = 40 - done, acceleration = 1,
            }, news);
        }
        if (fights) Fleet(1, 0, eFIELD_MOVE_GOTO.GOTO_BATTLE, FleetState.Combat, 5, 5, new(5, 8), new(7, 10), new(10, 10));
        else Fleet(1, 0, eFIELD_MOVE_GOTO.GOTO_BATTLE, FleetState.GoTo, 14, 5, new(5, 8), new(6, 6.5f), new(8, 7), new(10, 10));
        Fleet(2, 77, eFIELD_MOVE_GOTO.GOTO_BATTLE, FleetState.GoTo, 8, 3, new(13, 12), new(12, 8), new(8, 4));
        Fleet(3, 78, eFIELD_MOVE_GOTO.GOTO_BATTLE, FleetState.Return, 10, 8, new(5, 8), new(7, 13), new(12, 16));
    }, seconds);

    [Fact]
    public void Fleets() => Studio.Save("sea-fleets", Shot(15, 4), Shot(7, 6), Shot(6, 6, fights: true), Shot(26, 5));
}
