/*
 * Builds a stretch of sea with two castles, a monster and three fleets, and photographs it from
 * four distances. Shot registers the makers and loads the tables inside each picture, then places
 * camera, water, models and map before the fleets are taken in. The local function Sail turns a
 * path and a progress into a fleet that is already under way.
 */
using System.Numerics;
using static GaleHarbour.GameDefine;
using static GaleHarbour.GameDefine.eFIELD_MOVE_COMBAT;
using static GaleHarbour.GameDefine.eFIELD_MOVE_GOTO;
using static GaleHarbour.GameDefine.eFIELD_MOVE_OCCUPANCY;
using static GaleHarbour.GameDefine.eFIELD_MOVE_RETURN;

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
        // Steps back from the point (10, 0, 10) against the view direction, so that point stays in
        // the middle at any distance. The angles must be set first, because Rot is read here.
        camera.Node.Pos = new Vector3(10, 0, 10) - Vector3.Transform(Vector3.UnitZ, camera.Node.Rot) * distance;
        camera.Fov = 38;
        camera.Clear = Color.Hex("2E7F9C");
        camera.Far = 400;
        var water = new Node("Water").Add<MeshShow>();
        (water.Mesh, water.Shared) = (SeaGallery.Sea(), new Material(Shader.Water));
        foreach (var (name, x, y) in ((string, float, float)[])[("F_Castle_Lv06", 5, 8), ("F_Castle_Lv16", 13, 12),
            ("F_Monster_004", 10, 10)])
        {
            var thing = Assets.Load<Node>("Background/Field/Prefabs/" + name)!.Clone();
            (thing.On, thing.LocalPos) = (true, new(x, 0, y));
        }
        var map = new Node("Map").Add<FieldMapMono>();
        map.fMap.Initialize(100, 10);
        var now = ServerClock.Now;
        // User 0 stands for the player. A leg always lasts 40: with done = 14 it began 14 ago and
        // ends in 26. The path needs at least one point, as its first and last become the start
        // and target. Ship kinds stay within 1 to 16; fleet 1 gets 4, 6, 8, 10 and 12.
        void Sail(long id, long user, Enum leg, int done, int ships, params Vector2[] way) => Fleets.Take(new(id)
        {
            Owner = user, IsMine = user == 0, Command = eFIELD_COMMAND_TYPE.BATTLE_MONSTER, Move = Convert.ToByte(leg), Way = way,
            FromX = (short)way[0].X, FromY = (short)way[0].Y, ToX = (short)way[^1].X, ToY = (short)way[^1].Y, Start = now - done,
            End = now + 40 - done,
            Looks = [.. Enumerable.Range(0, ships).Select(i => new FleetCommand.ShipsInfo(1 + (int)(id * 3 + i * 2) % 16, new(), 0))],
        });
        // Only the player's fleet changes with fights; the two foreign fleets sail in each
        // picture.
        if (fights) Sail(1, 0, COMBAT_COMMON, 5, 5, new(5, 8), new(7, 10), new(10, 10));
        else Sail(1, 0, GOTO_BATTLE, 14, 5, new(5, 8), new(6, 6.5f), new(8, 7), new(10, 10));
        Sail(2, 77, GOTO_BATTLE, 8, 3, new(13, 12), new(12, 8), new(8, 4));
        Sail(3, 78, RETURN_COMMON, 10, 8, new(5, 8), new(7, 13), new(12, 16));
    }, seconds);

    [Fact]
    public void Fleets_at_sea() => Studio.Save("sea-fleets", Shot(15, 4), Shot(7, 6), Shot(6, 6, fights: true), Shot(26, 5));
}
