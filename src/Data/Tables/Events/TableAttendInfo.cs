/*
 * Keeps the attendance rows by i32Kind; a repeated key ends the load.
 */
namespace GaleHarbour;

/// <summary>The attendance events.</summary>
public sealed class TableAttendInfo : KeyTable<TableAttendInfo, int, NrAttendDataInfo>
{
    TableAttendInfo() : base(row => row.i32Kind, Duplicates.Refuse) { }
}
