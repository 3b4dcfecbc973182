/*
 * Draws the engine's particle recipes and shaders into sheets of pictures, and checks the drawing
 * order and clipping by reading single pixels. Each picture comes from a small scene that its
 * action builds from nodes. Look places the camera for the two sheets, while the pixel test sets
 * up a flat camera of its own. Ground and Ball make the meshes for the surfaces by hand.
 */
using System.Numerics;

namespace GaleHarbour.Tests;

public class EngineGallery
{
    static void Look(Vector3 from, Vector3 at)
    {
        var camera = new Node("Camera").Add<Camera>();
        // The position is set before LookAt, which needs it to work out the direction.
        camera.Node.Pos = from;
        camera.Node.LookAt(at);
        (camera.Fov, camera.Clear) = (40, Color.Hex("2F6E8E"));
    }

    [Fact]
    public void Particles()
    {
        // Collects the recipes by reflection, so a new public static field joins the sheet by
        // itself. The cast requires that each such field holds an FxRecipe.
        FxRecipe[] recipes = [.. typeof(FxRecipe).GetFields().Where(f => f.IsStatic).Select(f => (FxRecipe)f.GetValue(null)!)];
        // A looping recipe runs for 2 seconds so that it can fill up; one that plays once is
        // caught after 0.25 seconds, before it has faded.
        Studio.Save("particles", [.. recipes.Select(recipe => Studio.Shoot(240, 240, () =>
        {
            Look(new(0, 2.5f, -7), new(0, 0.9f, 0));
            new Node("Effect").Add<Fx>().Recipe = recipe;
        }, recipe.Loop ? 2 : 0.25f))]);
    }

    [Fact]
    public void Surfaces()
    {
        // An 8 by 8 chequerboard in the alpha channel: i = 0 gives 0, i = 1 gives 255, and i = 8,
        // the start of the next row, gives (8 + 1) % 2 * 255 = 255. The row number i / 8 is what
        // shifts each row by one.
        var picture = new Texture(8, 8,
            [.. Enumerable.Range(0, 64).Select(i => new Rgba((byte)(i * 4), 200, 90, (byte)((i + i / 8) % 2 * 255)))]) { Smooth = false };
        Studio.Save("surfaces", [.. Enum.GetValues<Shader>().Select(shader => Studio.Shoot(320, 240, () =>
        {
            Look(new(0, 3, -7), new(0, 0.6f, 0));
            Show(Ground(), new(Shader.Toon) { Color = Color.Hex("D9C79A") }, new(0, 0, 0));
            // The left ball has the bare shader and the right one the same shader with the
            // picture, two-sided so that its far half can be seen through the holes. The ground
            // keeps the toon shader in each picture for comparison.
            Show(Ball(), new(shader), new(-1.5f, 1.2f, 0));
            Show(Ball(), new(shader, picture) { TwoSided = true }, new(1.5f, 1.2f, 0));
        }))]);

        static void Show(MeshData mesh, Material material, Vector3 at)
        {
            var show = new Node(material.Shader.ToString()) { Pos = at }.Add<MeshShow>();
            (show.Mesh, show.Shared) = (mesh, material);
        }
    }

    [Fact]
    public void Things_are_drawn_in_their_order_and_within_their_clip()
    {
        var picture = Studio.Shoot(100, 100, () =>
        {
            var camera = new Node("Camera") { Pos = new(0, 0, -10) }.Add<Camera>();
            camera.Ortho = true;
            // Half a height of 50 on 100 pixels makes one unit one pixel. The point (-25, 25)
            // therefore falls on column 25 and row 25, counted from the top left.
            camera.HalfHeight = 50;
            camera.Clear = Color.Black;
            camera.Mask = 1;
            // Left: added near first, yet the far one shows through. Right: a lower queue loses against a higher one, however near.
            Card(new(-25, 25, 0), Color.Hex("FF000080"));
            Card(new(-25, 25, 5), Color.Green);
            Card(new(25, 25, 0), Color.Blue, 3000);
            Card(new(25, 25, 5), Color.Yellow, 3100);
            Card(new(0, 0, -2), Color.White).Node.Layer = 4;
            new Node("Clipped") { Pos = new(0, -25, 0) }.Add<Clipped>();
        });
        // Red with alpha 128 over green: 255 * 128 / 255 = 128 of red, and the remaining 127 of
        // green. If the near card were drawn first, green would cover it.
        Assert.Equal(new(128, 127, 0, 255), picture[25, 25]);
        Assert.Equal((Rgba)Color.Yellow, picture[75, 25]);
        // Row 75 is the middle of the strip. Columns 20, 40 and 60 lie at x = -30, -10 and 10, and
        // only -10 is inside the clip.
        Assert.Equal([new(0, 0, 0, 255), new(255, 255, 255, 255), new(0, 0, 0, 255)],
            new[] { picture[20, 75], picture[40, 75], picture[60, 75] });

        // A square of 40 units around its position, facing the camera on the negative z side.
        static MeshShow Card(Vector3 at, Color color, int queue = 3000)
        {
            var show = new Node("Card") { Pos = at }.Add<MeshShow>();
            show.Mesh = new() { Points = [new(-20, -20, 0), new(-20, 20, 0), new(20, 20, 0), new(20, -20, 0)], Tris = [0, 1, 2, 0, 2, 3] };
            show.Shared = new(Shader.Alpha) { Color = color, Queue = queue, OnTop = true };
            return show;
        }
    }

    /// <summary>A white strip of which only the part left of the middle is drawn.</summary>
    sealed class Clipped : Drawable
    {
        /// <summary>
        /// The clip holds a corner and a size, not two corners: x runs from -20 to 0 and y from -10
        /// to 10, in the node's own space.
        /// </summary>
        readonly QuadBatch _strip = new() { Material = new(Shader.Alpha), Clip = new(-20, -10, 20, 20) };

        public Clipped()
        {
            _strip.Add(new(new(-50, -5, 0), default, Rgba.White), new(new(-50, 5, 0), default, Rgba.White),
                new(new(50, 5, 0), default, Rgba.White), new(new(50, -5, 0), default, Rgba.White));
            // Called once all four corners are in the batch.
            _strip.Changed();
        }

        /// <summary>
        /// Large enough for the strip, which reaches 50 units to either side of the node.
        /// </summary>
        public override Box Bounds => Box.Around(Node.Pos, new(100));
        protected override void Draw(DrawList list) => list.Add(_strip, Node.World);
    }

    static MeshData Ground() => new()
    {
        Points = [new(-6, 0, -6), new(-6, 0, 6), new(6, 0, 6), new(6, 0, -6)],
        Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY], Tris = [0, 1, 2, 0, 2, 3],
    };

    /// <summary>
    /// A ball of radius 1 from 33 by 17 points. The extra column repeats the first at the seam, so
    /// the picture can end at 1 there and start again at 0.
    /// </summary>
    static MeshData Ball()
    {
        const int Around = 32, Up = 16;
        var mesh = new MeshData { Points = new Vector3[(Around + 1) * (Up + 1)], Uv = new Vector2[(Around + 1) * (Up + 1)],
            Tris = new int[Around * Up * 6] };
        for (var i = 0; i < mesh.Points.Length; i++)
        {
            // The column gives the way around and the row the height: i = 33 is column 0 of row 1,
            // hence (0, 1/16).
            var uv = mesh.Uv[i] = new(i % (Around + 1) / (float)Around, i / (Around + 1) / (float)Up);
            var (sin, cos) = MathF.SinCos(uv.X * MathF.Tau);
            var (high, wide) = MathF.SinCos((uv.Y - 0.5f) * MathF.PI);
            mesh.Points[i] = new(cos * wide, high, sin * wide);
        }
        for (var i = 0; i < Around * Up; i++)
        {
            // The lower left point of square i. Rows have 33 points but 32 squares, so square 32
            // starts at point 33, not 32.
            var a = i / Around * (Around + 1) + i % Around;
            ((int[])[a, a + Around + 1, a + 1, a + 1, a + Around + 1, a + Around + 2]).CopyTo(mesh.Tris, i * 6);
        }
        // On a ball of radius 1 around the origin, a point is also its own normal.
        mesh.Normals = mesh.Points;
        return mesh;
    }
}
