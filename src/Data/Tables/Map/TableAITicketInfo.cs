namespace GaleHarbour;

/// <summary>Tickets for attacking the server's lords.</summary>
public sealed class TableAITicketInfo : KeyTable<TableAITicketInfo, int, NrAITicketData>
{
    TableAITicketInfo() : base(row => row.grade, Duplicates.KeepFirst) { }

    public NrAITicketData? GetbyLevel(int level) => Rows.Values.FirstOrDefault(row => row.minLevel <= level && level <= row.maxLevel);

    public int GetGrade(int level) => GetbyLevel(level)?.grade ?? 0;
}
