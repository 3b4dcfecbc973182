namespace GaleHarbour;

/// <summary>The rights of guild members.</summary>
public sealed class TableGuildRankAuthorityInfo : KeyTable<TableGuildRankAuthorityInfo, short, NrGuildRankAuthorityInfo>
{
    TableGuildRankAuthorityInfo() : base(row => row.GUILD_AUTHORITY, Duplicates.Refuse) { }
}
