namespace GaleHarbour;

/// <summary>A city that trades, and the buffs of the guild that holds it.</summary>
public sealed class NrTradeCityDataInfo : ISetRow, IBuffSource
{
    public sealed record TardeCityValue(int TradeItemKind, int TradeItemAmount, byte TradeItemState);

    public int Kind;
    [TextKey] public string Name = "";
    public int Type, AffectedGroup, Population, Tax, Fluctuations, TerritorryCount, TerritorryHour;
    [TextKey] public string Massage = "";
    /// <summary>The goods it trades, by kind.</summary>
    [Refers<TableTradeItemInfo>] public readonly Dictionary<int, TardeCityValue> dictValues = [];
    public int Image;
    public List<NrBuffElemInfo> buffElems = [];
    public string BuffIcon = "";
    [TextKey] public string BuffName = "", BuffExplain = "";

    public List<NrBuffElemInfo> BuffElems => buffElems;

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref Kind).To(ref Name).To(ref Type).To(ref AffectedGroup).To(ref Population).To(ref Tax)
            .To(ref Fluctuations)
            .To(ref TerritorryCount).To(ref TerritorryHour).To(ref Massage);
        for (var i = 0; i < 10; i++)
            cells = cells.Groups<int>(nameof(dictValues), 3, goods => dictValues.TryAdd(goods[0], new(goods[0], goods[1], (byte)goods[2])));
        cells.To(ref Image).To(ref buffElems).To(ref BuffIcon).To(ref BuffName).To(ref BuffExplain);
    }

    public TardeCityValue? Get(int pTradeItemKind) => dictValues.GetValueOrDefault(pTradeItemKind);

    public Dictionary<int, TardeCityValue> GetAll() => dictValues;
}
