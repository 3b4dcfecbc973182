namespace GaleHarbour;

/// <summary>A mesh of its own whose picture is a grid of tiles, numbered from 0 by rows from the upper left.</summary>
sealed class TileSheet
{
    readonly MeshData _mesh;
    readonly Vector2[] _whole;
    readonly int _across;
    readonly Vector2 _size;

    public TileSheet(Node node, int across, int down)
    {
        var show = node.Get<MeshShow>() ?? throw new InvalidOperationException($"{node.Path} has no mesh to show tiles on");
        show.Mesh = _mesh = show.Mesh.Copy();
        _whole = [.. _mesh.Uv];
        (_across, _size) = (Math.Max(1, across), new(1f / Math.Max(1, across), 1f / Math.Max(1, down)));
    }

    public void Show(int tile)
    {
        var corner = new Vector2(tile % _across * _size.X, 1 - (tile / _across + 1) * _size.Y);
        for (var i = 0; i < _whole.Length; i++) _mesh.Uv[i] = corner + _whole[i] * _size;
        _mesh.Changed();
    }
}
