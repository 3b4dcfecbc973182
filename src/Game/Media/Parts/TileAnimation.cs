namespace GaleHarbour;

/// <summary>Plays the pictures of a sheet one after the other on a mesh: water, fire, signs.</summary>
public sealed class TileAnimation : Component
{
    [Template] public int tileX = 1, tileY = 1, tileFrame = 10, tileMax = 10;
    [Template] public bool loop;

    TileSheet? _sheet;
    int _next;

    protected override void TurnedOn()
    {
        _sheet ??= new(Node, tileX, tileY);
        _next = 0;
        _sheet.Show(0);
        Call(UpdateRepeat, 1f / Math.Max(1, tileFrame), 1f / Math.Max(1, tileFrame));
    }

    protected override void TurnedOff() => CancelCall(UpdateRepeat);

    void UpdateRepeat()
    {
        _sheet!.Show(_next++);
        if (_next < tileMax) return;
        _next = 0;
        if (!loop) CancelCall(UpdateRepeat);
    }
}
