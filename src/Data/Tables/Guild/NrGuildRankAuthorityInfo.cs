namespace GaleHarbour;

/// <summary>A right of guild members, and which ranks have it.</summary>
public sealed class NrGuildRankAuthorityInfo : ISetRow
{
    public short GUILD_AUTHORITY;
    /// <summary>For the ranks R1 to R5; any number but 0 grants the right.</summary>
    public readonly byte[] GUILD_RANK = new byte[5];
    [TextKey] public string AUTHORITY_DESC = "";
    public int LIST_ARRAY;

    public void SetData(Row row) => row.Cells()
        .To(ref GUILD_AUTHORITY).To(GUILD_RANK).To(ref AUTHORITY_DESC).To(ref LIST_ARRAY);
}
