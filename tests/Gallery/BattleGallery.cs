using System.Numerics;

namespace GaleHarbour.Tests;

/// <summary>A battle as it must look: the same four turns of broadsides, seen at their best moments by each of its cameras.</summary>
public class BattleGallery
{
    /// <summary>Who fires at whom, when, and whether it hits; the viewer's side is 0.</summary>
    static readonly (float At, int Side, int From, int To, bool Hits)[] _shots =
    [
        (1.0f, 1, 3, 3, true), (1.9f, 0, 3, 2, true), (2.5f, 1, 0, 1, false), (3.2f, 0, 1, 0, true), (3.9f, 1, 1, 2, false),
        (4.3f, 0, 2, 2, true), (4.95f, 1, 2, 1, false), (5.05f, 0, 3, 3, false), (5.3f, 1, 0, 0, true),
    ];

    static Texture Shot(int view, int width, int height, float time) => Studio.Shoot(width * Fine, height * Fine, () =>
    {
        Makers.Register();
        var scene = Assets.Load<Node>("Background/Replay/Prefabs/R_S_Fire")!.Clone();
        scene.On = true;
        scene.Add<FireLight>();
        FireViews.Make(scene);
        foreach (var (i, v) in FireViews.All.Index()) scene.Find(v.Name)!.On = i == view;
        var fleet = new FireFleet(scene);
        int[] kinds = [12, 16, 9, 11, 6, 8, 10, 5];
        for (var side = 0; side < 2; side++)
            for (var i = 0; i < 8; i++)
                if (side == 0 ? i < 7 : i != 6) fleet.Add(side, i, $"R_Ship_{kinds[(i + side * 3) % 8]:D2}");
        if (time > 1)
        {
            foreach (var (side, place, damage) in ((int, int, float)[])[(1, 2, 0.66f), (0, 3, 0.42f), (1, 3, 0.8f)])
                fleet.Ships[(side, place)].Damage = damage;
            fleet.Ships[(1, 3)].Sink();
        }
        var now = 0f;
        foreach (var shot in _shots)
        {
            if (shot.At > time) break;
            for (; now < shot.At; now += 1 / 30f) Loop.Tick(1 / 30f);
            fleet.Fire(fleet.Ships[(shot.Side, shot.From)], fleet.Ships[(1 - shot.Side, shot.To)], shot.Hits);
        }
        for (; now < time; now += 1 / 30f) Loop.Tick(1 / 30f);
    }, 0.05f);

    /// <summary>Times the size, to be made smaller afterwards: without a graphics card edges are not smoothed.</summary>
    static readonly int Fine = int.TryParse(Environment.GetEnvironmentVariable("FINE"), out var fine) ? fine : 1;

    [Theory]
    [InlineData("opening", 0, 720, 1280, 0.6f)]
    [InlineData("lane", 1, 1600, 1000, 5.2f)]
    [InlineData("hit", 2, 1600, 1000, 5.27f)]
    [InlineData("match", 3, 720, 1280, 5.6f)]
    [InlineData("turn", 4, 720, 1280, 5.35f)]
    [InlineData("turn-wide", 4, 1600, 1000, 5.35f)]
    public void Sea_fire(string name, int view, int width, int height, float time) =>
        Studio.Write("battle-" + name, Shot(view, width, height, time));

    /// <summary>Every monster against a few ships.</summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    [InlineData(7), InlineData(8), InlineData(9), InlineData(10), InlineData(12), InlineData(13)]
    public void Monsters(int kind) => Studio.Write($"battle-monster-{kind:D2}", Studio.Shoot(720, 900, () =>
    {
        Makers.Register();
        var scene = Assets.Load<Node>("Background/Replay/Prefabs/R_S_Fire")!.Clone();
        scene.On = true;
        scene.Add<FireLight>();
        FireViews.Make(scene);
        var fleet = new FireFleet(scene);
        for (var i = 0; i < 3; i++) fleet.Add(0, i, $"R_Ship_{4 + i:D2}");
        for (var i = 0; i < 3; i++) fleet.Add(1, i, $"R_Beast_{kind:D2}_{i}");   // the older, the darker
        Run(1);
        fleet.Fire(fleet.Ships[(1, 1)], fleet.Ships[(0, 1)], hits: true);
        Run(0.5f);
    }, 0.05f));

    static Node Enter(string name, Vector3 eye, Vector3 at, float fov)
    {
        Makers.Register();
        var scene = Assets.Load<Node>("Background/Replay/Prefabs/" + name)!.Clone();
        scene.On = true;
        scene.Add<FireLight>();
        var camera = new Node("Camera").Add<Camera>();
        camera.Node.Pos = eye;
        camera.Node.LookAt(at);
        camera.Fov = fov;
        camera.Near = 0.05f;
        camera.Far = 900;
        camera.Clear = Color.Hex("F2C79E");
        return scene;
    }

    static void Run(float seconds)
    {
        for (; seconds > 0; seconds -= 1 / 30f) Loop.Tick(1 / 30f);
    }

    /// <summary>The lords as the winner's is seen after a battle.</summary>
    [Theory]
    [InlineData(1), InlineData(6)]
    public void Victors(int first) => Studio.Write($"battle-victors-{first:D2}", Studio.Shoot(1600 * Fine, 900 * Fine, () =>
    {
        var scene = Enter("R_S_Combat", new(-3.3f, 4.2f, -10.9f), new(-3.3f, 4.5f, -4), 44);
        for (var i = 0; i < 5; i++)
        {
            var lord = Assets.Load<Node>($"Char/3D_Prefabs/Lord_{first + i:00}")!.Clone(scene);
            lord.LocalPos = new(-6.1f + i * 1.4f, 3.6f, -6.3f);
            lord.LocalAngles = new(0, 180, 0);
            lord.On = true;
            lord.GetBelow<StateAnim>()?.Play("Victory 01");
        }
        Run(0.4f);
    }, 0.05f));

    /// <summary>Pairs that fight on both decks and on the planks between them.</summary>
    [Fact]
    public void Boarding() => Studio.Write("battle-boarding", Studio.Shoot(1600 * Fine, 1000 * Fine, () =>
    {
        var scene = Enter("R_S_Combat", new(-4.9f, 7.4f, -10), new(0, 3.9f, 0.4f), 46);
        foreach (var (kind, at, turn) in ((int, Vector3, float)[])[(12, new(20, 0, 46), 60), (16, new(-12, 0, 58), 110)])
        {
            var far = Assets.Load<Node>($"Background/Replay/Prefabs/R_Ship_{kind}")!.Clone(scene);
            far.On = true;
            far.LocalPos = at;
            far.LocalAngles = new(0, turn, 0);
            far.LocalScale = new(13);
        }
        var air = new Node("Air", scene).Add<Puffs>();
        (air.ToSun, air.Reach) = (FireLight.ToSun, 40);
        foreach (var (i, (x, z, up)) in (((float, float, float)[])[(-3.9f, -3.8f, 0), (0, -3.6f, 0.88f), (-4.6f, 0.4f, 0), (-2, 0.2f, 0),
            (0, 2.4f, 0.88f), (2.4f, -1.6f, 0), (3.4f, 1.8f, 0), (4.6f, -3.6f, 0), (-3.2f, 3.6f, 0), (2.6f, 4.8f, 0), (-5, 6, 0),
            (5, 5.4f, 0), (-5.3f, -2.2f, 0), (-1.9f, -2.4f, 0), (-2.8f, 1.8f, 0), (2.2f, 0.4f, 0), (4.9f, 0, 0), (2.4f, -4.6f, 0),
            (-1.8f, 5.4f, 0)]).Index())
            for (var side = 0; side < 2; side++)
            {
                var kind = side == 0 ? i % 2 == 0 ? 2 : 6 : i % 3 == 0 ? 3 : 8;
                var figure = Assets.Load<Node>($"Char/3D_Prefabs/T_Troops_Pirate_Teir{kind:D2}_Move")!.Clone(scene);
                figure.On = true;
                var turn = i * 37 % 50 - 25;
                figure.LocalPos = new Vector3(x, 2.6f + up, z)
                    + Vector3.Transform(new((side == 0 ? -1 : 1) * 0.55f, 0, 0), Quaternion.CreateFromYawPitchRoll(turn / 57f, 0, 0));
                figure.LocalAngles = new(0, (side == 0 ? 90 : -90) + turn, 0);
                figure.Get<StateAnim>()!.Play(i % 5 == 3 && side == 1 ? "Die" : "Attack", 0, (i * 0.37f + side * 0.5f) % 0.8f);
            }
        Run(0.2f);
        foreach (var at in (Vector3[])[new(-3.9f, 3.5f, -3.8f), new(0, 4.3f, -3.6f), new(2.4f, 3.5f, -1.6f)])
            air.Throw(PuffRecipe.Spark, at, 0.9f);
        air.Throw(PuffRecipe.GunSmoke, new(5, 3.4f, 1), new(5, 3.4f, 1), -Vector3.UnitX, 2.2f);
        air.Throw(PuffRecipe.GunSmoke, new(-5.4f, 3.4f, 5), new(-5.4f, 3.4f, 5), Vector3.UnitX, 2.2f);
        Run(0.16f);
    }, 0.05f));

    [Fact]
    public void Wall() => Studio.Write("battle-wall", Studio.Shoot(1600 * Fine, 1000 * Fine, () =>
    {
        var scene = Enter("R_F_Fire", new(-2.7f, 1.5f, 4.4f), new(0, 0.55f, -1.6f), 37);
        var fleet = new FireFleet(scene);
        FightingShip Ship(int place, int kind, Vector3 at)
        {
            var ship = fleet.Add(0, place, $"R_Ship_{kind:D2}");
            (ship.Node.LocalPos, ship.Node.LocalAngles) = (at, new(0, 90, 0));
            return ship;
        }
        FightingShip[] ships = [Ship(0, 16, new(-1.3f, 0, 0.7f)), Ship(1, 12, new(0.2f, 0, 0.3f)), Ship(2, 9, new(1.7f, 0, 0.6f)),
            Ship(3, 11, new(0.9f, 0, 1.8f))];
        foreach (var at in (Vector3[])[new(-1.5f, 0.45f, -3.5f), new(1.1f, 0.7f, -4.3f)])
            foreach (var recipe in (PuffRecipe[])[PuffRecipe.Fire, PuffRecipe.FireGlow, PuffRecipe.Embers, PuffRecipe.BlackSmoke])
                fleet.Air.Throw(recipe, at, 1.1f);
        Run(5);
        ships[1].Fire(new(0.2f, 0, -3));
        Run(0.8f);
        ships[0].Fire(new(-1.3f, 0, -3));
        foreach (var at in (Vector3[])[new(-1.5f, 0.4f, -3.1f), new(0.9f, 0.35f, -3.1f)])
            foreach (var recipe in (PuffRecipe[])[PuffRecipe.Dust, PuffRecipe.Splinter, PuffRecipe.Spark, PuffRecipe.Flash])
                fleet.Air.Throw(recipe, at, at, Vector3.Normalize(new(0, 0.7f, 0.7f)), 1.2f);
        Run(0.14f);
    }, 0.05f));
}
