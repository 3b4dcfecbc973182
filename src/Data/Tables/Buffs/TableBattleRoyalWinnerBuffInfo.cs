namespace GaleHarbour;

/// <summary>The buffs of the battle royal's winners by rank.</summary>
public sealed class TableBattleRoyalWinnerBuffInfo : KeyTable<TableBattleRoyalWinnerBuffInfo, int, NrBattleRoyalWinnerBuffInfo>
{
    TableBattleRoyalWinnerBuffInfo() : base(row => row.Rank, Duplicates.Refuse) { }
}
