/*
 * Keeps the port's buffs by kind and also finds them the other way round, from an item to the buff
 * that lists it.
 */
namespace GaleHarbour;

/// <summary>The buff bar of the port.</summary>
public sealed class TableCityBuffInfo : KeyTable<TableCityBuffInfo, int, NrCityBuffInfo>
{
    TableCityBuffInfo() : base(row => row.City_Buff_Kind, Duplicates.Refuse) { }

    public Dictionary<int, NrCityBuffInfo> getList() => Rows;

    public NrCityBuffInfo? GetByKind(int kind) => Get(kind);

    public bool GetHasCityBuffPosition(int kind, int ItemKind) => Get(kind)?.City_Buff_Position.Contains(ItemKind) ?? false;

    /// <summary>
    /// Searches row by row and stops at the first match, so an item listed under several buffs
    /// gives one of them; null if none lists it.
    /// </summary>
    public NrCityBuffInfo? GetCityBuffKindByItemKind(int ItemKind) =>
        Rows.Values.FirstOrDefault(row => row.City_Buff_Position.Contains(ItemKind));
}
