namespace GaleHarbour;

/// <summary>A place in the grid of a skill tree to which a line is drawn.</summary>
public record struct BranchInfo(short _positionX, short _positionY);
