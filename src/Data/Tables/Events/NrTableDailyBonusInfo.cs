namespace GaleHarbour;

/// <summary>The bonus of seven days.</summary>
public sealed class NrTableDailyBonusInfo : ISetRow
{
    /// <summary>The week, or the castle level in the table for later weeks.</summary>
    public int dbsKind;
    public readonly DailyDelegateIcon[] dbsItemData = new DailyDelegateIcon[7];

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref dbsKind);
        for (var i = 0; i < dbsItemData.Length; i++)
        {
            var day = dbsItemData[i] = new();
            cells = cells.To(ref day.dbsDailyType).To(ref day.dbstem).To(ref day.dbsDailyTime).To(ref day.m_nBoxEnable)
                .To(ref day.dbsIconName).To(ref day.dbsIconAltas).To(ref day.dbsDailyFx1);
        }
    }
}
