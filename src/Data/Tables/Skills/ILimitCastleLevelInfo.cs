namespace GaleHarbour;

/// <summary>Tells how high castles may grow at present.</summary>
public interface ILimitCastleLevelInfo
{
    int LimitCastleLevel { get; }
}
