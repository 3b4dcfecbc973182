namespace GaleHarbour;

/// <summary>Where a guild research stands in its tree, and how it is shown.</summary>
public sealed class NrGuildResearchUIInfo : GuildSkillUIRow
{
    public enum Group { NONE, ARMY, FLEET, GUILD, ECONOMY }

    public Group _group => (Group)(_category / 100);
}
