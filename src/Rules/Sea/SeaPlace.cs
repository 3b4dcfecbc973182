using System.Numerics;

namespace GaleHarbour;

/// <summary>A square of the sea map that something covers, by its lower left cell.</summary>
public readonly record struct SeaPlace(int X, int Y, int Size = 1)
{
    /// <summary>A lord's isle covers so many cells each way.</summary>
    public const int IsleSize = 2;

    public Vector2 Middle => new(X + Size * 0.5f, Y + Size * 0.5f);
    public bool Covers(int x, int y) => x >= X && y >= Y && x < X + Size && y < Y + Size;
}
