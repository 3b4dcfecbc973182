namespace GaleHarbour;

/// <summary>How hard a stage of the tower is.</summary>
public enum eTOWER_OF_CHALLENGE_DIFFICULTY
{
    NONE, NORMAL, HARD, NIGHTMARE,
}
