/*
 * Finds a buff package by its kind and hands its buff elements to a list of the caller's through
 * CopyTo.
 */
namespace GaleHarbour;

/// <summary>Buff packages by kind.</summary>
public sealed class TableBuffPackageInfo : KeyTable<TableBuffPackageInfo, int, NrBuffPackageDataInfo>
{
    TableBuffPackageInfo() : base(row => row.packageKind, Duplicates.KeepFirst,
        "[NrBuffPackageDataInfo] Item Same Key : {0} !!!!!!!!!!!!!! ") { }

    public bool GetBuffElems(int kind, List<NrBuffElemInfo> buffElems) => Get(kind).CopyTo(buffElems);
}
