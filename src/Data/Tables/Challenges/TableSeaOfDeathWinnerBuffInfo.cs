namespace GaleHarbour;

/// <summary>The buffs of the winners of the sea of death.</summary>
public sealed class TableSeaOfDeathWinnerBuffInfo : KeyTable<TableSeaOfDeathWinnerBuffInfo, int, NrSeaOfDeathWinnerBuffInfo>
{
    TableSeaOfDeathWinnerBuffInfo() : base(row => row.Rank, Duplicates.Refuse) { }

    public NrSeaOfDeathWinnerBuffInfo? Get(int grade, int rank) => Get(rank) is { } row && row.Grade == grade ? row : null;
}
