/*
 * Keeps the booty rows by ID, the first of equal ones.
 */
namespace GaleHarbour;

/// <summary>Prices of plundered equipment.</summary>
public sealed class TableBootyInfo : KeyTable<TableBootyInfo, int, NrBootyInfoData>
{
    TableBootyInfo() : base(row => row.ID, Duplicates.KeepFirst) { }

    /// <summary>
    /// Neither value is the key, so the rows are searched; null without a match.
    /// </summary>
    public NrBootyInfoData? Get(short setType, int tier) => Rows.Values.FirstOrDefault(row => row.SetType == setType && row.Tier == tier);
}
