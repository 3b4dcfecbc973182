namespace GaleHarbour;

/// <summary>The cities that trade.</summary>
public sealed class TableTradeCityInfo : KeyTable<TableTradeCityInfo, int, NrTradeCityDataInfo>
{
    TableTradeCityInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    public bool GetBuffElems(int kind, List<NrBuffElemInfo> buffElems) => Get(kind).CopyTo(buffElems);
}
