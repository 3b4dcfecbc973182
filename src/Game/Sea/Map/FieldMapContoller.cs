namespace GaleHarbour;

/// <summary>
/// The chart of the whole sea. It lies upright, turned like the sea map itself: what is further away there is further up here.
/// </summary>
public sealed partial class FieldMapContoller : Component
{
    /// <summary>Half the chart's diagonal.</summary>
    const float Reach = 1;

    static float Cells => FieldMapManager.Get(FieldType.PVP) is { fMap.MAP_CELL_SIZE: > 0 and var cells } ? cells : SeaChart.Side;

    /// <summary>From a place of the sea map to its point on the chart.</summary>
    public static Vector3 TransformToFieldMap(Vector3 place)
    {
        var (x, y) = (place.X / Cells - 0.5f, place.Z / Cells - 0.5f);
        return new Vector3(x - y, x + y, 0) * Reach;
    }

    public static Vector3 TransformToField(Vector3 point)
    {
        var (x, y) = (point.X / Reach, point.Y / Reach);
        return new((x + y + 1) / 2 * Cells, 0, (y - x + 1) / 2 * Cells);
    }

    protected override void Created()
    {
        if (FieldMapManager.Get(FieldType.PVP) is not { } sea || Assets.Load<Func<Func<int, int, bool>,
            int, Texture>>("Field/Chart") is not { } paint) return;
        Vector3[] corners =
            [.. new Vector3[] { new(0, 0, 0), new(0, 0, Cells), new(Cells, 0, Cells), new(Cells, 0, 0) }.Select(TransformToFieldMap)];
        var paper = new MeshData { Points = corners, Normals = [.. corners.Select(_ => -Vector3.UnitZ)],
            Uv = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)], Tris = [0, 1, 2, 0, 2, 3] };
        paper.Changed();
        var chart = Node.Add<MeshShow>();
        (chart.Mesh, chart.Shared) =
            (paper, new Material(Shader.Unlit,
                paint((x, y) => sea.fMap[x, y] is { isWater: false, occupancy: not Occupancy.FixtureIsland },
                    (int)Cells)) { TwoSided = true });
        if (Assets.Load<Node>("Field/ChartSheet")?.Clone(Node) is { } sheet) sheet.On = true;
        var touch = Node.Add<BoxShape>();
        touch.Size = new(2 * Reach, 2 * Reach, 0.01f);
        LayOver();
    }

    /// <summary>Sails the camera to where the chart was tapped.</summary>
    public void Tap(Vector3 point)
    {
        var place = TransformToField(point);
        if (place.X < 0 || place.Z < 0 || place.X >= Cells || place.Z >= Cells) return;
        PublicSoundMethod.PlayClickCommon();
        User.Instance.ForceMoveFieldStage(FieldType.PVP, place);
    }
}
