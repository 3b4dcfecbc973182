namespace GaleHarbour;

/// <summary>The buffs of the winners of the sea of death, in each of its grades.</summary>
public sealed class TableSeaOfDeathWinnerBuffInfo
    : KeyTable<TableSeaOfDeathWinnerBuffInfo, (int Grade, int Rank), NrSeaOfDeathWinnerBuffInfo>
{
    TableSeaOfDeathWinnerBuffInfo() : base(row => (row.Grade, row.Rank), Duplicates.Refuse) { }

    public NrSeaOfDeathWinnerBuffInfo? Get(int grade, int rank) => Get((grade, rank));
}
