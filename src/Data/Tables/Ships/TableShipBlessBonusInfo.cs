namespace GaleHarbour;

/// <summary>The bonuses for blessed ships.</summary>
public sealed class TableShipBlessBonusInfo : KeyTable<TableShipBlessBonusInfo, int, NrShipBlessBonusInfo>
{
    TableShipBlessBonusInfo() : base(row => row._kind, Duplicates.Refuse) { }

    /// <summary>The highest bonus that a total in percent reaches; a hair below a whole percent counts as that percent.</summary>
    public NrShipBlessBonusInfo? GetByBlessValue(double blessValuePercent)
    {
        var total = (int)((blessValuePercent + 0.01) * 100) / 100 * 100;
        return Rows.Values.Where(row => row._bonusValue <= total).OrderBy(row => row._bonusValue).LastOrDefault();
    }
}
