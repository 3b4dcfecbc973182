namespace GaleHarbour;

/// <summary>How much a player may say at a castle level.</summary>
public sealed class NrChatPointInfoData : ISetRow
{
    public int CastleLevel, Point;

    public void SetData(Row row) => row.Cells().To(ref CastleLevel).To(ref Point);
}
