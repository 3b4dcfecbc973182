namespace GaleHarbour;

/// <summary>Hints for new players.</summary>
public sealed class TableNoviceGuideInfo : KeyTable<TableNoviceGuideInfo, int, NrNoviceGuideInfo>
{
    TableNoviceGuideInfo() : base(row => row.GuideKind, Duplicates.Replace) { }

    public Dictionary<int, NrNoviceGuideInfo> Get() => Rows;
}
