namespace GaleHarbour.Engine;

/// <summary>Kinds of ground that figures cross, also as a mask of several.</summary>
[Flags]
public enum WalkArea
{
    None = 0,
    Walkable = 1,
    Water = 2,
    All = -1,
}
