namespace GaleHarbour;

/// <summary>The stats that a navigator raises.</summary>
public sealed class NrShipMateStatInfo : ISetRow
{
    public int iMateKind;
    public readonly StatBuffInfo[] listStatBuffInfos = new StatBuffInfo[SHIP_MATE_STAT_MAX_COUNT];

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref iMateKind);
        for (var i = 0; i < listStatBuffInfos.Length; i++)
        {
            var stat = listStatBuffInfos[i] = new();
            cells = cells.To(ref stat.lBuffUID).To(ref stat.lBuffMaxValue).To(ref stat.strBuffName);
        }
    }

    public StatBuffShowInfo? GetStatBuffShowInfo(int iLevel, int iIndex) =>
        listStatBuffInfos.ElementAtOrDefault(iIndex)?.MakeBuffShowInfo(iLevel);
}
