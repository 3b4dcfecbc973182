namespace GaleHarbour;

/// <summary>The episodes of the story: those of chapter 2 begin with 11, of chapter 3 with 21.</summary>
public sealed class TableStoryInfo : KeyTable<TableStoryInfo, int, NrStoryDataInfo>
{
    TableStoryInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    public Dictionary<int, NrStoryDataInfo> GetEnum() => Rows;
}
