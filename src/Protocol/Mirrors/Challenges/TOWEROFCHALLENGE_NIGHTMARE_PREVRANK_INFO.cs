/*
 * Keeps a season, a player, a rank and the points as one comparable record. It is filled from
 * single values or from a table, and IsSame tells whether given values differ from those held.
 */
namespace PROTOCOL.COMMON;

/// <summary>The player's rank in the last nightmare season.</summary>
public sealed class TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO
{
    public int Season;
    public long UserID;
    public int Rank;
    public long AccPoint;

    public TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO() { }

    public TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO(int _season, long _userID, int _rank, long _accPoint)
    {
        Season = _season;
        UserID = _userID;
        Rank = _rank;
        AccPoint = _accPoint;
    }

    public TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO(Fb.TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO table) => Set(table);

    public void Set(Fb.TOWEROFCHALLENGE_NIGHTMARE_PREVRANK_INFO table)
    {
        Season = table.Season;
        UserID = table.UserID;
        Rank = table.Rank;
        AccPoint = table.AccPoint;
    }

    /// <summary>
    /// The tuples are compared element by element, so a single difference, such as rank 5 against
    /// 6, gives false.
    /// </summary>
    public bool IsSame(int _season, long _userID, int _rank, long _accPoint) =>
        (Season, UserID, Rank, AccPoint) == (_season, _userID, _rank, _accPoint);
}
