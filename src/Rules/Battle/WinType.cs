namespace GaleHarbour;

/// <summary>Who wins a battle; a draw until that is decided.</summary>
public enum WinType
{
    DRAW, ATTACK, DEFENDER,
}
