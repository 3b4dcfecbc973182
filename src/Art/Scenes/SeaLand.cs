using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>Makes the sea map's ground, a square block at a time, from what the map says of land and water. A unit is a cell.</summary>
static class SeaLand
{
    /// <summary>So far around a block the coast counts for it, in cells; blocks fit together since nothing reaches further.</summary>
    const int Around = 12, Reach = 8;
    /// <summary>Corners of the ground for each cell, along a side.</summary>
    const int Fine = 2;
    /// <summary>Seen from so high up the swell is low; it must not wash over the isles.</summary>
    const float Flat = 0.85f;
    /// <summary>Shallows end so far from the coast, and so far its foam.</summary>
    const float Shallow = 4.5f, Foam = 0.6f;

    static readonly Color Sand = Color.Hex("EBD7A2"), Wet = Color.Hex("CDBB86"), Turf = Color.Hex("8FBF5C"), Turf2 = Color.Hex("7DB255"),
        Hill = Color.Hex("66994C"), Cliff = Color.Hex("9A948A"), Leaf = Color.Hex("4E8B43"), Fir = Color.Hex("47804A"),
        Fresh = Color.Hex("64A04C"), Under = Color.Hex("5C8C40");
    static readonly Material Water = Waves();

    /// <summary>From up here the waves look smaller than in the port.</summary>
    static Material Waves()
    {
        var water = new Material(Shader.Water);
        water.Params.Set("_Waves", new Vector4(2.4f));
        return water;
    }

    /// <param name="isLand">Whether a cell is land; may be asked from other threads.</param>
    /// <param name="x">The lower left cell.</param>
    public static Node Make(Func<int, int, bool> isLand, int x, int y, int side)
    {
        var block = new Node($"Sea_{x}_{y}") { LocalPos = new(x, 0, y) };
        var coast = false;
        for (int i = -Around; i < side + Around && !coast; i++)
            for (int k = -Around; k < side + Around && !coast; k++) coast = isLand(x + i, y + k);
        var box = new Box(new(-0.5f, -1, -0.5f), new(side + 0.5f, 5, side + 0.5f));
        var depths = new Lazy<float[,]>(() => Inland(isLand, x, y, side));
        var water = block.Child("Water").Add<MeshShow>();
        (water.Mesh, water.Shared) = (new MeshData(box, () => Sea(coast ? depths.Value : null, x, y, side)) { Name = block.Name }, Water);
        if (coast)
            block.Child("Land").Add<MeshShow>().Mesh = new MeshData(box,
                () => Land(depths.Value, x, y, side)) { Name = block.Name + " land" };
        return block;
    }

    /// <summary>
    /// For each corner of the block's cells, and one more around it, how far it lies inside the land; below zero in the water.
    /// </summary>
    static float[,] Inland(Func<int, int, bool> isLand, int left, int low, int side)
    {
        int size = side + 2 * Around;
        var land = new bool[size, size];
        for (int x = 0; x < size; x++)
            for (int y = 0; y < size; y++) land[x, y] = isLand(left + x - Around, low + y - Around);
        float[,] toWater = Distance(land, false), toLand = Distance(land, true), cells = new float[size, size];
        for (int x = 0; x < size; x++)
            for (int y = 0; y < size; y++) cells[x, y] = land[x, y] ? toWater[x, y] - 0.5f : 0.5f - toLand[x, y];
        cells = Soft(cells, size);
        var corners = new float[side + 3, side + 3];
        for (int x = 0; x < side + 3; x++)
            for (int y = 0; y < side + 3; y++)
            {
                int a = x + Around - 2, b = y + Around - 2;
                corners[x, y] = Corner(a, b);
                // What hardly rises is a bank under water, without a shore
                if (corners[x, y] is <= 0 and > -Foam && !HasLand(a, b)) corners[x, y] = -Foam;
            }
        return corners;

        float Corner(int a, int b) => (cells[a, b] + cells[a + 1, b] + cells[a, b + 1] + cells[a + 1, b + 1]) / 4;

        bool HasLand(int a, int b)
        {
            const int Near = 2;
            for (int i = -Near; i <= Near; i++)
                for (int k = -Near; k <= Near; k++)
                    if (Corner(a + i, b + k) > 0) return true;
            return false;
        }
    }

    /// <summary>How far each cell is from the next one that is land, or water; at most the reach.</summary>
    static float[,] Distance(bool[,] land, bool to)
    {
        int size = land.GetLength(0);
        var far = new float[size, size];
        for (int x = 0; x < size; x++)
            for (int y = 0; y < size; y++) far[x, y] = land[x, y] == to ? 0 : Reach;
        foreach (int step in (int[])[1, -1])
            for (int i = 0; i < size; i++)
                for (int k = 0; k < size; k++)
                {
                    int x = step > 0 ? i : size - 1 - i, y = step > 0 ? k : size - 1 - k;
                    foreach (var (dx, dy, length) in (ReadOnlySpan<(int, int, float)>)[(-1, 0, 1), (0, -1, 1), (-1, -1, 1.414f),
                        (-1, 1, 1.414f)])
                    {
                        int a = x + dx * step, b = y + dy * step;
                        if ((uint)a < (uint)size && (uint)b < (uint)size) far[x, y] = MathF.Min(far[x, y], far[a, b] + length);
                    }
                }
        return far;
    }

    static float[,] Soft(float[,] from, int size)
    {
        var to = new float[size, size];
        for (int x = 1; x < size - 1; x++)
            for (int y = 1; y < size - 1; y++)
                to[x, y] = from[x, y] * 0.25f + (from[x - 1, y] + from[x + 1, y] + from[x, y - 1] + from[x, y + 1]) * 0.125f
                    + (from[x - 1, y - 1] + from[x + 1, y - 1] + from[x - 1, y + 1] + from[x + 1, y + 1]) * 0.0625f;
        return to;
    }

    /// <summary>Between the corners of the cells.</summary>
    static float At(float[,] corners, float x, float y)
    {
        int a = (int)MathF.Floor(x), b = (int)MathF.Floor(y);
        float u = x - a, v = y - b;
        a++;
        b++;
        return float.Lerp(float.Lerp(corners[a, b], corners[a + 1, b], u), float.Lerp(corners[a, b + 1], corners[a + 1, b + 1], u), v);
    }

    /// <summary>Hills without a pattern that one could see, from -1 to 1; the same wherever it is asked.</summary>
    static float Waves(float x, float y) =>
        (MathF.Sin(x * 0.31f + 1.7f * MathF.Sin(y * 0.17f)) + MathF.Sin(y * 0.27f - 1.3f * MathF.Sin(x * 0.21f))
            + 0.6f * MathF.Sin((x + y) * 0.71f)) / 2.6f;

    static float Rough(float x, float y) => MathF.Sin(x * 2.3f + MathF.Sin(y * 1.9f) * 1.4f) * MathF.Sin(y * 2.1f - x * 0.7f);

    /// <summary>A beach, then meadows, then hills that grow with the land.</summary>
    static float Height(float inland, float x, float y)
    {
        if (inland < 0.55f) return inland < 0 ? MathF.Max(inland * 0.5f, -1) : inland * 0.2f;
        float rise = inland - 0.55f, hills = 0.5f + 0.5f * Waves(x, y);
        return 0.11f + MathF.Min(rise, 1) * 0.1f + rise * hills * hills * 0.52f + MathF.Min(rise, 1.5f) * 0.11f * Rough(x, y);
    }

    static MeshData Land(float[,] inland, int left, int low, int side)
    {
        const float Step = 1f / Fine;
        int size = side * Fine + 1;
        var points = new Vector3[size, size];
        for (int x = 0; x < size; x++)
            for (int y = 0; y < size; y++)
            {
                float a = x * Step, b = y * Step;
                // Corners stand a little out of line, but not where the next block begins.
                bool edge = x == 0 || y == 0 || x == size - 1 || y == size - 1;
                float off = edge ? 0 : 0.12f * Rough((left + a) * 3.1f, (low + b) * 2.7f);
                points[x, y] = new(a + off, Height(At(inland, a + off, b - off), left + a + off, low + b - off), b - off);
            }
        var clay = new Clay(left * 31 + low) { Shade = 0 };
        for (int x = 0; x + 1 < size; x++)
            for (int y = 0; y + 1 < size; y++)
            {
                Vector3 a = points[x, y], b = points[x, y + 1], c = points[x + 1, y + 1], d = points[x + 1, y];
                if (MathF.Max(MathF.Max(a.Y, b.Y), MathF.Max(c.Y, d.Y)) < -0.3f) continue;
                // The ridge of two neighbours lies along the slope, so that borders are not jagged.
                if (MathF.Abs(a.Y - c.Y) < MathF.Abs(b.Y - d.Y))
                    clay.Tri(a, b, c, Tint(inland, a, b, c, left, low)).Tri(a, c, d, Tint(inland, a, c, d, left, low));
                else clay.Tri(a, b, d, Tint(inland, a, b, d, left, low)).Tri(b, c, d, Tint(inland, b, c, d, left, low));
            }
        Woods(clay, inland, left, low, side);
        return clay.Mesh();
    }

    static Color Tint(float[,] inland, Vector3 a, Vector3 b, Vector3 c, int left, int low)
    {
        Vector3 middle = (a + b + c) / 3;
        float far = At(inland, middle.X, middle.Z), x = left + middle.X, y = low + middle.Z;
        float steep = 1 - MathF.Abs(Vector3.Normalize(Vector3.Cross(b - a, c - a)).Y), tone = 0.985f + 0.03f * Rough(x * 5, y * 5);
        if (far < 0.12f) return Wet * new Color(tone, tone, tone);
        Color ground = steep > 0.34f && far > 1 || middle.Y > 2.3f ? Cliff
            : Color.Lerp(Color.Lerp(Turf, Turf2, 0.5f + 0.5f * Waves(y * 2, x * 2)), Hill, Math.Clamp(middle.Y / 1.5f - 0.15f, 0, 1));
        // Thin grass between the beach and the meadows
        ground = Color.Lerp(Sand, ground, Math.Clamp((far - 0.58f - 0.15f * Waves(x * 3, y * 3)) / 0.4f, 0, 1));
        return ground * new Color(tone, tone, tone);
    }

    /// <summary>Woods with clearings, single trees on the meadows, rocks along the shore.</summary>
    static void Woods(Clay clay, float[,] inland, int left, int low, int side)
    {
        for (int i = 0; i < side * side * 2; i++)
        {
            float x = i / 2 % side + clay.Chance(0, 1), y = i / 2 / side + clay.Chance(0, 1), far = At(inland, x, y),
                wood = Waves((left + x) * 1.7f + 9, (low + y) * 1.7f), size = clay.Chance(0.75f, 1.3f), luck = clay.Chance(0, 1);
            if (far < -0.1f) continue;
            float height = Height(far, left + x, low + y);
            if (far < 0.5f)
            {
                if (luck < 0.05f) clay.Ball(x, height - 0.1f, y, 0.2f * size, Cliff, 0.7f, 0.2f, 6);
                continue;
            }
            if (far < 0.95f || height > 2 || luck > (wood > 0.1f ? 0.9f : wood > -0.25f ? 0.3f : 0.05f)) continue;
            Vector3 foot = new(x + 0.05f, height + 0.025f, y + 0.03f);
            float wide = 0.19f * size;
            clay.Quad(foot - new Vector3(wide, 0, 0), foot + new Vector3(0, 0, wide), foot + new Vector3(wide, 0, 0),
                foot - new Vector3(0, 0, wide), Under);
            if (height > 0.75f)
                clay.Tube(x, height - 0.03f, y, 0.15f * size, 0.001f, 0.4f * size, Fir, 5)
                    .Tube(x, height + 0.15f * size, y, 0.11f * size, 0.001f, 0.36f * size, i % 3 == 0 ? Leaf : Fir, 5);
            else clay.Ball(x, height, y, 0.17f * size, i % 3 == 0 ? Fresh : Leaf, 1.05f, 0.12f, 6);
        }
    }

    /// <summary>
    /// Red says how near the shore is, for the foam; green how deep the water is, blue how flat it lies. Over the open sea lie banks and
    /// deeps.
    /// </summary>
    static MeshData Sea(float[,]? inland, int left, int low, int side)
    {
        int fine = inland == null ? 1 : Fine, size = side * fine + 1;
        var points = new Vector3[size * size];
        var colors = new Color[size * size];
        var tris = new List<int>((size - 1) * (size - 1) * 6);
        for (int y = 0; y < size; y++)
            for (int x = 0; x < size; x++)
            {
                float a = (float)x / fine, b = (float)y / fine, off = inland == null ? Reach : -At(inland, a, b);
                float deep = Math.Clamp(off / Shallow, 0, 1),
                    bank = Math.Clamp(0.5f + 0.5f * Waves((left + a) * 0.5f, (low + b) * 0.5f), 0, 1);
                int i = y * size + x;
                points[i] = new(a, 0, b);
                colors[i] = new(Math.Clamp(1 - off / Foam, 0, 1), MathF.Sqrt(deep) * (0.5f + 0.5f * bank * (2 - bank)), Flat, 1);
                if (x + 1 == size || y + 1 == size || off < -1.5f) continue;   // the land covers it
                tris.AddRange([i, i + size, i + size + 1, i, i + size + 1, i + 1]);
            }
        var up = new Vector3[points.Length];
        Array.Fill(up, Vector3.UnitY);
        var mesh = new MeshData { Points = points, Normals = up, Uv = [.. points.Select(p => new Vector2(p.X, p.Z))], Colors = colors,
            Tris = [.. tris] };
        mesh.Changed();
        return mesh;
    }
}
