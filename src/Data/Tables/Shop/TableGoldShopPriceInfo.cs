namespace GaleHarbour;

/// <summary>The prices of the gold shop, by base price and by kind.</summary>
public sealed class TableGoldShopPriceInfo : KeyTable<TableGoldShopPriceInfo, int, NrGoldShopPriceInfoData>
{
    TableGoldShopPriceInfo() : base(row => row.PriceBase, Duplicates.KeepFirst) { }

    readonly Dictionary<int, NrGoldShopPriceInfoData> _byType = [];

    public override void Clear()
    {
        base.Clear();
        _byType.Clear();
    }

    public override void Add(NrGoldShopPriceInfoData row)
    {
        base.Add(row);
        _byType.TryAdd(row.PriceKind, row);
    }

    public NrGoldShopPriceInfoData? GetByType(int PriceType) => _byType.GetValueOrDefault(PriceType);
}
