namespace GaleHarbour;

/// <summary>The flags of guilds.</summary>
public sealed class TableGuildFlagInfo : KeyTable<TableGuildFlagInfo, short, NrGuildFlagDataInfo>
{
    TableGuildFlagInfo() : base(row => row.FlagID, Duplicates.Refuse) { }

    public string GetFlagSpriteName(short flagID) => Get(flagID)?.SprName ?? "";
}
