namespace GaleHarbour;

/// <summary>What a tree of researches grows on: a grid of places, with lines between them.</summary>
public static class TreeGround
{
    public const float RowHeight = 230;
    const float ColumnWidth = 120;
    const int MiddleColumn = 2;

    /// <summary>Where a place of the grid lies below the tree's upper edge.</summary>
    static Vector2 Place(int x, int y) => new((x - MiddleColumn) * ColumnWidth, -(y + 0.5f) * RowHeight);

    /// <summary>Makes room for so many rows.</summary>
    public static void Prepare(Node ground, int rows) => ground.Get<Cell>()!.Height = Math.Max(1, rows) * RowHeight;

    /// <summary>Puts a part into its place. It sleeps until it is switched on.</summary>
    public static T? Plant<T>(Node ground, int x, int y) where T : Component, new()
    {
        if (Assets.Load<Node>("UI/Prefabs/" + typeof(T).Name) is not { } template) return null;
        var made = template.Clone(ground);
        made.SetLayerDeep(ground.Layer);
        var cell = made.Get<Cell>()!;
        (cell.Fixed, cell.Corner) = (Place(x, y), new(0, 1));
        return made.GetOrAdd<T>();
    }

    public static Sprite Line(Node ground, int x, int y, BranchInfo parent)
    {
        var (from, to) = (Place(x, y), Place(parent._positionX, parent._positionY));
        var (node, way) = (new Node("Line", ground) { Layer = ground.Layer, SiblingIndex = 0 }, to - from);
        node.LocalPos = new((from + to) / 2 + new Vector2(0, ground.Get<Cell>()!.Height / 2), 0);
        node.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        var line = node.Add<Sprite>();
        line.Atlas = AtlasManager.Instance.Get(Theme.Atlas);
        line.SpriteName = "skin_white";
        line.Size = new(way.Length(), 7);
        line.Depth = -1;
        return line;
    }
}
