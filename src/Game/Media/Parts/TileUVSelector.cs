namespace GaleHarbour;

/// <summary>Shows one picture of a sheet on a mesh, such as a level on a badge.</summary>
public sealed class TileUVSelector : Component
{
    [Template] public int horizontalCount = 1, verticalCount = 1;
    [Template] int _tile;
    TileSheet? _sheet;

    public void SetTileIndex(int index)
    {
        _tile = index;
        if (Node.OnInScene) TurnedOn();
    }

    protected override void TurnedOn() => (_sheet ??= new(Node, horizontalCount, verticalCount)).Show(_tile);
}
