/*
 * Keeps the workshop rows by _id, the last of equal ones.
 */
namespace GaleHarbour;

/// <summary>Costs and gains of the workshop.</summary>
public sealed class TableWorkshopInfo : KeyTable<TableWorkshopInfo, int, NrWorkshopInfo>
{
    TableWorkshopInfo() : base(row => row._id, Duplicates.Replace) { }

    /// <summary>
    /// Searches the rows, as the pair is not the key; null without a match.
    /// </summary>
    public NrWorkshopInfo? Get(int setType, int optionLevel) =>
        Rows.Values.FirstOrDefault(row => row._setType == setType && row._optionLevel == optionLevel);
}
