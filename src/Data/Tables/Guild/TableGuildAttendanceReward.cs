namespace GaleHarbour;

/// <summary>The rewards for coming to the guild every day.</summary>
public sealed class TableGuildAttendanceReward : KeyTable<TableGuildAttendanceReward, int, NrGuildAttendanceReward>
{
    TableGuildAttendanceReward() : base(row => row._id, Duplicates.Replace) { }
}
