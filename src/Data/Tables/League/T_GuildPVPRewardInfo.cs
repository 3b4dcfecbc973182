namespace GaleHarbour;

/// <summary>The rewards of the guilds' battleground.</summary>
public sealed class T_GuildPVPRewardInfo() : SectionTable<GUILDPVPREWARDDATA>("[TABLE]", row => row.pvpKind);
