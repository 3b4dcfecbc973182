namespace GaleHarbour;

/// <summary>What moving to another server costs at a castle level.</summary>
public sealed class NrServerChangeInfo : ISetRow
{
    public int m_nCastleLevel, m_nNeedGold;

    public void SetData(Row row) => row.Cells().To(ref m_nCastleLevel).To(ref m_nNeedGold);
}
