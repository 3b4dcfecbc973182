namespace GaleHarbour;

/// <summary>The rights of guild members.</summary>
public sealed class TableGuildRankAuthorityInfo : KeyTable<TableGuildRankAuthorityInfo, short, NrGuildRankAuthorityInfo>
{
    TableGuildRankAuthorityInfo() : base(row => row.GUILD_AUTHORITY, Duplicates.Refuse) { }

    /// <summary>Whether members of a rank may do something. Client and server both ask this.</summary>
    /// <param name="rank">1 for a beginner, 5 for the leader; 0 for who is no member.</param>
    public bool Allows(eGUILD_AUTH_KIND right, int rank) => Get((short)right)?.GUILD_RANK.ElementAtOrDefault(rank - 1) > 0;
}
